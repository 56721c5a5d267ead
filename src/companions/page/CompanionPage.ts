import { zq } from '../../app/zq'
import { type BasePanelComp, BaseWinComp, type PageTabRecord, TAB_CORNER, TabBarCom } from '../../ui'

const CURRENCIES = '1100#2'
const NONE = -1

/** The page of one kind of companions: a panel under a strip with a single tab. */
export abstract class CompanionPage extends BaseWinComp<{ readonly tabIdx?: number } | undefined> {
  protected abstract readonly tab: PageTabRecord & { readonly mod: string }
  protected abstract readonly panel: string
  private tabIdx = NONE
  private system = '1100'

  override initEvents(): void {
    this.addEvent('PushGiftClose', this.tellTop)
    this.get('tabs', TabBarCom)?.setClick(({ index }: { index: number }) => this.onSelectTab(index))
  }

  override initView(): void {
    const { currency } = zq.cfg.get('Systemopen').get('SystemCurrency').get(CURRENCIES) ?? {}
    if (currency) {
      this.dispatchEvent('UpdateTopCurrency', [...currency])
    }
    this.get('tabs', TabBarCom)
      ?.setTabData([{ offset: TAB_CORNER, ...this.tab }])
      .tab.setClickIndex(0)
  }

  /** Called when a window above the page has closed. The list is sorted anew. */
  override onResume(data?: typeof this._vdata): void {
    super.onResume(data)
    this.tellTop()
    this.showPanel()
  }

  private tellTop(): void {
    this.dispatchEvent('ChangeTopTitile', this.system)
  }

  private onSelectTab(index: number): void {
    if (index !== this.tabIdx) {
      this.tabIdx = index
      this.system = this.tab.mod
      this.showPanel()
      this.tellTop()
    }
  }

  private showPanel(): void {
    this.partAt<BasePanelComp>(this.panel, this.panel)?.setData(this._vdata)
  }
}
