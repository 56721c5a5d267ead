/*
 * Builds a cost list with the treasure's own copies first, then the items whose count is above
 * zero.
 */
import type { ItemPair } from '../../app/cfg/rows'
import { models } from '../../app/registry'
import type { CostEntry } from '../../ui/widgets/cost/entry'
import type { TreasureVO } from '../TreasureVO'
import { copiesFor } from './essenceTwins'

const [ENOUGH, MISSING] = ['7A5334', 'CA2626']

/** Copies of the treasure, held and needed, and items. */
export function priceOf(treasure: TreasureVO, copies: number, items: readonly ItemPair[]): CostEntry[] {
  // No limit is set, so the text shows the full stock: 3 held for 2 needed reads "3/2".
  const held = copiesFor(treasure, Number.POSITIVE_INFINITY).length
  const words = { text: `${held}/${copies}`, textColor: held >= copies ? ENOUGH : MISSING }
  const material: CostEntry = [models.BagModel.checkCodeTransform(treasure.code), words]
  return [material, ...items.filter(([, count]) => count > 0)]
}
