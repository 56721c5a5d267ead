/*
 * Works out how many purchases of a recharge gift are left, and why it can't be bought. Both
 * exported functions read the gift's row and the system row that it names, then test that system
 * and the VIP level. The count of purchases comes from the model that fits the gift's family.
 */
import { getRechageCfg } from '../cfg/lists'
import type { ChargeConfigRow } from '../cfg/rows'
import { models } from '../registry'
import { zq } from '../zq'
import { RechargeType } from './GameEnum'
import { checkOpenLimit } from './openLimit'
import { localized } from './texts'

type Counter = (giftId: number) => number | undefined

const periodic: Counter = (giftId) => models.BuyShopModel.get(giftId)

/** By the gift's family: the model that knows how often a gift was bought. */
const COUNTERS: { readonly [family: number]: Counter | undefined } = {
  [RechargeType.mrlb]: periodic,
  [RechargeType.mrlb1]: periodic,
  [RechargeType.mzlb]: periodic,
  [RechargeType.mylb]: periodic,
  [RechargeType.svip]: (giftId) => models.SVIPShopModel.get(giftId),
  [RechargeType.czth]: (giftId) => models.WelfareModel.getDayIndulgenceData(giftId),
}
const limited: Counter = (giftId) => models.ChargeModel.getChargeData(giftId)

function counterOf(giftId: number, gift: ChargeConfigRow | null): Counter | undefined {
  const isLimited = gift?.recharge_limit_type === 1 || gift?.recharge_limit_type === 2
  // Gift 1203 is of family 12. The limit type matters only for families that the table lacks; with
  // neither, there is no counter.
  return COUNTERS[Math.floor(giftId / 100)] ?? (isLimited ? limited : undefined)
}

function unlockOf(gift: ChargeConfigRow | null) {
  return gift?.system_id ? zq.cfg.get('Systemopen').get('SystemOpen').get(String(gift.system_id)) : null
}

/**
 * A VIP level equal to the limit is enough.
 */
const needsMoreVip = (gift: ChargeConfigRow | null): boolean => (gift?.vip_limit ?? 0) > models.RoleModel.vip

/** [gift, purchases left, limit]; null while the gift is closed to the player, nothing when it has no limit. */
export function getGiftInfoById(
  giftId: number,
  check = true,
): [giftId: number, left: number, limit: number] | null | undefined {
  const gift = getRechageCfg(giftId)
  if (check && (needsMoreVip(gift) || !checkOpenLimit(unlockOf(gift)?.id ?? '', false))) {
    return null
  }
  const counter = counterOf(giftId, gift)
  const limit = gift?.buy_time ?? 0
  // A limit of 5 with 2 bought gives [giftId, 3, 5]; a gift that the model doesn't know counts as
  // never bought.
  return counter && [giftId, limit - (counter(giftId) ?? 0), limit]
}

/** Why a gift can't be bought. */
export function checkOpenGiftOpenWithTips(giftId: number): string | undefined {
  const gift = getRechageCfg(giftId)
  const unlock = unlockOf(gift)
  // The closed system goes first, so a player who also lacks VIP levels is told of the stage
  // alone.
  if (!checkOpenLimit(unlock?.id ?? '', false)) {
    return localized('bag.guanqia', unlock?.open_explore)
  }
  return needsMoreVip(gift) ? localized('bag.libaoviptiaojiantishi', gift?.vip_limit) : undefined
}
