import { GameUtils } from '../../../app/items/GameUtils'
import { UIID, type ViewName } from '../../../app/registry'
import { type ComponentClass, type Node, register } from '../../../engine'
import { type BaseViewComp, BaseWinComp, XList, XListItem } from '../../../ui'

const BADGE = [2, 2] as const

export interface HallTab {
  /** view that the tab stands for, and name of its layout */
  readonly view: ViewName
  readonly prefab: string
  readonly cls: ComponentClass<BaseViewComp>
  /** name of the picture; "_g" is added while the tab isn't selected */
  readonly image: string
  readonly rdID: number
  readonly data?: unknown
  /** tells whether the tab can be selected; with `isTold` the player is shown the reason */
  readonly mayOpen?: (isTold: boolean) => boolean
}

/** `tabIdx`: id of the view whose tab is selected first */
export type HallPageData = { readonly tabIdx?: number } | undefined

/** The page of a hall, with tabs for its draws, its packs, and the gifts for growth. */
export abstract class HallPage extends BaseWinComp<HallPageData> {
  private tabs: readonly HallTab[] = []
  private readonly views = new Map<HallTab, Node>()
  private shown: HallTab | undefined

  protected abstract allTabs(): readonly HallTab[]

  override initEvents(): void {
    this.addEvent('GlobalOpenUI', (_, [uiid, data]) => this.onOpenUI(uiid, data as HallPageData))
  }

  override initView(): void {
    this.tabs = this.allTabs().filter(({ view }) => GameUtils.checkOpenLimit(UIID[view], false))
    this.updateXList('listTab', this.tabs).setSelectHandler((_: unknown, at: number) => this.show(this.tabs[at]))
    const first = this.tabs.findIndex(({ mayOpen }) => mayOpen?.(false) !== false)
    const wanted = this.placeOf(this._vdata?.tabIdx)
    this.select(Math.max(0, wanted < 0 ? first : wanted))
  }

  private placeOf(uiid: number | undefined): number {
    return this.tabs.findIndex(({ view }) => UIID[view] === uiid)
  }

  /** Selects the tab of a link if the page is already open. */
  private onOpenUI(uiid: number, data: HallPageData | null): void {
    const at = this.placeOf((uiid === this._uiid && data?.tabIdx) || uiid)
    if (at >= 0) {
      this.select(at)
    }
  }

  private select(at: number): void {
    this.get('listTab', XList, { selectedId: at })?.scrollTo(at)
  }

  private show(tab: HallTab | undefined): void {
    if (!tab || tab === this.shown) {
      return
    }
    this.shown = tab
    if (!this.views.has(tab)) {
      this.load(tab)
    }
    this.showChosen()
    this.tellTop()
  }

  /** Shows only the view of the selected tab, since several can load at the same time. */
  private showChosen(): void {
    for (const [tab, node] of this.views) {
      node.active = tab === this.shown
    }
  }

  private load(tab: HallTab): void {
    this.loadPrefabNode(tab.prefab, tab.cls, (node, view) => {
      if (this.views.has(tab)) {
        node.destroy()
        return
      }
      this.views.set(tab, node)
      view.setViewData(tab.data)
      node.name = tab.prefab.slice(tab.prefab.lastIndexOf('/') + 1)
      this.get('viewNode')?.addChild(node)
      this.showChosen()
    })
  }

  private tellTop(): void {
    if (this.shown) {
      this.dispatchEvent('ChangeTopTitile', UIID[this.shown.view])
    }
  }

  override onResume(data?: HallPageData): void {
    super.onResume(data)
    this.tellTop()
  }
}

export class HallPageTab extends XListItem<HallTab> {
  override clickOpen(): boolean {
    return this.data.mayOpen?.(true) ?? true
  }

  override dataChanged(): void {
    this.bindRed(this.data.rdID, BADGE)
    this.selectChange()
  }

  override selectChange(): void {
    if (this.data) {
      this.updateImg('imgIcon', `${this.data.image}${this.selected ? '' : '_g'}`)
    }
  }
}

register('HallPageTab', HallPageTab)
