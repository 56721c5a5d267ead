/*
 * Turns a need for treasure copies and items into entries for the cost widgets. `priceOf` puts the
 * copies first, with a held/needed text that `copiesPrice` counts through the treasure's twin.
 */
import type { ItemPair } from '../app/cfg/rows'
import { models } from '../app/registry'
import type { RichSegment } from '../ui'
import type { CostEntry } from '../ui/widgets/cost/entry'
import type { TreasureVO } from './TreasureVO'
import { twinOf } from './twins'

const [ENOUGH, MISSING] = ['7A5334', 'CA2626']

/**
 * Holding 2 of 3 gives "2/3" in the `MISSING` colour; 3 of 3 already takes `ENOUGH`.
 */
export const heldOf = (held: number, need: number): RichSegment => ({
  text: `${held}/${need}`,
  textColor: held >= need ? ENOUGH : MISSING,
})

/** So many copies of the treasure; the bag's are counted. */
export const copiesPrice = (treasure: TreasureVO, need: number): CostEntry => [
  models.BagModel.checkCodeTransform(treasure.code),
  heldOf(twinOf(treasure).copies(treasure).length, need),
]

/** Copies of the treasure, and items. */
export const priceOf = (treasure: TreasureVO, copies: number, items: readonly ItemPair[]): CostEntry[] => [
  copiesPrice(treasure, copies),
  ...items.filter(([, count]) => count > 0),
]
