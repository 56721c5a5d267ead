import { register } from '../../engine'
import { BaseViewComp } from '../views/BaseViewComp'
import type { Callback } from './core/handlers'
import { TabBar } from './TabBar'

/** Tabs as a window places them: the strip "tabNode", filled with records, with a red dot for each tab. */
export class TabBarCom extends BaseViewComp {
  protected _tabData: readonly unknown[] = []
  protected _redIdArr: readonly (number | null | undefined)[] = []
  itemRedOffX = 0
  itemRedOffY = 0

  override initShow(): void {
    this.fill()
  }

  private fill(): void {
    this.updateList('tabNode', this._tabData)
    this.showTabRed()
  }

  /** the strip itself */
  get tab(): TabBar {
    return this.get('tabNode', TabBar) as TabBar
  }

  setTabData(records: readonly unknown[]): this {
    this._tabData = records
    if (this.isShow) {
      this.fill()
    }
    return this
  }

  /** the listener gets { index, itemData, itemNode } */
  setClick(handler: Callback | null): this {
    this.tab.setClickListener(handler)
    return this
  }

  /** one red-dot id for each tab; none where a tab has no dot */
  setRed(ids: readonly (number | null | undefined)[]): this {
    this._redIdArr = ids
    if (this.isShow) {
      this.showTabRed()
    }
    return this
  }

  /** @public */
  setOffXY(offset: { x?: number | null; y?: number | null }): this {
    this.itemRedOffX = offset.x ?? this.itemRedOffX
    this.itemRedOffY = offset.y ?? this.itemRedOffY
    return this
  }

  protected showTabRed(): void {
    if (this._redIdArr.length > 0) {
      this.unschedule(this.setItemRed)
      this.scheduleOnce(this.setItemRed)
    }
  }

  protected readonly setItemRed = (): void => {
    this._redIdArr.forEach((id, at) => {
      const cell = id ? this.tab?.getItemNodeByIndex(at) : null
      if (id && cell) {
        this.bindRed(id, [this.itemRedOffX, this.itemRedOffY], cell)
      }
    })
  }
}

export class TabBarCom2 extends TabBarCom {}

register('TabBarCom', TabBarCom)
register('TabBarCom2', TabBarCom2)
