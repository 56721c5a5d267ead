/*
 * Keeps cells for the lines in sight plus one spare line at either end, and groups those cells
 * into views by line. `follow` finds the first and last line from the scroll position, has `live`
 * slide to the model indexes they span, and then fills the views from the cells in use. `live`
 * gets its cells through this class, which makes, fills and rests them. After a change of entries
 * `refresh` has to run, since cells need their new indexes before the range is moved.
 */
import { LiveCells } from '../../core/LiveCells'
import type { Holder } from './Holder'
import type { Group } from './LayoutManager'
import { Manager } from './Manager'
import type { Model } from './Model'
import type { View } from './View'

/** lines beyond the view that have cells */
const SPARE_LINES = 1

/** Gives cells to the entries in sight. */
export class ViewManager extends Manager {
  readonly live = new LiveCells<Holder>(this)
  private readonly views = new Map<number, View>()

  // ---------------------------------------------------------------- cells

  kindOf(index: number): string {
    return (this.adapter.modelManager.get(index) as Model).code
  }

  makeCell(code: unknown): Holder {
    const { adapter } = this
    const { prefab } = adapter.modelManager.modelOf(code as string)
    return adapter.getHolder(prefab.clone(), code as string)
  }

  fillCell(holder: Holder): void {
    const { adapter } = this
    const model = adapter.modelManager.get(holder.index) as Model
    const parent = adapter.scrollManager.getLayerNode(model.element.layer)
    // A rested cell has no parent, so it is attached again here; one already under its layer node
    // is not added twice.
    if (holder.node.parent !== parent) {
      holder.node.active = true
      parent.addChild(holder.node)
    }
    this.place(holder, model)
    holder.internal_show(model)
  }

  restCell(holder: Holder): void {
    holder.internal_leave()
    holder.node.removeFromParent()
  }

  private place({ node }: Holder, { position }: Model): void {
    node.setPosition(position.x, position.y)
  }

  // ---------------------------------------------------------------- visible lines

  /** the first and the last line on the screen */
  get header(): Group | undefined {
    const { layoutManager, scrollManager } = this.adapter
    return layoutManager.groups[layoutManager.groupAt(scrollManager.position)]
  }

  get footer(): Group | undefined {
    const { layoutManager, scrollManager, mainAxisSize } = this.adapter
    const at = layoutManager.groupAt(scrollManager.position + mainAxisSize)
    const group = layoutManager.groups[at]
    // A line that starts at or past the end of the view shows nothing yet. With position 100 and a
    // view of 400, a line starting at 500 gives way to the one before it, while one starting at
    // 499 counts.
    const isBehind = group !== undefined && group.start >= scrollManager.position + mainAxisSize
    return isBehind ? layoutManager.groups[at - 1] : group
  }

  /** The list has moved, or lies in another way. */
  follow(): void {
    const { layoutManager } = this.adapter
    const { header, footer } = this
    if (header === undefined || footer === undefined) {
      // The range 0 to -1 is empty, so in `updateViews` no index lies inside it and all views are
      // disabled.
      this.live.slide(0, -1)
      this.updateViews(0, -1)
      return
    }
    const first = Math.max(0, header.index - SPARE_LINES)
    const last = Math.min(layoutManager.groups.length - 1, footer.index + SPARE_LINES)
    this.live.slide((layoutManager.groups[first] as Group).first, (layoutManager.groups[last] as Group).last)
    this.updateViews(first, last)
  }

  /** Entries came, went or changed their size: cells stay with their entries. */
  refresh(): void {
    const { live } = this
    // A cell whose model is gone or no longer valid gets -1, as it has no entry to stay with.
    live.renumber(({ model }) => (model?.isValid ? model.index : -1))
    for (const holder of live.used) {
      if (holder.model !== null) {
        this.place(holder, holder.model)
      }
    }
    this.follow()
  }

  private updateViews(first: number, last: number): void {
    for (const [index, view] of this.views) {
      if (index < first || index > last) {
        this.views.delete(index)
        view.onDisable()
      }
    }
    for (let index = first; index <= last; index++) {
      const known = this.views.get(index)
      const view = known ?? this.adapter.getView()
      const group = this.getGroup(index) as Group
      view.index = index
      // Emptied in place, so that whoever holds the list sees the new cells. `live` must have slid
      // before this, because the cells are picked from `live.used`.
      view.holderList.length = 0
      view.holderList.push(
        ...this.live.used.filter((holder) => holder.index >= group.first && holder.index <= group.last),
      )
      for (const holder of view.holderList) {
        holder.view = view
      }
      // `onVisible` runs once the view has its index and holders, and not again while the line
      // stays in range.
      if (known === undefined) {
        this.views.set(index, view)
        view.onVisible()
      }
    }
  }

  // ---------------------------------------------------------------- for screens

  getGroup(index: number): Group | undefined {
    return this.adapter.layoutManager.groups[index]
  }

  /** @public */
  getGroupIndexByModelIndex(modelIndex: number): number {
    return this.adapter.layoutManager.groupOf(modelIndex)?.index ?? -1
  }

  /** @public */
  getVisibleView(groupIndex: number): View | undefined {
    return this.views.get(groupIndex)
  }

  /** @public */
  internal_updateVisibleView(modelIndex: number): void {
    this.live.at(modelIndex)?.model?.update()
  }

  override forget(): void {
    super.forget()
    for (const holder of this.live.takeAll()) {
      holder.node.destroy()
    }
    this.views.clear()
  }
}
