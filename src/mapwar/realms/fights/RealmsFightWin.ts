/*
 * Asks the server for the opponent's data, shows both sides in one panel, and sends the attack
 * when the player confirms it. The reply to the attack arrives as the event RealmsFightRes, and
 * `replay` turns it into a battle and closes the window. `rival` is the state that these steps
 * share: it is null until the matching reply has come, and both `attack` and `replay` do nothing
 * while it is null.
 */
import type { Message } from '../../../../proto'
import { Ask, Tell } from '../../../../proto'
import { FormConst } from '../../../app/items/teams/FormConst'
import { models, UIID } from '../../../app/registry'
import { Tip } from '../../../app/tips'
import { copyData } from '../../../app/utils/Functions'
import { zq } from '../../../app/zq'
import { Duel } from '../../../battle/duels'
import { BattleCmdType } from '../../../battle/fightCommands'
import { TeamInfoPanel8 } from '../../../formations/panels/facingPanels'
import type { RoleVO } from '../../../role/RoleVO'
import { BaseWinComp, XButton } from '../../../ui'
import { RealmsModel } from '../RealmsModel'
import { SCORE } from '../RealmsVar'

/** Shows both line-ups before an attack. The server calculates the fight; the client plays it from the same seed. */
export class RealmsFightWin extends BaseWinComp<RoleVO> {
  private rival: Message<'Res_Player'> | null = null

  override initEvents(): void {
    this.onProxyMsg(Tell.player, (_, body) => {
      // Data of other roles is ignored here. Both ids are compared as strings, so a numeric id and
      // a textual one still match.
      if (String(body.role_id) === this.roleId) {
        this.rival = body
        this.redraw()
      }
    })
    this.addEvent('RealmsFightRes', (_, result) => this.replay(result))
    this.addEvent('GlobalPerSecond', this.drawCost)
    this.onResActionFail(Ask.player, this.close)
    this.setOnClickButton('btnFormat', () => models.FormModel.startFormat())
    this.setOnClickButton('btnFight', this.attack)
  }

  override initView(): void {
    this.redraw()
    this.keepAsked(this.ask)
  }

  private ask(): void {
    zq.proxy.main.reqRoleInfo({ role_id: this.roleId })
  }

  private get roleId(): string {
    return String(this._vdata.options.role_id)
  }

  private redraw(): void {
    const info = this._vdata.options
    // Without a reply yet, the panel gets an empty player and the fight button is grey.
    this.get('formatPanel', TeamInfoPanel8)?.setData({ player: this.rival ?? {}, info })
    this.get('btnFight', XButton)?.setGrayScale(!this.rival)
    this.drawCost()
  }

  private drawCost(): void {
    const model = RealmsModel.ins
    const [has, needs] = [model.getCurrentPower(), model.config.wakan_war_cost]
    this.updateLabel('labCost', this.localized('realms.cost', [has, needs]))
  }

  /** Attacks only after the opponent's line-up has arrived: the client can't play the fight without it. */
  private attack(): void {
    const model = RealmsModel.ins
    if (!this.rival) {
      return
    }
    // With a cost of 10, a player with 9 energy gets the toast, and one with exactly 10 goes on to
    // the request.
    if (model.getCurrentPower() < model.config.wakan_war_cost) {
      zq.module.toast(Tip.noEnergy)
      return
    }
    zq.proxy.realms.reqFight(this.roleId)
  }

  private replay({ begin_seed, score, my_del_hp, del_hp }: Message<'Res_Sjzc_Fight'>): void {
    if (!this.rival) {
      return
    }
    // The spread builds a new object, so `begin_seed` isn't written into the line-up kept in
    // `rival`.
    const team = { ...copyData(this.rival.formation), begin_seed }
    zq.battleMgr.battlePvp(Duel.realms, FormConst.PASS, false, team, {
      [BattleCmdType.BattleAward]: { res: { awards: [[SCORE, score]] } },
      [BattleCmdType.SettPage]: { res: { winUIID: UIID.RealmsSucWin, loseUIID: UIID.RealmsLoseWin } },
      [BattleCmdType.ExtData]: { res: { hp: [my_del_hp, del_hp], pos_id: this._vdata.options.pos_id } },
    })
    this.close()
  }
}
