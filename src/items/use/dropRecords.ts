import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { DropRow, ItemPair } from '../../app/cfg/rows'
import { SystemType } from '../../app/items/GameEnum'
import { broughtIn } from '../../app/items/hours'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { FIELDS, MOST_PIECES } from '../gear/kinds'
import type { ItemVO } from '../ItemVO'

/** The player takes one thing of the list. */
export const CHOOSE_ONE = 3

/** How an item is used. */
export const UseType = { none: 0, use: 1, idleYield: 2, compose: 3 } as const

/** The drops that the item gives when it is used; the first record says how. */
export const dropsOf = ({ cfg }: ItemVO): DropRow[] =>
  (cfg?.use_id ?? []).flatMap((id) => zq.cfg.get('Prop').get('Drop').get(id) ?? [])

export const dropTypeOf = (item: ItemVO): number => dropsOf(item)[0]?.drop_rule ?? 0

const listed = ({ drop_list_c = [], drop_num = [] }: DropRow): ItemPair[] =>
  drop_list_c.map((code, at) => [code, drop_num[at] ?? 1])

function comesIn([code, minutes]: ItemPair): ItemPair {
  const { exploreAwardMap, incomes } = models.ExploreModel
  return [code, broughtIn(code, minutes, incomes, Number(exploreAwardMap[code]))]
}

/** [code, count] of everything in the record; amounts in minutes become the player's own income. */
export const contentsOf = (drop: DropRow): ItemPair[] =>
  drop.by_time ? listed(drop).map((one) => [one[0], Math.trunc(comesIn(one)[1])]) : listed(drop)

function isPiece(code: number): boolean {
  const kind = CfgUtils.getCodeType(code)
  return kind in FIELDS && kind !== SystemType.Item
}

/** How often so many items can be used at once. */
export function usesOf(item: ItemVO): number {
  const uses = Math.floor(item.count / (item.cfg?.use_number || 1))
  const holdsPieces = dropsOf(item).some((drop) => contentsOf(drop).some(([code]) => isPiece(code)))
  return holdsPieces ? Math.min(uses, MOST_PIECES) : uses
}

/** Tells whether the item is an hourglass: its contents depend on the player's own income. */
export const holdsTime = (item: ItemVO): boolean =>
  item.cfg?.use_type === UseType.idleYield || dropsOf(item)[0]?.by_time === 1

/** The yield of so many hourglasses. Null for other items. */
export function idleYield(item: ItemVO, count = 1): { readonly code: number; readonly amount: number } | null {
  const [drop] = dropsOf(item)
  const [thing, minutes] = (drop && listed(drop)[0]) ?? [0, 0]
  const [code, amount] = comesIn([thing, minutes * count])
  return amount > 0 ? { code, amount } : null
}
