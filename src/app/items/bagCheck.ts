/*
 * Compares wanted amounts with the bag's counts and, on a shortage, shows toasts or the
 * ways-to-get window. Both call forms become one list of pairs, and only the first pair that falls
 * short is told. The window can also be opened for a whole kind, without a check.
 */
import { getCfgByCode } from '../cfg/codes'
import type { ItemPair } from '../cfg/rows'
import { models, UIID } from '../registry'
import { zq } from '../zq'
import { combineItems, createOneProp } from './props'
import { localized } from './texts'

type TipId = number | null

/** Whether the bag holds the list. The first shortage is told as the flags say. */
export function isEnoughItem(
  items: readonly ItemPair[],
  toast?: boolean,
  unused?: unknown,
  openWays?: boolean,
  tipId?: TipId,
): boolean
/** Whether the bag holds that many of one thing. */
export function isEnoughItem(code: number, need: number, toast?: boolean, openWays?: boolean, tipId?: TipId): boolean
export function isEnoughItem(
  items: number | readonly ItemPair[],
  second: number | boolean = 0,
  third?: unknown,
  openWays?: boolean,
  tipId?: TipId,
): boolean {
  const isOne = typeof items === 'number'
  // Equal codes are added up first: [[5, 3], [5, 4]] asks for 7 of code 5, while a bag with 4
  // would pass both pairs if they were tested one by one.
  const needs: readonly ItemPair[] = isOne ? [[items, Number(second)]] : combineItems(items)
  const short = needs.find(([code, need]) => models.BagModel.getItemCount(code) < need)
  if (short) {
    tellShortage(short[0], !!(isOne ? third : second), !!openWays, tipId)
  }
  return !short
}

function tellShortage(code: number, toast: boolean, openWays: boolean, tipId?: TipId): void {
  const name = getCfgByCode(code)?.name ?? ''
  if (toast) {
    zq.module.toast(localized('common.shuliangbuzu', name))
  }
  if (typeof tipId === 'number' && tipId !== 0) {
    zq.module.toast(tipId, false, [name])
  }
  if (openWays) {
    zq.module.open(UIID.ItemGetWayWin, models.BagModel.getItemInfo(code) ?? createOneProp([code, 0]))
  }
}

/** Things that stand for a whole kind in the ways-to-get window. */
const KIND_ITEMS: { readonly [kind: number]: number | undefined } = { 320: 20602004, 360: 20602004 }

export function openGetWayWinBySysType(kind: number): void {
  // Kind 310 gives code 31000000, but 320 gives 20602004 from the table.
  zq.module.open(UIID.ItemGetWayWin, createOneProp([KIND_ITEMS[kind] ?? kind * 100000, 0]))
}
