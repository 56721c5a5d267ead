/*
 * Sells the purchases listed under FIRST_GIFTS while the age of the server lies within the
 * configured days, and passes claims of gifts on to claimFree. A sale finds its row by
 * recharge_id, a claim by cid.
 */
import { Ask } from '../../proto'
import type { ChargeConfigRow } from '../../src/app/cfg/rows'
import { FIRST_GIFTS, purchasesKey } from '../../src/commerce/charge/rules'
import { cfg } from '../config'
import { ModuleId } from '../modules'
import { openDaysOf } from '../openings'
import type { Player } from '../Player'
import { part } from '../part'
import { claimFree } from './charges'
import { Period } from './counts'

const rows = () => cfg.get('Rankingact').get('GiftAct').get(FIRST_GIFTS)?.values ?? []

function isRunning(player: Player): boolean {
  // Both ends are included: with open_time [1, 7], day 7 still counts and day 8 doesn't.
  const [first = 0, last = 0] = cfg.get('Rankingact').get('GiftConfig').get(FIRST_GIFTS)?.open_time ?? []
  const days = openDaysOf(player)
  return first <= days && days <= last
}

/** The module that counts the purchases of a gift. */
function moduleOf({ recharge_limit_type }: ChargeConfigRow): number {
  // The limit type decides which module holds the count, so purchases limited by day are counted
  // apart from the others.
  return recharge_limit_type === Period.day ? ModuleId.DayChargeModel : ModuleId.XianShiGiftModel
}

/** Gifts of a server's first days. */
export const firstDays = part({
  name: 'firstDays',
  sells(player, row) {
    const isOffered = rows().some(({ recharge_id }) => recharge_id === row.id) && isRunning(player)
    return isOffered ? { counts: [[moduleOf(row), purchasesKey(row.id)]] } : undefined
  },
  requests: {
    [Ask.claimFirstDaysGift](player, { id, cid }) {
      // Another id or an unknown cid leaves no gift, and claimFree then gets 0 and false.
      const gift = id === FIRST_GIFTS ? rows().find((row) => row.cid === cid) : undefined
      claimFree(player, gift?.recharge_id ?? 0, !!gift)
    },
  },
})
