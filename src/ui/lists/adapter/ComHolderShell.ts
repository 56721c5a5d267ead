/*
 * Keeps the outer node of a cell as large as its item plus margins, and fastens it to a side of
 * the list. Events of the holder and of the item's node start this again, as does enabling. A
 * changed size is written to the model and reported to the adapter, while a shell without a holder
 * just sizes itself.
 */
import { NodeEvent, register, Widget } from '../../../engine'
import { BaseViewComp } from '../../views/BaseViewComp'
import type { ComHolder } from './ComHolder'
import { ComHolderItem } from './ComHolderItem'
import { HolderEnum } from './enums'
import { Helper } from './Helper'

const { EventType, AlignType } = HolderEnum
type Side = 'left' | 'right' | 'top' | 'bottom' | 'centreX' | 'centreY'

/** the side that each alignment holds on to, in vertical and in horizontal lists */
const SIDES: { readonly [align: number]: readonly [vertical: Side, horizontal: Side] | undefined } = {
  [AlignType.HEADER]: ['right', 'top'],
  [AlignType.CENTER]: ['centreX', 'centreY'],
  [AlignType.FOOTER]: ['left', 'bottom'],
}

/** Around a template: as large as that with its margins. */
export class ComHolderShell extends BaseViewComp {
  private holder: ComHolder | null = null

  /** the item of the first child */
  get host(): ComHolderItem {
    const [child] = this.node.children
    return child?.getComponent(ComHolderItem) ?? (child ?? this.node).addComponent(ComHolderItem)
  }

  internal_bind_holder(holder: ComHolder): void {
    this.holder = holder
    // The item is bound first, so where listeners run in the order they were added, it draws
    // before the shell measures it.
    this.host.internal_bind_holder(holder)
    holder.on(EventType.MARGIN_CHANGED, this.onSizeChanged, this)
    holder.on(EventType.ALIGN_CHANGED, this.onAlignChanged, this)
    holder.on(EventType.DATA_CHANGED, this.followBoth, this)
    holder.on(EventType.SELECTED_CHANGED, this.followBoth, this)
    this.host.node.on(NodeEvent.Size, this.onSizeChanged, this)
  }

  private followBoth(): void {
    this.onSizeChanged()
    this.onAlignChanged()
  }

  override initShow(): void {
    this.followBoth()
  }

  override onEnable(): void {
    this.followBoth()
  }

  /** the shell takes the size of the item with its margins */
  onSizeChanged(): void {
    const { host, node, holder } = this
    // Without a child the host sits on this very node, which would grow by its own margins at each
    // call.
    if (host.node === node) {
      return
    }
    const { top, bottom, left, right } = host.internal_get_margin()
    const widget = host.node.getComponent(Widget) ?? host.node.addComponent(Widget)
    // With left 10 and right 4 the item moves 3 to the right, and an item 100 wide gives a shell
    // of 114.
    const place = { centreX: (left - right) / 2, centreY: (bottom - top) / 2 }
    if (!Helper.checkEqual(widget, place)) {
      Object.assign(Helper.resetWidget(widget), place)
    }
    node.setSize(host.node.width + left + right, host.node.height + top + bottom)
    const model = holder?.model
    // An unchanged size must not ask for another layout.
    if (model && (model.size.width !== node.width || model.size.height !== node.height)) {
      model.size = { width: node.width, height: node.height }
      holder?.adapter.internal_resized()
    }
  }

  onAlignChanged(): void {
    const { holder, host, node } = this
    const sides = SIDES[host.align]
    const known = node.getComponent(Widget)
    // A cell without alignment gets no widget, but one that exists is handled below, so that its
    // old side is released.
    if (holder === null || (sides === undefined && known === null)) {
      return
    }
    const widget = known ?? node.addComponent(Widget)
    const side = sides?.[holder.adapter.isVertical ? 0 : 1]
    if (side === undefined || !Helper.checkEqual(widget, { [side]: host.alignOffset })) {
      Object.assign(Helper.resetWidget(widget), side && { [side]: host.alignOffset })
    }
  }
}

register('ComHolderShell', ComHolderShell)
