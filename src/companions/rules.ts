// Rules of companions that the client and the world share.
import type { Message } from '../../proto'
import type { BeautyTables, FairyTables, ItemPair, TableOf } from '../app/cfg/rows'

/** Companions above this quality grow in a second way: divine powers by laws, fairies by talents. */
const COMMON = 4
export const growsTwice = (quality: number): boolean => quality > COMMON

/** Returns the highest star on a server that has been merged so many times. */
export const starCap = (caps: readonly number[], merges: number): number => caps[merges] || (caps[0] ?? 0)

// line-ups

const PASSIVE = 2
export const isPassiveKind = (kind: number | undefined): boolean => kind === PASSIVE

/** Active divine powers stand in the slots up to this one, passive ones behind them. */
const ACTIVE_SLOTS = 3
export const isPassiveSlot = (slot: number): boolean => slot > ACTIVE_SLOTS

// prices and refunds

type StarRow = {
  readonly [column: `fragment_cost${number}`]: number | undefined
  readonly [column: `extra_cost${number}`]: readonly ItemPair[] | undefined
}

/** Returns the price of a star: chips of the companion itself, and items. */
export const starPrice = (row: StarRow, quality: number, chip: number): ItemPair[] => [
  [chip, row[`fragment_cost${quality}`] ?? 0],
  ...(row[`extra_cost${quality}`] ?? []),
]

/**
 * Up to this star a reset of a divine power refunds the fixed amount in the star's row; the price of each higher star is
 * refunded besides.
 */
export const LAST_FLAT_STAR = 10

/** code in the tables that stands for the chips of the divine power itself */
export const OWN_CHIPS = 22_100_000

interface GrownPower {
  readonly quality: number
  readonly chip: number
  readonly level_id: number
  readonly rule_level: number
  readonly star: number
}

/** Tells whether a reset would give anything back. */
export const isPowerGrown = ({ level_id, rule_level, star }: Omit<GrownPower, 'quality' | 'chip'>): boolean =>
  level_id > 0 || rule_level > 0 || star > LAST_FLAT_STAR

/** Returns the refund of all that was spent on a divine power. A thing can be listed several times. */
export function refundOfPower(tables: TableOf<BeautyTables>, power: GrownPower): ItemPair[] {
  const { quality, chip, star } = power
  const stars = tables.get('BeautyStar')
  const flat = stars.get(star)?.[`backspace${quality}`] ?? []
  const late = stars.values.filter(({ id }) => id > LAST_FLAT_STAR && id <= star)
  return [
    ...(tables.get('BeautyLv').get(power.level_id)?.[`reborn_upgrade_cost${quality}`] ?? []),
    ...flat.map(([code, count]): ItemPair => [code === OWN_CHIPS ? chip : code, count]),
    ...(tables.get('LawLv').get(power.rule_level)?.[`reborn_upgrade_cost${quality}`] ?? []),
    ...late.flatMap((row) => starPrice(row, quality, chip)),
  ]
}

interface GrownFairy {
  readonly quality: number
  readonly level: number
  readonly break_level: number
}

/** Returns the refund of a fairy's levels and breaks. */
export const refundOfFairy = (tables: TableOf<FairyTables>, fairy: GrownFairy): ItemPair[] => [
  ...(tables.get('Lv').get(fairy.level)?.[`reborn_upgrade_cost${fairy.quality}`] ?? []),
  ...(tables.get('BreakLv').get(fairy.break_level)?.reborn_break_cost ?? []),
]

/** Returns the refund of each of a fairy's talents. A reset of the fairy gives it, too. */
export const refundOfTalents = (tables: TableOf<FairyTables>, talents: Message<'Fairy'>['talents']): ItemPair[] =>
  talents.flatMap(({ key, value }) => tables.get('Talent').get(key)?.talent_reset?.[value] ?? [])
