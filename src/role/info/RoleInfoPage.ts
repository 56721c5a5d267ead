/*
 * Runs the hero's page: name, level and figure on top, and a tab below that hands the page's data
 * to RoleInfoPanel. The page also tells the top bar which title and currencies to show. The title
 * follows the chosen tab through the field `system`, which tellTop sends when the page resumes,
 * when a gift closes and when the tab changes.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { BaseWinComp, TAB_CORNER, TabBarCom } from '../../ui'
import { RoleModel } from '../RoleModel'
import { RoleVal } from '../RoleVal'
import type { RoleVO } from '../RoleVO'
import { RoleImage } from '../widgets/RoleImage'
import { RoleInfoPanel } from './RoleInfoPanel'

const TABS = [{ img: 'xiul', rdID: RoleVal.Red.upgrade, mod: '1100#1', offset: TAB_CORNER }] as const
const CURRENCIES = '1100#2'
/**
 * No tab chosen yet; it can't equal a real index, so the first choice gets past the check for the
 * same tab.
 */
const NONE = -1

/** The hero, and the ways to raise him. */
export class RoleInfoPage extends BaseWinComp<{ vo?: RoleVO; tabIdx?: number } | undefined> {
  private tabIdx = NONE
  private system = '1100'

  override initEvents(): void {
    this.addEvent('PushGiftClose', this.tellTop)
    this.get('tabs', TabBarCom)?.setClick(({ index }: { index: number }) => this.onSelectTab(index))
  }

  override initView(): void {
    const { currency } = zq.cfg.get('Systemopen').get('SystemCurrency').get(CURRENCIES) ?? {}
    if (currency) {
      // A copy goes out, so that a listener that changes its list leaves the table's row alone.
      this.dispatchEvent('UpdateTopCurrency', [...currency])
    }
    this.get('tabs', TabBarCom)?.setTabData(TABS)
    this.keepDrawn(this.drawHero)
  }

  override onResume(data?: typeof this._vdata): void {
    super.onResume(data)
    this.tellTop()
  }

  private tellTop(): void {
    this.dispatchEvent('ChangeTopTitile', this.system)
  }

  /**
   * Draws the hero of RoleModel, whatever vo the page's data carries; that vo goes to the panel
   * only.
   */
  private drawHero(): void {
    const { vo } = RoleModel.ins
    this.updateLabel('labName', vo.name)
    this.updateLabel('labLevel', this.localized('role.dengjixx', vo.level))
    this.get('hero', RoleImage)?.setViewData({ role_id: RoleModel.ins.role_id, tag: UIID.RoleInfoPage })
  }

  private onSelectTab(index: number): void {
    const { mod } = TABS[index] ?? TABS[0]
    const { tabIdx } = this
    if (index === tabIdx) {
      return
    }
    // The first choice isn't checked, so the page can't be left without a panel. A later tab that
    // is still shut sends the bar back to the old one; should that call this method again, the
    // check for the same index ends it.
    if (tabIdx !== NONE && !GameUtils.checkOpenLimit(mod)) {
      this.get('tabs', TabBarCom)?.tab.setClickIndex(tabIdx)
      return
    }
    this.tabIdx = index
    // Must come before tellTop, which sends this field.
    this.system = mod
    this.get('panelInfo', RoleInfoPanel)?.setData(this._vdata)
    this.tellTop()
  }
}
