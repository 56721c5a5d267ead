// The views that a sweep opens, in lots for its workers.
import { UIConfigData } from '../../app/registry'
import { samplesOf } from '../../samples'

/** a gallery of the blocks with made-up items */
const EXHIBITS = ['GalleryWin']
const LOT = 40

export const views = Object.values(UIConfigData).filter(({ name }) => !EXHIBITS.includes(name))

export const lots: readonly number[] = Array.from({ length: Math.ceil(views.length / LOT) }, (_, lot) => lot)

export const viewsOf = (lot: number) => views.slice(lot * LOT, (lot + 1) * LOT)

/** Returns the data with which a view is opened: none if the player lacks the items that it shows. */
export function setsFor(view: string): readonly unknown[] {
  try {
    return samplesOf(view)
  } catch {
    return []
  }
}
