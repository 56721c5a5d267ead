import type { ArrayCollection } from '../../app/utils/ArrayCollection'
import { type Node, register } from '../../engine'
import { UiScrollList } from './UiScrollList'

/** A strip of tabs: one cell a tab. The first tabs that it gets select one, so its listener always hears of a tab. */
// biome-ignore lint/suspicious/noExplicitAny: each strip has records of its own
export class TabBar<T = any> extends UiScrollList<T> {
  static override readonly saved: readonly string[] = ['isSingleHide']
  override typeName = 'TabBar'
  override virtual = false
  /** a single tab is no choice */
  isSingleHide = false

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

  getChildAt(index: number): Node | null {
    return this.getItemNodeByIndex(index)
  }
}

register('TabBar', TabBar as new () => TabBar)
