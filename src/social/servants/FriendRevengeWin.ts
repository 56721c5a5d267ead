/*
 * Prepares the fight for a lost servant against its present overlord. The overlord's card is drawn
 * at once from the window's data, while the line-up is requested and arrives later as an event.
 */
import { zq } from '../../app/zq'
import type { RoleInfoVO } from '../../role/RoleInfoVO'
import type { RoleId } from '../friends/FriendData'
import { ServantFightWin, type Team } from './ServantFightWin'
import { fightForRevenge } from './servantFights'

export interface RevengeData {
  /** the lost servant */
  readonly id: RoleId
  /** the servant's present overlord */
  readonly info: RoleInfoVO
}

/** A lost servant is won back. */
export class FriendRevengeWin extends ServantFightWin<RevengeData> {
  protected readonly title = 'friend.fuchou'
  protected readonly caption = 'friend.buzhuo'
  private team: Team | null = null

  override initEvents(): void {
    super.initEvents()
    this.addEvent('SetLeadFrmation', (_, team) => this.onTeam(team))
  }

  override initView(): void {
    super.initView()
    const holder = this._vdata.info.getMeta()
    this.updateRichText('labTip', this.localized('friend.fuchoutishi'))
    this.drawOpponent(holder, 'friend2_zh#img_bz1')
    this.keepAsked(this.ask)
  }

  private ask(): void {
    zq.proxy.friendProxy.reqLeaderFormation(this._vdata.info.getMeta('role_id'))
  }

  private onTeam(team: Team): void {
    // The event carries a line-up but not the request it answers, so its leader is compared with
    // the overlord. If the overlord is 7, a line-up led by 9 is ignored and the stored team stays.
    if (this.isTeamOf(team, this._vdata.info.getMeta('role_id'))) {
      this.team = team
      this.drawTeam(team)
    }
  }

  protected override fight(): void {
    const { id, info } = this._vdata
    // The window stays open if the line-up is still missing or fightForRevenge returns a false
    // value.
    if (this.team && fightForRevenge(id, info.getMeta('role_id'), this.team)) {
      this.close()
    }
  }
}
