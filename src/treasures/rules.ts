// Rules of artifacts and relics that the client and the world share.
import type { ItemPair } from '../app/cfg/rows'
import { Quality } from '../app/items/GameEnum'
import type { EquipConfig } from '../equipment/tables'
import { copiesColumn } from '../items/gear/copies'
import type { EssenceBreakRow, EssenceUpRow, StarSlot, TreasureStarRow } from './tables'

/** Returns the last star: the one before an awakening that the quality doesn't allow. Infinity: no awakening is in the way. */
export function lastStarOf(quality: number, [first, second]: readonly [first: number, second: number]): number {
  return quality > Quality.Red ? Number.POSITIVE_INFINITY : quality === Quality.Red ? second - 1 : first - 1
}

// the price of stars

/** Returns the number of copies that a star takes. */
export const copiesIn = (row: TreasureStarRow | null, quality: number): number =>
  row?.[`star_cost_${copiesColumn(quality)}`] ?? 0

/** Returns the price of a star: copies of the treasure, and items. */
export const priceOfStar = (row: TreasureStarRow | null, quality: number, copy: number): ItemPair[] => [
  [copy, copiesIn(row, quality)],
  ...(row?.extra_cost ?? []),
]

/** in a slot of the forge, in place of a kind */
const ANY = -1
/** Tells whether a slot of the forge takes any artifacts of a quality. Other slots take copies. */
export const takesAny = ([kind]: StarSlot): boolean => kind === ANY

interface Piece {
  readonly code: number
  readonly quality: number
  readonly star: number
}

/** Tells whether a slot of the forge takes the piece: a plain one of the artifact's quality stands in for a copy. */
export function fitsSlot({ dog_food }: EquipConfig, { code, quality }: Piece, slot: StarSlot, piece: Piece): boolean {
  const [, wanted, star] = slot
  const isCopy = piece.code === code || piece.code === dog_food[quality]
  return piece.star === star && (takesAny(slot) ? piece.quality === wanted : isCopy)
}

// essences

/** the slots for an essence's skills */
export const SLOTS = [1, 2, 3] as const

/** Returns the refund of an essence: for unlocking it, for its breaks and for its levels. */
export function refundOfEssence(
  config: EquipConfig,
  isRelic: boolean,
  copy: number,
  { broken, grown }: { readonly broken: EssenceBreakRow | null; readonly grown: EssenceUpRow | null },
): ItemPair[] {
  const [, unlock] = isRelic ? config.relic_essence_unlock_cost : config.essence_unlock_cost
  return [
    [copy, unlock + (broken?.reborn_cost_1 ?? 0)],
    ...(broken?.reborn_cost_2 ?? []),
    ...(grown?.reborn_upgrade_cost ?? []),
  ]
}
