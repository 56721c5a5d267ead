import type { ComScrollAdapter } from '../../ui'

/** the edge of a card alone tells nothing */
const SLIVER = 40

/** Whether an entry of a list lies beyond the lower edge of the view. */
export function isBelowView(list: ComScrollAdapter | null, index: number): boolean {
  const entry = list?.modelManager.get(index)
  const end = list ? list.scrollManager.position + list.mainAxisSize : 0
  return !!entry && -entry.position.y - entry.layoutSize.height / 2 >= end - SLIVER
}
