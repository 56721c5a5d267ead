import { zq } from '../../../../app/zq'
import { ZiroDuvMeetModel } from '../../ZiroDuvMeetModel'
import { warConfig } from '../look'

const GUARD = '0'
const SOON = 2

export const attackGuard = (): void => zq.proxy.ziroDuv.reqTdhwAttack(GUARD)

/** Continues the attacks on the guard at the team's building while another building is shown. */
export class GuardAttacks {
  private autoTime = 0

  private get pause(): number {
    return (warConfig().monster_time ?? 0) + 1
  }

  /** Continues the attacks when the building's panel stops doing them. */
  takeOver(buildId: number | string): void {
    const war = ZiroDuvMeetModel.ins
    const fight = war.getBuildTeamBattleByTagKey(buildId, war.ownTagBattle)
    this.autoTime = fight ? fight.time + 1 : war.isAutoBattleSwei ? this.pause : SOON
  }

  /** Attacks the guard after each pause; the server refuses when that isn't allowed any more. */
  second(): void {
    if (this.autoTime <= 0) {
      this.autoTime = this.pause
      attackGuard()
    } else {
      this.autoTime--
    }
  }
}
