/*
 * Switches between three panels, of which one is shown at a time. The opening data may name the
 * panel by index; otherwise the goals come first. The bare imports must stay, because loading
 * those files runs their register calls.
 */
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { type BasePanelComp, BaseWinComp, XList } from '../../ui'
import { endsWith } from './ending'
import './SevenGoalBuyView'
import './SevenGoalGiftView'
import { SevenGoalModel, SevenGoalVal } from './SevenGoalModel'
import type { GoalTab } from './SevenGoalTab'
import './SevenGoalTab'
import './SevenGoalTargetView'

const PANELS = ['SevenGoalTargetView', 'SevenGoalBuyView', 'SevenGoalGiftView'] as const

const GOALS: GoalTab = { icon: 'icon_qirimubiao_', red: SevenGoalVal.Red.target }

/** Shows the goals of the first seven days. Other tabs have the packs, and the awards for recharging. */
export class SevenGoalPage extends BaseWinComp<{ readonly tabIdx?: number } | undefined> {
  /**
   * No panel has index -1, so the first select isn't skipped as a repeat.
   */
  private shown = -1

  override initEvents(): void {}

  override initView(): void {
    endsWith(SevenGoalModel.ins, this, 'lbTime')
    this.updateXList('iconList', [GOALS])
    this.get('iconList', XList)?.setSelectHandler((_: unknown, index: number) => this.select(index))
    this.scheduleOnce(() => this.select(this._vdata?.tabIdx ?? 0))
  }

  private select(index: number): void {
    // An index of 5 becomes 2, and -1 becomes 0.
    const chosen = Math.min(Math.max(0, index), PANELS.length - 1)
    if (chosen === this.shown) {
      return
    }
    this.shown = chosen
    const list = this.get('iconList', XList)
    // The icon list has a single entry, for the goals, so the other panels have nothing to select
    // there.
    if (chosen === 0 && list) {
      list.selectedId = 0
    }
    for (const [at, name] of PANELS.entries()) {
      this.setShown(name, at === chosen)
    }
    // The panel's component is recognised by its `loadPanel` member and receives the page's own
    // data.
    const panel = this.get(PANELS[chosen] ?? PANELS[0])?.components.find((one) => 'loadPanel' in one)
    ;(panel as BasePanelComp | undefined)?.setData(this._vdata)
    this.dispatchEvent('ChangeTopTitile', UIID.SevenGoalPage)
  }

  override onDestroy(): void {
    super.onDestroy()
    zq.gms.dispatchEvent('AlertWinClose')
  }
}
