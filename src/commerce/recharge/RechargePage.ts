/*
 * Shows a row of tabs and, above it, the panel of the selected one. The tabs are first filtered by
 * whether their function is open, and from then on a tab is known by its position in the filtered
 * list. Selecting a tab in the list runs the handler that swaps the visible node and loads its
 * panel.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { shared, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { log } from '../../framework/log'
import { type BasePanelComp, BaseWinComp, XList, XListItem } from '../../ui'
import '../../welfare/panels'
import '../charge/BuyVipView'
import '../charge/VipBar'
import './RechargeView'

interface Tab {
  /** part of the page's own function key */
  readonly id: number
  readonly node: string
  readonly red?: number
}

const TABS: readonly Tab[] = [
  { id: 0, node: 'nodeRecharge' },
  { id: 1, node: 'nodeVip', red: shared.RoleVal?.Red.gift ?? 0 },
  { id: 2, node: 'nodeAdvert', red: 701202 },
]
/** number of tabs that show the player's VIP level above them */
const WITH_VIP = 2
const LIGHT = 50000010

const isOpen = ({ id }: Tab, isTold = false): boolean => GameUtils.checkOpenLimit(`${UIID.VipShopWin}#${id}`, isTold)

/** Sells jade and vouchers for money, and shows the privileges of VIP levels and the gifts for watched ads. */
export class RechargePage extends BaseWinComp<{ readonly tabIdx?: number } | null | undefined> {
  private tabs: readonly Tab[] = []
  private chosen = -1

  override initView(): void {
    // Positions count open tabs: if id 1 is closed, position 1 is the tab with id 2.
    this.tabs = TABS.filter((tab) => isOpen(tab))
    const list = this.updateXList('listTab', this.tabs)
    list?.setSelectHandler((_: unknown, at: number) => this.onClickTab(at))
    // The wish is cut to the last open tab: with two open tabs a tabIdx of 2 selects 1. With none
    // open the result is -1, for which onClickTab finds no tab and returns.
    this.get('listTab', XList, { selectedId: Math.min(this._vdata?.tabIdx ?? 0, this.tabs.length - 1) })
  }

  private onClickTab(at: number): void {
    const tab = this.tabs[at]
    if (!tab || at === this.chosen || !isOpen(tab, true)) {
      return
    }
    this.chosen = at
    // Goes through TABS and not this.tabs, so that the nodes of closed tabs are hidden too.
    for (const { node } of TABS) {
      this.setShown(node, node === tab.node)
    }
    this.setShown('boxVip', at < WITH_VIP)
    // The tabs hold different panel classes, so the panel is found by its loadPanel method and not
    // by its type.
    const panel = this.get(tab.node)?.components.find((one) => 'loadPanel' in one) as BasePanelComp | undefined
    panel?.loadPanel()
  }

  override onDestroy(): void {
    super.onDestroy()
    log.view.info('关闭充值')
    zq.gms.dispatchEvent('AlertWinClose')
  }
}

export class RechargeTabItem extends XListItem<Tab> {
  override dataChanged(): void {
    this.updateImg('imgIcon', `recharge1_zh#icon_${this.data.id + 1}`)
    this.bindRed(this.data.red ?? 0)
    // Draws the background here as well, since new data alone does not run the selection code.
    this.selectChange()
  }

  override selectChange(): void {
    this.updateImg('imgTab', `shop1#ben_yeqian${this.selected ? 1 : 2}`)
    const node = this.setShown('nodeLight', this.selected)
    // The animation is added while the node is still empty, so selecting the tab again does not
    // stack a second one.
    if (this.selected && node?.children.length === 0) {
      zq.display.addSkeletonNode(LIGHT, node, { isAutoPlay: true, loop: true })
    }
  }
}

register('RechargeTabItem', RechargeTabItem)
