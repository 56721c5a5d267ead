import type { Message } from '../../../proto'
import { Ask, Tell } from '../../../proto'
import { FormConst } from '../../app/items/teams/FormConst'
import { models, UIID } from '../../app/registry'
import { copyData } from '../../app/utils/Functions'
import { zq } from '../../app/zq'
import { Duel } from '../../battle/duels'

const [FIGHT, TEAM] = [Ask.endMeleeFight, Ask.meleeTeam]
const TEAM_COMES = Tell.meleeTeam
/** seconds between two fights */
const PAUSE = 0.3

/**
 * Runs all fights of a match without showing them: always against the opponent worth most points, until the match ends or a
 * request fails.
 */
export class OneKeyRun {
  isOn = false
  /** role id of the present opponent */
  private rival = 0
  /** the opponent's line-up was requested by this run; the camp sends the same request */
  private isAwaited = false
  /** the battle has reached its end; a battle without opponents never does */
  private isFought = false
  private timer = ''

  start(): void {
    if (this.isOn) {
      return
    }
    this.isOn = true
    zq.proxy.module.onMsg(TEAM_COMES, this.fight, this)
    zq.gms.on('GuildFreeThreeEyInfos', this.goOn, this)
    for (const request of [FIGHT, TEAM]) {
      zq.gms.on(`ResUserActionFail_${request}`, this.stop, this)
    }
    this.goOn()
  }

  stop(): void {
    if (!this.isOn) {
      return
    }
    this.isOn = false
    zq.timer.unschedule(this.timer)
    zq.proxy.module.offMsg(TEAM_COMES, this.fight, this)
    zq.gms.off('GuildFreeThreeEyInfos', this.goOn, this)
    for (const request of [FIGHT, TEAM]) {
      zq.gms.off(`ResUserActionFail_${request}`, this.stop, this)
    }
    models.GuildFreepkModel.beginFight()
    zq.module.remove(UIID.GuildFreePkIngWin)
  }

  private goOn(): void {
    zq.timer.unschedule(this.timer)
    this.timer = zq.timer.scheduleOnce(() => this.choose(), PAUSE)
  }

  private choose(): void {
    const { role_id = [], score = [] } = models.GuildFreepkModel.threeEmyInfo.value ?? {}
    const best = role_id[score.indexOf(Math.max(...score))]
    if (best === undefined) {
      this.stop()
      return
    }
    this.rival = best
    this.isAwaited = true
    zq.proxy.guild.reqGuildMeleeRivalTeam(best)
  }

  private fight(_: string, { role_id, team }: Message<'Melee_Team'>): void {
    if (this.isAwaited && String(role_id) === String(this.rival)) {
      this.isAwaited = false
      models.GuildFreepk2Model.prepareMyTeam(true)
      this.isFought = false
      zq.battleMgr.battlePvp(Duel.melee, FormConst.GuildFreePk, true, copyData(team), {})
      // the battle begins a moment later if the server still has to answer requests for growth
      if (!this.isFought && !models.CombatModel.isGrowing) {
        this.stop()
      }
    }
  }

  /** The client has played the battle to its end: reports the result to the server. */
  tell(fightType: string, batch: number): void {
    this.isFought = true
    const fight = zq.fightCache.getFightCache(fightType, batch)
    if (!fight) {
      this.stop()
      return
    }
    const { result, startSeed, endSeed, actNumber } = fight
    zq.fightCache.clearFightTypeCache(fightType)
    zq.proxy.guild.reqGuildMeleeFight(
      this.rival,
      { result: result ? 1 : 2, begin_seed: startSeed, last_seed: endSeed ?? 0, fight_time: actNumber },
      1,
    )
  }
}
