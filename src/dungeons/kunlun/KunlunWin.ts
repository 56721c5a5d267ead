/*
 * Prepares the fight for the floor after the highest won one. The battles can be looked through
 * one by one, with `shown` as the index of the visible one, but the fight covers the whole floor.
 * The floor is derived from progress, so the window closes once a fight's end is confirmed and the
 * floor may have changed.
 */
import { Ask } from '../../../proto'
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { monstersOf } from '../../battle/monsters'
import { TeamInfoPanel5 } from '../../formations/panels/facingPanels'
import { storage } from '../../framework'
import { BaseWinComp, XToggle } from '../../ui'
import { battlesOf } from './floors'
import { KunlunModel } from './KunlunModel'
import { From, isAuto, nextFloorFight } from './kunlunFight'

const FOUGHT = Ask.endKunlunFight
const CLAIMED = Ask.claimKunlunPass

/** Shows the next floor: its battles one at a time, and its awards. */
export class KunlunWin extends BaseWinComp<undefined> {
  private shown = 0

  override initEvents(): void {
    this.setOnClickButton('btnGo', this.fight)
    this.setOnClickButton('btnFormat', () => models.FormModel.startFormat())
    // The battles are looked up at the press, so the records belong to the floor that is next at
    // that moment.
    this.setOnClickButton('btnLogs', () => zq.module.open(UIID.KunlunLogsWin, battlesOf(this.floor)))
    this.setOnClickButton('btnPrev', () => this.showBattle(this.shown - 1))
    this.setOnClickButton('btnNext', () => this.showBattle(this.shown + 1))
    this.onResActionSuc(FOUGHT, this.close)
    this.onResActionSuc(CLAIMED, this.close)
  }

  override initView(): void {
    this.updateLabel('labTitle', this.localized('copy.ceng', [this.floor]))
    // The last battle's row has the award for the floor; an empty list is drawn if it has none.
    this.updateXList('listAward', GameUtils.createProps(battlesOf(this.floor).at(-1)?.award ?? []))
    this.showBattle(0)
    const toggle = this.get('tgAuto', XToggle)
    if (toggle) {
      // The toggle appears from a configured progress on; its state is stored and shared with
      // KunlunSuccWin.
      toggle.node.active = KunlunModel.ins.progress >= zq.cfg.get('Forbidden').get('Config').auto_fight_limit
      toggle.isChecked = isAuto()
      toggle.setOnClickToggle(({ isChecked }) => storage.set(StorageKey.KunlunAuto, Number(isChecked)))
    }
  }

  private get floor(): number {
    return KunlunModel.ins.progress + 1
  }

  private showBattle(at: number): void {
    const battles = battlesOf(this.floor)
    const battle = battles[at]
    // An index outside the floor leaves `shown` and the panel as they are. With two battles, index
    // 0 hides btnPrev and index 1 hides btnNext.
    if (battle) {
      this.shown = at
      this.get('formatPanel', TeamInfoPanel5)?.setData({ team: monstersOf(battle.fight) })
      this.updateLabel('labNum', this.localized('kunlun.num', [at + 1, battles.length]))
    }
    this.setShown('btnPrev', this.shown > 0)
    this.setShown('btnNext', this.shown < battles.length - 1)
  }

  private fight(): void {
    // Stored before the fight starts, so that the badge for newcomers goes out whatever the
    // result.
    storage.set(StorageKey.KunlunFirstTime, 1)
    // There may be no fight to start, in which case the press does nothing more.
    nextFloorFight(From.window)?.()
  }
}
