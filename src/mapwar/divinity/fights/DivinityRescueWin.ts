/*
 * Lets the player fight a master on behalf of the one who sent a chat line. The master's team is
 * fetched for display on opening. The button first asks the server whether help is still needed;
 * its answer brings the seed, then the team is fetched again, and `fight` starts the battle with
 * both.
 */
import { Ask, Tell } from '../../../../proto'
import type { ReportTeam } from '../../../app/cfg/fights'
import { FormConst } from '../../../app/items/teams/FormConst'
import { Tip } from '../../../app/tips'
import { zq } from '../../../app/zq'
import { Duel } from '../../../battle/duels'
import type { ChatInfo } from '../../../social/chat/lines'
import { DuelWin, Step } from './DuelWin'

const TIPS_COLOUR = '91541D'

/** Answers another player's call for help: this player fights the caller's master. */
export class DivinityRescueWin extends DuelWin<ChatInfo> {
  protected readonly action = 6
  /** seed of the fight that the server has calculated */
  private begin_seed = 0

  override initEvents(): void {
    super.initEvents()
    this.onProxyMsg(Tell.placeRescue, (_, { is_can_help, begin_seed }) => {
      // Both conditions must hold, as the fight can't run without a seed. It is stored before the
      // fetch, because `fight` reads it.
      if (is_can_help && begin_seed > 0) {
        this.begin_seed = begin_seed
        this.fetch(this.master, Step.fight)
      } else {
        zq.module.toast(Tip.helpIsNotNeeded)
      }
    })
    this.setOnClickButton('btnFormat', () => this.fetch(this.master, Step.lineUp))
  }

  override initView(): void {
    this.updateRichText('labTips', { text: this.localized('divinity.fight_type_prompt_6'), textColor: TIPS_COLOUR })
    this.keepAsked(this.look)
  }

  private look(): void {
    this.fetch(this.master, Step.show)
  }

  /**
   * The ids come from the chat line's parameters: the master at index 2, the one to help at index
   * 3.
   */
  private get master(): string {
    return this._vdata.params?.[2] ?? ''
  }

  protected readonly go = (): void => {
    const role_id = this._vdata.params?.[3] ?? ''
    // Repeated presses don't send a second request while one is open.
    this.oneAtATime(() => this.reqModuleAction(Ask.rescueServantOfPlace, { master_id: this.master, role_id }))
  }

  protected fight(team: ReportTeam): void {
    zq.battleMgr.battlePvp(Duel.divinity, FormConst.PASS, false, { ...team, begin_seed: this.begin_seed }, {})
    this.close()
  }
}
