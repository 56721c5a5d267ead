import { GameUtils } from '../app/items/GameUtils'
import { UIID, type ViewName } from '../app/registry'
import { register } from '../engine'
import { type BasePanelComp, BaseWinComp, XList, XListItem } from '../ui'

/** A panel of the page. Its name is also the name of its opening rule, and of its place in the layout. */
export interface PanelTab {
  readonly panel: ViewName
  /** picture of the tab, without the number at its end: 1 for the chosen tab, else 2 */
  readonly image: string
  readonly red?: number | readonly number[]
  /** says why not */
  readonly mayOpen?: () => boolean
}

/** the place of a panel to begin with; else the page chooses */
export type PageTabData = { readonly tabIdx?: number; readonly panel?: ViewName } | undefined

const BADGE = [2, 2] as const

/** A page that shows one of several panels. Each panel is created when it is first chosen. */
export abstract class PanelPage extends BaseWinComp<PageTabData> {
  protected abstract readonly panels: readonly PanelTab[]
  private open: readonly PanelTab[] = []
  private shown: PanelTab | undefined

  /** the first panel to show; if it is closed, the page begins with the first open one */
  protected abstract firstPanel(): ViewName

  /** the panel that the caller of the page has requested */
  protected get wanted(): ViewName | undefined {
    return this.panels[this._vdata?.tabIdx ?? -1]?.panel
  }

  override initView(): void {
    this.open = this.panels.filter(({ panel }) => GameUtils.checkOpenLimit(UIID[panel], false))
    this.updateXList('listTab', this.open).setSelectHandler((_: unknown, at: number) => this.show(this.open[at]))
    this.setShown('listTab', this.open.length > 1)
    const first = this.wanted ?? this.firstPanel()
    this.choose(this.open.findIndex(({ panel }) => panel === first))
  }

  protected choose(at: number): void {
    this.get('listTab', XList, { selectedId: Math.max(0, at) })
    // a hidden list selects nothing, so the panel is shown here
    this.show(this.open[Math.max(0, at)])
  }

  private show(tab: PanelTab | undefined): void {
    if (!tab || tab === this.shown) {
      return
    }
    if (this.shown) {
      this.setShown(this.shown.panel, false)
    }
    this.shown = tab
    const panel = this.get(tab.panel, true)?.components.find((one) => 'loadPanel' in one)
    ;(panel as BasePanelComp | undefined)?.loadPanel()
  }
}

export class PanelPageTab extends XListItem<PanelTab> {
  override clickOpen(): boolean {
    return this.data.mayOpen?.() ?? true
  }

  override dataChanged(): void {
    const { red } = this.data
    if (red !== undefined) {
      this.bindRed(red, BADGE)
    }
    this.selectChange()
  }

  override selectChange(): void {
    if (this.data) {
      this.updateImg('imgIcon', `${this.data.image}${this.selected ? 1 : 2}`)
    }
  }
}

register('PanelPageTab', PanelPageTab)
