import type { Group } from './LayoutManager'
import { Manager } from './Manager'

const SNAP_SECONDS = 0.2

/** For pickers: which line lies in the middle, and bringing it right there. */
export class CenterManager extends Manager {
  private middleOf({ start, size }: Group): number {
    return start + size / 2
  }

  /** how far the line's middle lies from that of the view */
  getContainerOffset(groupIndex = this.getCenterVisibleIndex()): number {
    const { layoutManager, scrollManager, mainAxisSize } = this.adapter
    const group = layoutManager.groups[groupIndex]
    return group === undefined ? 0 : this.middleOf(group) - scrollManager.position - mainAxisSize / 2
  }

  getCenterVisibleIndex(): number {
    const { layoutManager, scrollManager, mainAxisSize } = this.adapter
    const { groups } = layoutManager
    const middle = scrollManager.position + mainAxisSize / 2
    const at = layoutManager.groupAt(middle)
    const group = groups[at]
    const before = groups[at - 1]
    const isNearer =
      group !== undefined &&
      before !== undefined &&
      Math.abs(this.middleOf(before) - middle) < Math.abs(this.middleOf(group) - middle)
    return isNearer ? at - 1 : at
  }

  /** a list that always rests with a line in its middle */
  settle(): void {
    const offset = this.adapter.centred ? this.getContainerOffset() : 0
    if (Math.abs(offset) > 0.5) {
      this.adapter.scrollManager.scrollToGroupIndex(SNAP_SECONDS, this.getCenterVisibleIndex(), 'center')
    }
  }
}
