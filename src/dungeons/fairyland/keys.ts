import { getCodeType } from '../../app/cfg/kinds'
import { SystemType } from '../../app/items/GameEnum'

/** Keys of the fairyland's module. Keys above a million belong to a partner, or to a node and its goods. */
export const Keys = { hard: 1, passed: 2, finished: 5 } as const

/** the only path that there is */
export const HARD = 1
const CODES = 1_000_000
/** a goods key begins with its node, followed by as many digits as the goods' codes have */
const NODE = 10_000_000

/** 1 once the player has opened the shop of this node */
export const shopKey = (node: number): number => 10 * node
/** number of purchases of these goods at a node */
export const goodsKey = (node: number, goods: number): number => NODE * node + goods

export const isPartner = (key: number): boolean =>
  key > CODES && getCodeType(key, false) === SystemType.DevelopmentPartner

/** null for a key that belongs to no goods */
export const goodsOfKey = (key: number): { readonly node: number; readonly goods: number } | null =>
  key > CODES && !isPartner(key) ? { node: Math.floor(key / NODE), goods: key % NODE } : null
