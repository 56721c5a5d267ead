import { Ask } from '../../proto'
import type { ChargeConfigRow } from '../../src/app/cfg/rows'
import { cfg } from '../config'
import { openDaysOf } from '../openings'
import type { Player } from '../Player'
import { part } from '../part'
import { claimFree } from './charges'
import { Period } from './counts'

const GIFTS = 1
/** modules that count daily purchases, and all others */
const [DAILY, EVER] = [41, 52]

const rows = () => cfg.get('Rankingact').get('GiftAct').get(GIFTS)?.values ?? []

function isRunning(player: Player): boolean {
  const [first = 0, last = 0] = cfg.get('Rankingact').get('GiftConfig').get(GIFTS)?.open_time ?? []
  const days = openDaysOf(player)
  return first <= days && days <= last
}

function moduleOf({ recharge_limit_type }: ChargeConfigRow): number {
  return recharge_limit_type === Period.day ? DAILY : EVER
}

/** Gifts of a server's first days. */
export const firstDays = part({
  name: 'firstDays',
  sells(player, row) {
    const isOffered = rows().some(({ recharge_id }) => recharge_id === row.id) && isRunning(player)
    return isOffered ? { counts: [[moduleOf(row), row.id + 100_000]] } : undefined
  },
  requests: {
    [Ask.claimFirstDaysGift](player, { id, cid }) {
      const gift = id === GIFTS ? rows().find((row) => row.cid === cid) : undefined
      claimFree(player, gift?.recharge_id ?? 0, !!gift)
    },
  },
})
