/*
 * Shows an event's page with its remaining time and a single icon tab, behind which lies the
 * target view. The subclasses only choose the OrderKind. Selecting the tab runs `show`, which
 * reveals the panel and passes on the data the page was opened with.
 */
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { type BasePanelComp, BaseWinComp, XList } from '../../ui'
import { endsWith } from '../../welfare/goals/ending'
import '../../welfare/goals/SevenGoalTab'
import { NV_WA, type OrderKind, PAN_GU } from './kinds'
import './targets'

/** The page of a seven-day event. It has a single tab. */
abstract class OrderPage extends BaseWinComp<{ readonly tabIdx?: number } | undefined> {
  protected abstract readonly kind: OrderKind

  override initView(): void {
    const { icon, reds } = this.kind
    endsWith(this.kind.goals(), this, 'lbTime')
    this.updateXList('iconList', [{ icon, red: reds.target }])
    this.get('iconList', XList)?.setSelectHandler((_: unknown, index: number) => this.show(index))
    // Comes after the handler is set, because `show` is reached only through it; without a first
    // selection the panel would stay hidden.
    this.scheduleOnce(() => this.get('iconList', XList, { selectedId: this._vdata?.tabIdx ?? 0 }))
  }

  private show(index: number): void {
    // The holder is recognised by its `loadPanel` member, since the node may carry other
    // components.
    const panel = this.setShown('targetView', index === 0)?.components.find((one) => 'loadPanel' in one)
    if (index === 0) {
      ;(panel as BasePanelComp | undefined)?.setData(this._vdata)
      this.dispatchEvent('ChangeTopTitile', String(UIID[this.kind.page]))
    }
  }

  override onDestroy(): void {
    super.onDestroy()
    zq.gms.dispatchEvent('AlertWinClose')
  }
}

export class NvWaBuTianPage extends OrderPage {
  protected readonly kind = NV_WA
}

export class PanGuChuangShiPage extends OrderPage {
  protected readonly kind = PAN_GU
}
