import { log } from '../../framework/log'
import { getCfgByCode } from '../cfg/codes'
import { baseOf, digitsOf, getCodeType } from '../cfg/kinds'
import type { ItemPair } from '../cfg/rows'
import { models } from '../registry'
import { zq } from '../zq'
import { SystemType } from './GameEnum'
import { type ItemEntry, type ItemKind, type ItemObject, itemKind } from './itemKinds'
import { localized } from './texts'
import { CHIP } from './things'

/** Forms of an item in lists: 0 [code, count], 1 {key, value}, 2 {code, count, …}. */
export type ListMode = 0 | 1 | 2
// biome-ignore lint/suspicious/noExplicitAny: one of the three forms
export type ItemInfo = any
// biome-ignore lint/suspicious/noExplicitAny: display options belong to the item cell
export type ItemOptions = any

/** An item of any form as a record; one without a count counts once. */
export function transferInfo(info: ItemInfo, mode: ListMode = 0): ItemEntry {
  const [code, count] = mode === 0 ? info : mode === 1 ? [info.key, info.value] : [info.code, info.count]
  return { ...(mode === 2 ? info : null), code: Number(code), count: count ?? 1 }
}

/** The value object even when its config record is missing; nothing for kinds that are no items. */
export function createOneProp(info: ItemInfo, mode: ListMode = 0, options?: ItemOptions): ItemObject | null {
  const entry = transferInfo(info, mode)
  const kind = getCodeType(entry.code)
  const row = itemKind(kind)
  if (!row) {
    log.business.info(`模块 ${kind} 没有对应类型的数据单元！`)
    return null
  }
  const item = kind === SystemType.beast ? makeBeast(entry, row) : row.make(entryFor(entry, row))
  return options === undefined ? item : (item?.carry(options) ?? null)
}

/** Value objects in list order; things without a config record are left out. */
export function createProps(
  list: readonly ItemInfo[] | null | undefined,
  mode: ListMode = 0,
  options?: ItemOptions,
): ItemObject[] {
  return (list ?? []).flatMap((info, at) => {
    const own = Array.isArray(options) ? options[at] : options
    return createOneProp(info, mode, own)?.getValid() ?? []
  })
}

function entryFor(entry: ItemEntry, { digits = 'none', least = 0, bare }: ItemKind): ItemEntry {
  if (digits === 'none') {
    return getCodeType(entry.code) === SystemType.Item ? { ...entry, count: String(entry.count) } : entry
  }
  const split = { code: baseOf(entry.code), [digits]: Math.max(digitsOf(entry.code), least) }
  return bare ? { count: 1, ...split } : { ...entry, ...split }
}

function makeBeast(entry: ItemEntry, kind: ItemKind): ItemObject | null {
  const tables = zq.cfg.get('MonsterSoul')
  if (tables?.get('CustomMonsterSoul')?.has(entry.code)) {
    return models.CardModel.getCustomBeastVoByCode(entry.code, entry.count)
  }
  const extra = tables?.get('Extra')?.get(String(entry.code).charAt(3))
  return Object.assign(kind.make(entryFor(entry, kind)), {
    randomAttrDec: localized('beastSoul.random', extra?.lab ?? ''),
  })
}

/** The chips into which a duplicate of the partner turns. */
export function cardTranToItem(code: number): { code: number; count: number } {
  const star = digitsOf(code)
  const base = baseOf(code)
  const partner = zq.cfg.get('Partner')
  const quality = partner.get('Partner').get(base)?.quality ?? 0
  const chips = partner.get('Config').combine_debris[quality - 3] ?? 0
  const returned = partner.get('PartnerStar').get(star)?.reborn_fragment_return ?? 0
  return { code: base + CHIP, count: chips + returned }
}

/** One list with the counts of equal codes added, in the order in which they first came. */
export function combineItems(...lists: readonly (readonly ItemPair[] | null | undefined)[]): [number, number][] {
  const counts = new Map<number, number>()
  for (const [code, count] of lists.flatMap((list) => list ?? [])) {
    counts.set(code, (counts.get(code) ?? 0) + Number(count))
  }
  return [...counts]
}

/** The best first. */
export function sortItemsByQuality<T extends ItemPair>(list: readonly T[]): T[] {
  const quality = ([code]: T) => getCfgByCode(code)?.quality ?? 0
  return [...list].sort((a, b) => quality(b) - quality(a))
}

/** The items that a drop can give. */
export function getDropAward(dropId: number): [number, number][] {
  const drop = zq.cfg.get('Prop').get('Drop').get(dropId)
  return (drop?.drop_list_c ?? []).map((code, at) => [code, drop?.drop_num?.[at] ?? 1])
}

/** The base code and the last two digits as a field of their own. */
export function transferPropIdToStruct(
  code: number,
  field: 'star' | 'level',
): { code: number; [field: string]: number } {
  return { code: baseOf(code), [field]: digitsOf(code) }
}

/** The item entry of a value object whose star or level goes back into the code. @public */
export function transferPropToStruct(item: ItemObject, field: 'star' | 'level', count: number): [number, number] {
  return [item.code + Number((item as unknown as { [field: string]: unknown })[field] ?? 0), count]
}

/** The data of list cells: the item, and options that all cells share or, from a list, that each has for itself. */
export function warpToItemDatas<T, O>(
  items: readonly T[],
  other?: O | readonly O[],
): { vo: T; other: O | undefined }[] {
  return items.map((vo, at) => ({ vo, other: Array.isArray(other) ? other[at] : other }))
}
