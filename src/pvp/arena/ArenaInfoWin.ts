/*
 * Shows an opponent before a fight and sends the request for it. On opening, the window asks for
 * the opponent's team, which comes back as `ArenaGetTeamData` and is drawn by `showTeam`. The
 * fight button leads to a request whose result comes as `ArenaGetFightData`; that event starts the
 * fight and closes the window. `ArenaInfoWin1` keeps this course and replaces the node names, the
 * drawing and the request.
 */
import type { Message } from '../../../proto'
import { models } from '../../app/registry'
import type { RequestState } from '../../app/requests'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { TeamInfoPanel5 } from '../../formations/panels/facingPanels'
import { TeamInfoPanel } from '../../formations/panels/TeamInfoPanel'
import { BaseWinComp, XButton } from '../../ui'
import { AreanType } from './AreanType'
import { type Rival, rankOf } from './ArenaModel'
import { startArenaFight } from './arenaFight'

export interface RivalInfo {
  readonly info: Rival
  readonly type: AreanType
  readonly power: string | number
}
type Team = Message<'Battle_Report_Team'>

/** Shows the opponent's line-up beside the player's before the fight. */
export class ArenaInfoWin extends BaseWinComp<RivalInfo> {
  /**
   * Names of the button nodes. They are a field so that a subclass with another layout can replace
   * them while `initEvents` stays the same.
   */
  protected readonly buttons = { fight: 'btnFight', lineUp: 'btnFormat' }

  override initEvents(): void {
    this.addEvent('ArenaGetTeamData', (_, { team }) => this.showTeam(team))
    this.addEvent('ArenaGetFightData', (_, fight) => {
      startArenaFight(fight)
      this.close()
    })
    // `this.fight` is looked up on the instance, so an override in a subclass is bound here
    // without further code.
    this.setOnClickButton(this.buttons.fight, this.fight)
    this.setOnClickButton(this.buttons.lineUp, () => models.FormModel.startFormat())
  }

  override initView(): void {
    this.keepAsked(this.ask)
  }

  private ask(): void {
    const { info, type } = this._vdata
    zq.proxy.arena.reqArenaTeam(info.id, type)
  }

  protected showTeam(team: Team): void {
    this.get('formatPanel', TeamInfoPanel5)?.setData({ team: team, info: this._vdata.info })
  }

  /** In the arena of several servers the request names a place, not a player. */
  protected fight(): void {
    const { info, type } = this._vdata
    // For an opponent with `params` of `12_3400`, the local arena sends the player's id and the
    // other one sends 12.
    const opponent = type === AreanType.arena ? info.id : rankOf(info)
    this.whenAnswered(() => zq.proxy.arena.reqArenaFight(opponent, type), this.onAnswered)
  }

  /** An opponent who has moved can't be fought from here any more: the page behind this window shows the present ones. */
  private onAnswered(state: RequestState): void {
    // Other outcomes need nothing here: a successful fight closes the window through its event.
    if (state === 'refused') {
      this.close()
    }
  }
}

const ABOVE = { x: 0, y: 80 }

/** Shows only the opponent's line-up. */
export class ArenaInfoWin1 extends ArenaInfoWin {
  protected override readonly buttons = { fight: 'btnChallenge', lineUp: 'btnBuZhen' }

  override initView(): void {
    // The base class asks for the team here; without this call no line-up would arrive.
    super.initView()
    this.updateLabel('labCombat', `${this.localized('copy.zl')}${MathUtls.toOneSimple(this._vdata.power)}`)
    this.get('btnChallenge', XButton)?.setBtnLabel(this.localized('copy.tz'))
  }

  protected override showTeam(team: Team): void {
    this.get('formNode', TeamInfoPanel)?.setShadow('g').updateTeam(team, 2, ABOVE).showTitle(false)
  }

  protected override fight(): void {
    const { info, type } = this._vdata
    zq.proxy.arena.reqArenaFight(info.id, type)
  }
}
