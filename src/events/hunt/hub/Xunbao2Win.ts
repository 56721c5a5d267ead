/*
 * Holds the tabs of the hunt and swaps their panels. Opening the window filters the tabs by what
 * is unlocked and selects the starting one; the list's select handler then calls `choose`, which
 * hides the old panel, sets up the new one and announces the title. The two view modules are
 * imported just for their effect of registering the names used in `TABS`.
 */
import { GameUtils } from '../../../app/items/GameUtils'
import { ShopEnum } from '../../../app/items/ShopEnum'
import { register } from '../../../engine'
import { type BasePanelComp, BaseWinComp, uiidOf, XList, XListItem } from '../../../ui'
import './TwinView'
import './Xunbao2View'

interface HuntTab {
  readonly panel: string
  readonly openId: string
  readonly red: number
  readonly icon: string
  readonly shop: number
}

const { Shenqi, Shentong, Xianlv } = ShopEnum.ID
const TABS: readonly HuntTab[] = [
  { panel: 'Xunbao2View', openId: '827#1', red: 700701, icon: 'tbg', shop: Shenqi },
  { panel: 'CanbaoView', openId: '827#2', red: 700702, icon: 'zbd', shop: Shentong },
  { panel: 'XunxianView', openId: '827#3', red: 700703, icon: 'xxg', shop: Xianlv },
]
const BADGE = [2, 2] as const
/** seconds after which touches are allowed again in any case */
const LONGEST = 3

/** Shows the treasure hunt, with tabs for artifacts, divine powers and fairies. */
export class Xunbao2Win extends BaseWinComp<{ readonly tabIdx?: number | string } | undefined> {
  private tabs: readonly HuntTab[] = []
  private shown: HuntTab | undefined
  /**
   * Kept as one function object, because `unschedule` must get the same reference that was
   * scheduled.
   */
  private readonly unblock = (): void => {
    this.setShown('nodeBlock', false)
  }

  override initEvents(): void {
    this.addEvent('XunbaoBlockNode', (_, isOn) => this.block(isOn))
    this.get('listTab', XList)?.setSelectHandler((_: unknown, at: number) => this.choose(this.tabs[at]))
  }

  override initView(): void {
    this.tabs = TABS.filter(({ openId }) => GameUtils.checkOpenLimit(openId, false))
    this.updateXList('listTab', this.tabs)
    // `tabIdx` counts from 1 and may be text: '2' becomes index 1, while 0 or nothing becomes
    // index 0.
    const first = Math.max(Number(this._vdata?.tabIdx ?? 0) - 1, 0)
    // Selected a moment after the list got its rows, and capped at the last open tab: asking for
    // the third with two open selects index 1.
    this.scheduleOnce(() => this.get('listTab', XList, { selectedId: Math.min(first, this.tabs.length - 1) }))
  }

  private choose(tab: HuntTab | undefined): void {
    if (!tab || tab === this.shown || !GameUtils.checkOpenLimit(tab.openId)) {
      return
    }
    if (this.shown) {
      this.setShown(this.shown.panel, false)
    }
    this.shown = tab
    this.updateImg('imgBg', `findbaby1_bg#bg_${tab.icon}`)
    const panel = this.get(tab.panel, true)?.components.find((one) => 'loadPanel' in one) as BasePanelComp | undefined
    panel?.setData({ titleKey: `${uiidOf('ShopWin')}#${tab.shop}` })
    this.tellTitle()
  }

  private tellTitle(): void {
    if (this.shown) {
      this.dispatchEvent('ChangeTopTitile', this.shown.openId)
    }
  }

  private block(isOn: boolean): void {
    this.setShown('nodeBlock', isOn)
    // Restarts the time limit, so an earlier timer can't lift a newer block too soon.
    this.unschedule(this.unblock)
    this.scheduleOnce(this.unblock, LONGEST)
  }

  override onResume(): void {
    super.onResume()
    // Sent again because another window may have changed the title in the meantime.
    this.tellTitle()
    this.dispatchEvent('XunbaoTaskUpdate')
  }
}

export class HuntTabItem extends XListItem<HuntTab> {
  override dataChanged(): void {
    this.bindRed(this.data.red, BADGE)
    this.selectChange()
  }

  override selectChange(): void {
    // A selection can change before the row has data. An icon 'tbg' uses the picture `tab_tbg`, or
    // `tab_tbg2` while selected.
    if (this.data) {
      this.updateImg('imgIcon', `findbaby1_bg#tab_${this.data.icon}${this.selected ? 2 : ''}`)
    }
  }
}

register('HuntTabItem', HuntTabItem)
