// Items that are worth time: each contains an hour's income of one material, at the stage of the player who opens it.

import type { ItemPair, PropRow } from '../../../src/app/cfg/rows'
import { BREAK_PILL, FRUIT, IRON, LING_QI, PILL, SAND } from '../../../src/app/items/things'
import { BAG_TYPE } from '../../../src/items/BagEnum'
import { nameOf, table } from '../../table'

interface Hour {
  readonly name: string
  /** its material, and the minutes of income */
  readonly thing: number
  readonly minutes?: number
  readonly quality: number
  readonly from: string
}

const hourglasses: readonly Hour[] = [
  { name: '一时灵漏', thing: LING_QI, quality: 3, from: '漏中光阴，取自你闯过的关卡。' },
  { name: '一时丹炉', thing: PILL, quality: 3, from: '炉火一时，抵你各处奔忙一时。' },
  { name: '一时金鼎', thing: BREAK_PILL, quality: 4, from: '鼎中一时，抵你各处奔忙一时。' },
  { name: '一时果篮', thing: FRUIT, quality: 4, from: '篮中所盛，抵你各处奔忙一时。' },
  { name: '一时铁炉', thing: IRON, quality: 3, from: '炉火一时，抵你各处奔忙一时。' },
  { name: '一时砂壶', thing: SAND, quality: 5, from: '壶中流砂，抵你各处奔忙一时。' },
]
const FIRST = 20121001
/** `use_type`: prices grow faster than the contents, so windows use these items together with the material in the bag */
const USE = 1
const codeOf = (at: number): number => FIRST + at

/** an hour of these is an hour of play; an hour of spirit energy is one of the idle battle */
export const TIMED = hourglasses.map(({ thing }) => thing).filter((thing) => thing !== LING_QI)

/** Items with so many hours of income of a material: unlike fixed amounts, they keep their worth. */
export function hours(thing: number, count: number): ItemPair {
  const at = hourglasses.findIndex((one) => one.thing === thing)
  if (at < 0) {
    throw new Error(`nothing holds hours of ${thing}`)
  }
  return [codeOf(at), count]
}

/**
 * An hour or more of a material of growth, or the given number of any other thing: for lists of awards that are written as
 * thing and count.
 */
export const hourOr = (thing: number, count: number, most = 1): ItemPair =>
  hourglasses.some((one) => one.thing === thing) ? hours(thing, most) : [thing, count]

/** The material in such an item, if it is one. */
export const heldIn = (code: number): number | undefined => hourglasses[code - FIRST]?.thing

export const hourTables = [
  table(
    'Prop',
    'Prop',
    hourglasses.map(
      ({ name, thing, quality, from }, at): PropRow => ({
        id: codeOf(at),
        name,
        quality,
        // shown first in the bag, because they should be opened
        mark: BAG_TYPE.GIFT,
        dec: `可得{0}${nameOf(thing)}，随冒险所得增长。`,
        dec_2: from,
        use_type: USE,
        use_number: 1,
        use_id: [codeOf(at)],
        icon: codeOf(at),
      }),
    ),
  ),
  // a player who lacks a thing is told that he may have some of it in such items
  table(
    'Prop',
    'Prop',
    hourglasses.map(({ thing }, at) => ({ id: thing, gift_id: [codeOf(at)] })),
  ),
  table(
    'Prop',
    'Drop',
    hourglasses.map(({ thing, minutes = 60 }, at) => ({
      id: codeOf(at),
      drop_rule: 1,
      drop_list_c: [thing],
      drop_num: [minutes],
      by_time: 1,
    })),
  ),
]
