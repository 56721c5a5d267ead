import { getCodeType } from '../../app/cfg/kinds'
import { SystemType } from '../../app/items/GameEnum'

/** Values of the fairyland's module; above a million they are kept by partner, or by node and goods. */
export const Keys = { hard: 1, passed: 2, finished: 5 } as const

const CODES = 1_000_000
/** goods have as many digits; the node stands before them */
const NODE = 10_000_000

/** 1 once the shop of a node has shown what it has */
export const shopKey = (node: number): number => 10 * node
/** how often these goods were bought at a node */
export const goodsKey = (node: number, goods: number): number => NODE * node + goods

export const isPartner = (key: number): boolean =>
  key > CODES && getCodeType(key, false) === SystemType.DevelopmentPartner

/** null for a key that tells of no goods */
export const goodsOfKey = (key: number): { readonly node: number; readonly goods: number } | null =>
  key > CODES && !isPartner(key) ? { node: Math.floor(key / NODE), goods: key % NODE } : null
