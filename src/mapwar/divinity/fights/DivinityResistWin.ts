/*
 * Shows the player's master and starts the fight against them. Each step, be it showing, editing
 * the line-up or fighting, goes through `ask`, which looks up the current master and fetches the
 * team. For a fight the team comes back to `fight`, which starts the battle.
 */
import { Ask } from '../../../../proto'
import type { ReportTeam } from '../../../app/cfg/fights'
import { FormConst } from '../../../app/items/teams/FormConst'
import { heed } from '../../../app/reads'
import { Tip } from '../../../app/tips'
import { zq } from '../../../app/zq'
import { Duel } from '../../../battle/duels'
import { BattleCmdType } from '../../../battle/fightCommands'
import { DivinityModel } from '../DivinityModel'
import { DivinityEnum } from '../DivinityVar'
import { DuelWin, Step } from './DuelWin'

const { ResistType } = DivinityEnum

/** Prepares the player's fight against the own master. */
export class DivinityResistWin extends DuelWin<undefined> {
  protected readonly action = 5

  override initEvents(): void {
    super.initEvents()
    this.setOnClickButton('btnFormat', () => this.ask(Step.lineUp))
  }

  override initView(): void {
    this.keepAsked(this.look)
  }

  private look(): void {
    this.ask(Step.show)
  }

  private ask(step: (typeof Step)[keyof typeof Step]): void {
    // Under `look` this reading is kept up to date, so a change of master draws the new one.
    const master = heed(() => DivinityModel.ins.myMaster)
    if (master) {
      this.fetch(master.role_id, step)
    } else {
      zq.module.toast(Tip.noMaster)
      // Closing is put off because `ask` can run while the view is still being set up.
      this.scheduleOnce(() => this.close())
    }
  }

  protected readonly go = (): void => {
    // Checked here to save a request, and again in `fight`, as the master or the energy may be
    // gone when the team arrives.
    if (this.mayResist()) {
      this.ask(Step.fight)
    }
  }

  private mayResist(): boolean {
    const result = DivinityModel.ins.checkCanResist()
    if (result !== ResistType.CanFight) {
      // Any refusal other than a missing master is told as a lack of energy.
      zq.module.toast(result === ResistType.No_Player ? Tip.noMaster : Tip.noEnergy)
    }
    return result === ResistType.CanFight
  }

  protected fight(team: ReportTeam): void {
    if (this.mayResist()) {
      // Names the request that reports the end of this fight.
      const orders = { [BattleCmdType.EndReq]: { pbId: Ask.resistMaster, res: {} } }
      zq.battleMgr.battlePvp(Duel.divinity, FormConst.PASS, false, team, orders)
    }
  }
}
