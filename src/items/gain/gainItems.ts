import { CfgUtils } from '../../app/cfg/CfgUtils'
import { SystemType } from '../../app/items/GameEnum'
import { type ItemObject, isChip, isPartner, worthOf } from '../../app/items/itemKinds'
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { storage } from '../../framework'
import { BagModel } from '../BagModel'
import { type Holder, headOf } from '../headOf'
import type { PropVO } from '../PropVO'
import { type Award, ResAwardType } from './award'
import { Options } from './markers'
import { transferGainList } from './transferGainList'

/** the guild's cargo, which its window shows first */
const CARGO = 20108001

/** award type -> how its wished things are marked */
const WISHED: { readonly [type: number]: object | undefined } = {
  [ResAwardType.Treasure]: Options.TreasureZb,
  [ResAwardType.Canbao]: Options.canbaoWish,
  [ResAwardType.Xunxian]: Options.xunxianWish,
  [ResAwardType.Matrix]: Options.matrixWish,
}

/** Partners that are worth a window of their own. */
export function popsUp(item: ItemObject): boolean {
  const threshold = zq.cfg.get('Hatch').get('Config').qualification ?? Number.POSITIVE_INFINITY
  return isPartner(item) && (item.options === Options.NewPartner || worthOf(item) >= threshold)
}

const toFront = (items: ItemObject[], item: ItemObject | undefined): ItemObject[] =>
  item ? [item, ...items.filter((one) => one !== item)] : items

/** Marks the things that the player had wished for: each wish is granted once. */
function markWished(items: ItemObject[], wishes: readonly string[], marker: object): ItemObject[] {
  const left = [...wishes]
  let last: ItemObject | undefined
  for (const item of items) {
    const at = left.indexOf(String(item.cfg?.id))
    if (at >= 0) {
      left.splice(at, 1)
      last = item.carry(marker)
    }
  }
  return toFront(items, last)
}

function markCargo(items: ItemObject[]): ItemObject[] {
  const cargo = items.find(({ cfg }) => cfg?.id === CARGO)
  for (const item of items) {
    item.carry({ res: item === cargo ? 'common1_zh#biaoqian3' : '' })
  }
  return toFront(items, cargo)
}

/** Marks the main prizes of an event: [code, count]. */
function markBig(items: ItemObject[], prizes: readonly unknown[]): ItemObject[] {
  const pairs = prizes.filter(Array.isArray)
  for (const item of items) {
    if (pairs.some(([code, count]) => Number(code) === item.code && Number(count) === item.count)) {
      item.carry(Options.isTBBig)
    }
  }
  return items
}

const groupOf = (item: ItemObject): number => (isPartner(item) ? 0 : isChip(item) ? 1 : 2)

function order(a: ItemObject, b: ItemObject): number {
  const group = groupOf(a)
  if (group !== groupOf(b)) {
    return group - groupOf(b)
  }
  return group === 0 ? worthOf(b) - worthOf(a) || b.code - a.code : (b.cfg?.quality ?? 0) - (a.cfg?.quality ?? 0)
}

/** A worn piece that was reset comes back as it is now; one from the bag counts among the copies that came back. */
function withReset(items: ItemObject[], kind: number, piece: PropVO | null): ItemObject[] {
  if (piece?.getOwner()) {
    return [piece.clone().carry({ head: headOf(piece.getOwner() as Holder) }) as unknown as ItemObject, ...items]
  }
  const isCopy = ({ code, cfg }: ItemObject) =>
    CfgUtils.getCodeType(code) === kind && (!piece || cfg?.id === piece.cfg?.id)
  const copies = items.filter(isCopy) as unknown as PropVO[]
  for (const one of copies) {
    one.update({ count: one.count + 1 }, true)
  }
  // all that was paid for its stars may have been other pieces
  return piece && copies.length === 0 ? [piece.clone() as unknown as ItemObject, ...items] : items
}

const RESETS: { readonly [type: number]: ((items: ItemObject[]) => ItemObject[]) | undefined } = {
  [ResAwardType.TreasureReset]: (items) =>
    withReset(items, SystemType.Treasured, BagModel.ins.getTreasure(storage.getNumber(StorageKey.TreasureReset))),
  [ResAwardType.RelicReset]: (items) =>
    withReset(items, SystemType.Relic, BagModel.ins.getRelic(storage.getNumber(StorageKey.RelicReset))),
}

/** The award's things with their marks, in the order in which they are shown. */
export function gainItems(award: Partial<Award>): ItemObject[] {
  const { type = 0, params = [], multiple } = award
  let items = transferGainList(award, true)
  items.forEach((item, at) => {
    if (multiple?.[at] !== undefined) {
      item.carry(Options.Juling(Number(multiple[at])))
    }
  })
  const marker = WISHED[type]
  if (marker) {
    items = markWished(items, params, marker)
  } else if (type === ResAwardType.Trans) {
    items = markCargo(items)
  } else if (type === ResAwardType.XYTanBao) {
    items = markBig(items, params)
  }
  items = [...items].sort(order)
  return RESETS[type]?.(items) ?? items
}
