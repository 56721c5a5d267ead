import type { PropRow } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { chargesOf, isTierBought, type PushGift } from '../../app/items/pushGifts'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'

/** A charge, how often it can still be bought, how often in all, and for how many seconds. */
export type GiftEntry = readonly [charge: number, left: number, limit: number, seconds?: number]
/** A gift, or the id of a way that stands among them. */
export type GiftOrWay = GiftEntry | number

const SHOWN = 3
const BIG_GIFT = 1
const byLeft = (a: GiftEntry, b: GiftEntry): number => b[1] - a[1]

function entriesOf(gift: PushGift, wanted: readonly number[]): GiftEntry[] {
  const { WelfareModel } = models
  const charge = chargesOf(WelfareModel.getPushCfg(gift)).find((_, tier) => !isTierBought(gift, tier))
  if (charge === undefined) {
    return []
  }
  const seconds = WelfareModel.getPushGiftTime(gift)
  const entry: GiftEntry = seconds < 0 ? [charge, 1, 1] : [charge, 1, 1, seconds]
  if (gift.mark === BIG_GIFT && gift.buy_state.length === 0) {
    const group = zq.cfg.get('ActiPush').get('MainlevelPush').get(gift.id)?.values ?? []
    return group.filter((row) => chargesOf(row).some((one) => wanted.includes(one))).map(() => entry)
  }
  return wanted.includes(charge) ? [entry] : []
}

/** Gifts with the item that are offered to the player for a while; the most urgent first. */
export function pushedGifts({ push_id }: PropRow): GiftEntry[] {
  const { WelfareModel } = models
  return WelfareModel.getPushGifts()
    .sort((a, b) => WelfareModel.getPushGiftTime(a) - WelfareModel.getPushGiftTime(b))
    .flatMap((gift) => (push_id ? entriesOf(gift, push_id) : []))
}

interface Shelf {
  /** the first few gifts */
  readonly list: readonly GiftOrWay[]
  /** the window of all gifts has others */
  readonly hasMore: boolean
}

/** The gifts that the ways window itself shows. */
export function giftShelf(row: PropRow): Shelf {
  const { pack_id = [], pack_id2 = [], get_charge = [] } = row
  const open = (ids: readonly number[]) =>
    ids.flatMap((id): GiftEntry[] => {
      const entry = models.ChargeModel.checkChargeOpen(id) && GameUtils.getGiftInfoById(id, false)
      return entry ? [entry] : []
    })
  const isLeft = ([, left]: GiftEntry) => left > 0
  const [gifts, packs] = [open(pack_id), open(pack_id2)]
  const soldOut = [...gifts, ...packs].filter((entry) => !isLeft(entry))
  const buyable = [...pushedGifts(row), ...gifts.filter(isLeft)].sort(byLeft)
  const list: GiftOrWay[] = [...buyable, ...packs.filter(isLeft).slice(0, 1), ...get_charge, ...soldOut]
  const hasBuyable = [...pack_id, ...pack_id2].some((id) => (GameUtils.getGiftInfoById(id, false)?.[1] ?? 0) > 0)
  const last = hasBuyable ? null : GameUtils.getGiftInfoById(pack_id2[pack_id2.length - 1] ?? 0)
  const count = gifts.length + packs.length + get_charge.length
  return {
    list: [...list, ...(last ? [last] : [])].slice(0, SHOWN),
    hasMore: count > SHOWN || pack_id2.length > 1,
  }
}

/** Gifts that are for sale come first, ordered by how often they can be bought; locked gifts follow in the table's order. */
export function allGifts({ pack_id = [] }: PropRow): GiftEntry[] {
  const gifts = pack_id.flatMap((id): GiftEntry[] => {
    const entry = GameUtils.getGiftInfoById(id, false)
    return entry ? [entry] : []
  })
  const isLocked = ([charge]: GiftEntry) => !!GameUtils.checkOpenGiftOpenWithTips(charge)
  return [...gifts.filter((gift) => !isLocked(gift)).sort(byLeft), ...gifts.filter(isLocked)]
}

/** Only those that are open to the player. */
export const materialPacks = ({ pack_id2 = [] }: PropRow): GiftEntry[] =>
  pack_id2
    .flatMap((id): GiftEntry[] => {
      const entry = GameUtils.getGiftInfoById(id)
      return entry ? [entry] : []
    })
    .sort(byLeft)
