/*
 * Presents one lattice's enemies and awards, and carries the player's attack from the button to
 * the battle. Going, or finishing the line-up, sends a request through the proxy; the answer
 * arrives as a message, and when it names this lattice the window closes and the battle starts
 * with the answer's seed and skills. The enemies are taken from the record that opened the window,
 * not from the answer. Skipping the battle is a stored choice that counts while the run's
 * is_clearance is above 0.
 */
import type { Message } from '../../../proto'
import { Tell } from '../../../proto'
import type { ReportTeam } from '../../app/cfg/fights'
import { GameUtils } from '../../app/items/GameUtils'
import { FormConst } from '../../app/items/teams/FormConst'
import { models } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { BattleCmdType } from '../../battle/fightCommands'
import { asShown, monstersOf } from '../../battle/monsters'
import { TeamInfoPanel7 } from '../../formations/panels/facingPanels'
import { storage } from '../../framework'
import { BaseWinComp, XButton, XToggle } from '../../ui'
import { RuinsEnum } from './RuinsEnum'
import { RuinsModel } from './RuinsModel'

/** Shows the enemies at a lattice, and the awards for a victory. */
export class RuinsLevelWin extends BaseWinComp<Message<'Res_Taigu_Lattice'>> {
  private readonly model = RuinsModel.ins
  private isChecked = false

  override initEvents(): void {
    this.onProxyMsg(Tell.ruinsFight, (_, fight) => fight.lattice_id === this.lattice && this.fight(fight))
    this.setOnClickButton('btnGo', this.go)
    this.setOnClickButton('btnFormat', this.lineUp)
    this.get('tgSkip', XToggle)?.setOnClickToggle(() => this.toggle())
  }

  private get lattice(): number {
    return this._vdata.lattice_id
  }

  private get canSkip(): boolean {
    return this.model.getMeta('is_clearance') > 0
  }

  /**
   * Uses the team sent with the record, or the monsters configured under fight_id when the record
   * has none.
   */
  private get team(): ReportTeam {
    const { team, fight_id } = this._vdata
    return team ? asShown(team as ReportTeam) : monstersOf(fight_id)
  }

  override initView(): void {
    this.updateLabel('labTitle', this.localized(`ruins.event_${this.model.getEventType(this.lattice)}_title`))
    this.get('formatPanel', TeamInfoPanel7)?.updateTeam(this.team, this._vdata.fight_id)
    this.updateXList('listAward', GameUtils.createProps(this.model.getLevelAwards(this.lattice)))
    const isOpen = this.model.getItemState(this.lattice) === RuinsEnum.ItemState.Undecided
    for (const control of ['btnFormat', 'btnGo', 'tgSkip']) {
      this.setShown(control, isOpen)
    }
    // A stored '1' has no effect while skipping is not allowed, so the box then opens unchecked.
    this.isChecked = this.canSkip && storage.get(StorageKey.RuinsFightJump) === '1'
    this.get('tgSkip', XToggle, { isChecked: this.isChecked })
  }

  private toggle(): void {
    // While skipping is not allowed the result is false whatever the box showed, and it is written
    // back to the control and to the storage, so that all three agree.
    this.isChecked = this.canSkip && !this.isChecked
    if (!this.canSkip) {
      zq.module.toast(Tip.ruinsSkipLater)
    }
    this.get('tgSkip', XToggle, { isChecked: this.isChecked })
    storage.set(StorageKey.RuinsFightJump, this.isChecked ? '1' : '0')
  }

  private go(): void {
    // A doomed team is sent to the line-up instead of into the fight. With no copy of the
    // formation the check gives undefined, and the request goes out.
    if (models.FormModel.getOneCopy(FormConst.Ruins)?.checkIsDoom(true)) {
      this.lineUp()
    } else {
      this.ask()
    }
  }

  private ask(): void {
    this.oneAtATime(() => {
      this.get('btnGo', XButton)?.setGrayScale(true)
      this.whenAnswered(
        () => zq.proxy.ruins.onReqFight(this.lattice),
        () => this.get('btnGo', XButton)?.setGrayScale(false),
      )
    })
  }

  private lineUp(): void {
    this.model.prepareMyTeam()
    models.FormModel.startFormat(FormConst.Ruins, {
      enemies: this.team,
      sureText: this.localized('copy.tz'),
      // This window can be gone by the time the line-up is confirmed, hence the test before the
      // request.
      succession: () => this.isValid && this.ask(),
    })
  }

  /** Plays a fight that the server has already calculated. */
  private fight({ rand_skill, begin_seed, awards }: Message<'Res_Taigu_Fight'>): void {
    const { fight_id, team } = this._vdata
    this.close()
    // Lends the skills again, now with the owners named for this fight. It has to come before
    // battlePvp, so that the units already carry them when the battle is set up.
    this.model.prepareMyTeam(rand_skill)
    zq.battleMgr.battlePvp(
      fight_id,
      FormConst.Ruins,
      this.canSkip && this.isChecked,
      { ...GameUtils.copyData(team), begin_seed },
      { [BattleCmdType.BattleAward]: { res: { awards } } },
    )
  }
}
