// Events with a fund, a chain of packs, and shops.

import { CENTS } from '../../src/app/items/things'
import { placeKey } from '../../src/commerce/gifts/rules'
import type { ChainRow } from '../../src/events/sales/CaiLiaoTeHuiModel'
import { CashFundVal, type FundRow } from '../../src/events/sales/CashFundModel'
import { choose, chosenAt } from '../choices'
import { dayOfEvent } from '../eventRounds'
import { awardOf, type EventPlan, type EventRules, eventTable } from '../events'
import { closeOwnedLooks, exchange } from '../exchange'
import { type Player, Tip } from '../Player'
import { LAUREL_SHOP } from '../tables/events/fairyTree'

const { Keys } = CashFundVal

const FUND: EventPlan = { id: 203801, weight: 15, days: 7, since: 2 }

export const cashFund: EventRules = {
  kind: 38,
  plans: [FUND],
  charged(player, id, yuan) {
    // Kept in the same unit as the total in `act`, since both are multiplied by `CENTS`.
    player.set(id, { [Keys.money]: player.get(id, Keys.money) + yuan * CENTS })
  },
  unclaimed: () => [{}],
  /** Claims all open stages. */
  act(player, id) {
    const rows: readonly FundRow[] = eventTable(id, 'Fund')?.values ?? []
    const taken = player.get(id, Keys.stage)
    // With stage 2 taken on day 5, the rows 3, 4 and 5 are due, so missed days are paid together.
    const due = rows.filter((row) => row.id > taken && row.id <= dayOfEvent(player, FUND))
    const isWon = player.get(id, Keys.money) >= eventTable(id, 'Config').total * CENTS
    // The last due row becomes the taken stage, so the table has to be in ascending order of ids.
    // A total not yet reached and an empty list end in the same refusal.
    const last = (isWon && due.at(-1)) || player.refuse(Tip.unknownRequest)
    player.set(id, { [Keys.stage]: last.id })
    awardOf(
      player,
      id,
      due.flatMap(({ award }) => award),
    )
  },
}

const chainOf = (id: number): readonly ChainRow[] => eventTable(id, 'Materials')?.values ?? []
/**
 * A count of 0 marks a pack as not bought, and the first such row is the current one. The result
 * is undefined once the whole chain is bought.
 */
const currentOf = (player: Player, id: number) => chainOf(id).find((row) => player.get(id, row.recharge_id) === 0)

export const materialChain: EventRules = {
  kind: 8,
  plans: [{ id: 200801, weight: 30, days: 7, since: 1 }],
  /** Only the next pack isn't locked, after the player has chosen all of its things. */
  sells(player, id, ordered = player.world.now()) {
    const next = currentOf(player, id)
    return Object.fromEntries(
      chainOf(id).map((row) => {
        // Choices count from 1. A place without a valid choice gives undefined and is filtered
        // out, so `chosen` is shorter than `material` and the pack stays locked.
        const chosen = row.material
          .map((things, place) => things[chosenAt(player, id, placeKey(row.id, place), ordered) - 1])
          .filter((thing) => thing !== undefined)
        const isReady = row === next && chosen.length === row.material.length
        // Packs already bought aren't locked; `limit` covers them.
        const isLocked = !isReady && player.get(id, row.recharge_id) === 0
        return [
          row.recharge_id,
          { counts: [[id, row.recharge_id]], limit: 1, isLocked, props: [...row.props, ...chosen] },
        ]
      }),
    )
  },
  act(player, id, { key = 0, value = '' }) {
    const row = currentOf(player, id)
    const things = row?.material.find((_, place) => placeKey(row.id, place) === key)
    // An empty value becomes 0 and looks up index -1, so it's refused like a number past the end,
    // a key of another pack or a finished chain.
    if (!things?.[Number(value) - 1]) {
      player.refuse(Tip.unknownRequest)
    }
    choose(player, id, key, Number(value))
  },
}

export const exchangeShop: EventRules = {
  kind: 22,
  plans: [
    { id: 202201, weight: 25, days: 7, since: 1 },
    { id: LAUREL_SHOP, weight: 20, days: 7, since: 1 },
  ],
  day(player, id) {
    closeOwnedLooks(player, id, eventTable(id, 'Exchange')?.keys)
  },
  act(player, id, { key = 0, value = '' }) {
    // Only ids of the event's own rows get to `exchange`; without a table nothing matches, and the
    // request is refused.
    if (!eventTable(id, 'Exchange')?.values.some((row: { id: number }) => row.id === key)) {
      player.refuse(Tip.unknownRequest)
    }
    exchange(player, id, key, value)
  },
}
