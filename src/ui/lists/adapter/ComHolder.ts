/*
 * Joins the model of a list entry to the node that shows it. The state is written to the model
 * first and the event is sent second, since the item ignores events that don't fit the state. Taps
 * go up from the item to the model manager, and changes of the selection come back down through
 * it. A cell that isn't drawn whole at once waits in the frames manager for its later stages.
 */
import type { ComHolderItem } from './ComHolderItem'
import { ComHolderShell } from './ComHolderShell'
import type { ComScrollAdapter } from './ComScrollAdapter'
import { AdapterEnum, HolderEnum, type ItemSelectType } from './enums'
import { Holder } from './kit/Holder'
import { Manager } from './kit/Manager'

const { EventType, ItemState } = HolderEnum
const { Event_Type, Select_Type, Item_Select_Type } = AdapterEnum

class HolderManager extends Manager {}

/** A cell of a `ComScrollAdapter`: passes events on to its shell and its item. */
export class ComHolder extends Holder {
  declare readonly adapter: ComScrollAdapter
  private readonly manager = new HolderManager()

  on(event: string, listener: (...args: never[]) => unknown, target?: unknown): void {
    this.manager.on(event, listener, target)
  }

  off(event: string, listener?: (...args: never[]) => unknown, target?: unknown): void {
    this.manager.off(event, listener, target)
  }

  emit(event: string, ...args: unknown[]): void {
    this.manager.emit(event, ...args)
  }

  get shell(): ComHolderShell {
    return this.node.getComponent(ComHolderShell) ?? this.node.addComponent(ComHolderShell)
  }

  get component(): ComHolderItem {
    return this.shell.host
  }

  get selectedType(): ItemSelectType {
    return this.component.selectedType
  }

  get selected(): boolean {
    const { adapter, index } = this
    // An item that takes no selection isn't selected, even if the adapter holds its index.
    if (this.selectedType === Item_Select_Type.NONE) {
      return false
    }
    return adapter.selectedType === Select_Type.SINGLE
      ? adapter.selectedIndex === index
      : adapter.selectedType === Select_Type.MULTIPLE && adapter.selectedIndexes.includes(index)
  }

  private get isDrawn(): boolean {
    return this.model?.state === ItemState.RENDER
  }

  override onCreated(): void {
    const { modelManager } = this.adapter
    this.setState(ItemState.LOAD)
    modelManager.on(Event_Type.SELECT_CHANGED, () => this.emit(EventType.SELECTED_CHANGED), this)
    this.on(EventType.ITEM_DO_SELECTED, () => modelManager.emit(Event_Type.ITEM_DO_SELECTED, this))
    this.on(EventType.CHANGE_BY_SELF, () => {
      if (this.isDrawn) {
        // a player who taps on the cell sees it change at once, and not in stages
        const { isWhole } = this.component
        // isWhole had to be read before this call, because clearing resets it.
        this.onDisable()
        // A whole cell passes true and draws its stages in one go; false becomes undefined, which
        // queues the cell for the later stages.
        this.onVisible(isWhole || undefined)
      }
    })
    this.shell.internal_bind_holder(this)
  }

  override onVisible(all?: unknown): void {
    this.setState(ItemState.RENDER)
    this.emit(EventType.DATA_CHANGED, false, all)
    // With false the cell draws stage 0 and isn't queued.
    if (all === undefined) {
      this.adapter.framesManager.internal_push_holder(this)
    }
  }

  override onDisable(): void {
    this.setState(ItemState.CLEAR)
    this.emit(EventType.DATA_CLEARED)
    this.adapter.framesManager.internal_remove_holder(this)
  }

  private setState(state: (typeof ItemState)[keyof typeof ItemState]): void {
    if (this.model !== null) {
      this.model.state = state
    }
  }
}
