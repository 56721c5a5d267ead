// Spirit energy in packs for money: other materials of growth pile up, and make no player stronger on the same day.

import type { ChargeConfigRow, ItemPair } from '../../../src/app/cfg/rows'
import { LING_QI } from '../../../src/app/items/things'
import type { TablePart } from '../../table'
import { heldIn, hours } from '../items/hours'
import { BEST_EGG, CRIMSON, FLAME, GOAT_EGG, GOLDEN, HORN_EGG } from '../welfare/things'

/** the jade that a yuan buys */
export const JADE_A_YUAN = 10
/** the price of an hour of spirit energy in the town, where jade is spent best */
export const SPIRIT_HOUR = 25
/**
 * The price of an hour of spirit energy in a pack, with any other contents. Jade doesn't replace it, because each day's income
 * of jade buys all the spirit energy that is for sale.
 */
export const YUAN_AN_HOUR = 7
/** yuan; cheaper packs count as presents and get no spirit energy */
const LEAST = 3

const [HOUR] = hours(LING_QI, 1)
const AMPLE: readonly number[] = [GOLDEN, CRIMSON, FLAME, HORN_EGG, GOAT_EGG, BEST_EGG]
const isAmple = ([code]: ItemPair): boolean => AMPLE.includes(code) || (code !== HOUR && heldIn(code) !== undefined)
const countOf = (props: readonly ItemPair[], thing: number): number =>
  props.reduce((sum, [code, count]) => sum + (code === thing ? count : 0), 0)

/** Adds the missing spirit energy to a pack for money. */
export function filled(row: ChargeConfigRow): ChargeConfigRow {
  const { money = 0, props = [] } = row
  const lacks = Math.ceil(money / YUAN_AN_HOUR) - countOf(props, HOUR)
  if (money < LEAST || lacks <= 0 || !props.some(isAmple)) {
    return row
  }
  const energy = hours(LING_QI, countOf(props, HOUR) + lacks)
  return { ...row, props: [...props.filter(([code]) => code !== HOUR), energy] }
}

/** The tables, with spirit energy in all packs that contain materials of growth. */
export const withSpirit = (parts: readonly TablePart[]): readonly TablePart[] =>
  parts.map((part) =>
    part.table === 'Charge' && part.subTable === 'ChargeConfig'
      ? { ...part, rows: (part.rows as unknown as readonly ChargeConfigRow[]).map((row) => ({ ...filled(row) })) }
      : part,
  )
