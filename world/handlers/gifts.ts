/*
 * Offers the packs whose ids belong to `FAMILIES`, for purchase through `sells` and for free
 * through `claimFree`. A pack that needs an ad is only on offer while `hasPackAd` is set, which
 * `did` does once the client reports the ad.
 */
import { Ask } from '../../proto'
import type { ChargeConfigRow } from '../../src/app/cfg/rows'
import { AdType } from '../../src/app/items/AdVal'
import { isForAd } from '../../src/commerce/charge/giftRows'
import { cfg } from '../config'
import type { Player } from '../Player'
import { part } from '../part'
import { claimFree, type Goods } from './charges'

declare module '../Player' {
  interface State {
    /** an ad was watched today for the pack that needs one */
    hasPackAd?: boolean
  }
}

/** module that counts the purchases of these packs */
const BOUGHT = 48
const FAMILIES: readonly number[] = [2015, 2016, 2017]
/**
 * The last two digits count within a family: 201503 belongs to 2015.
 */
const isGift = (id: number): boolean => FAMILIES.includes(Math.floor(id / 100))

function goodsOf({ state }: Player, { id }: ChargeConfigRow): Goods | undefined {
  const row = cfg.get('Welfare').get('Limit').get(id)
  if (!row || !isForAd(row)) {
    return { counts: [[BOUGHT, id]] }
  }
  // The ad is used up on delivery, not when the offer is looked up.
  const deliver = () => {
    state.hasPackAd = false
  }
  return state.hasPackAd ? { counts: [[BOUGHT, id]], deliver } : undefined
}

/** Daily, weekly and monthly packs. */
export const gifts = part({
  name: 'gifts',
  sells: (player, row) => (isGift(row.id) ? goodsOf(player, row) : undefined),
  did({ state }, { id, body }) {
    if (id === Ask.noteWatchedAd && body.type === AdType.DayGift) {
      state.hasPackAd = true
    }
  },
  requests: {
    [Ask.claimDayGift]: (player, { id }) => claimFree(player, id, isGift(id)),
  },
})
