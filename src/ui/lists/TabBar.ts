import type { Handler } from '../../app/Handler'
import { freely } from '../../app/Tap'
import type { ArrayCollection } from '../../app/utils/ArrayCollection'
import { type Node, register } from '../../engine'
import type { ScrollListEntry } from './core/CollectionList'
import { type Callback, replaced } from './core/handlers'
import { UiScrollList } from './UiScrollList'

/** A strip of tabs: one cell a tab. The first tabs that it gets select one, so its listener always hears of a tab. */
// biome-ignore lint/suspicious/noExplicitAny: each strip has records of its own
export class TabBar<T = any> extends UiScrollList<T> {
  static override readonly saved: readonly string[] = ['isSingleHide']
  override typeName = 'TabBar'
  override virtual = false
  /** a single tab is no choice */
  isSingleHide = false
  private selectHandler: Handler | null = null
  /** the tab that the handler heard of last */
  private told: number | null = null

  /** every tab is drawn again */
  updateAll(): void {
    this.renew()
  }

  /** run with (cell node, index, entry) when another tab is chosen, or one by code */
  setSelectHandler(handler: Callback | null): this {
    this.selectHandler = replaced(this.selectHandler, handler)
    return this.listenToTaps()
  }

  protected override get wantsTaps(): boolean {
    return super.wantsTaps || this.selectHandler !== null
  }

  get selectedId(): number {
    return this._seleIndex ?? this._selectedIndex ?? -1
  }

  set selectedId(index: number) {
    this.told = null
    this.setClickIndex(index)
  }

  protected override tellClick(slot: number, entry: ScrollListEntry, item: T, clickList: boolean): void {
    freely(() => {
      super.tellClick(slot, entry, item, clickList)
      if (entry.index !== this.told) {
        this.told = entry.index
        this.selectHandler?.runWith([entry.node, entry.index, item])
      }
    })
  }

  protected override updateDataList(collection: ArrayCollection<T> | null): void {
    super.updateDataList(collection)
    if (this.typeName === 'TabBar') {
      this.typeName = ''
      // at the end of the frame: screens name another tab, and their listener, after they gave the tabs
      this._seleIndex ??= this._selectedIndex ?? 0
    }
  }

  protected override changedChild(): void {
    super.changedChild()
    if (this.isSingleHide) {
      this.node.active = this.childLength > 1
    }
  }

  /** @public */
  getChildAt(index: number): Node | null {
    return this.getItemNodeByIndex(index)
  }

  override onDestroy(): void {
    super.onDestroy()
    this.selectHandler?.recover()
  }
}

register('TabBar', TabBar as new () => TabBar)
