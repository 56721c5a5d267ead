// Events with awards for each of their days, and more for players who have bought them.

import { awardOfColumn, COLUMNS, Kept, type OrderRow, orderKey } from '../../src/events/money/passes/Yunying60Model'
import { Yunying62Val } from '../../src/events/money/passes/Yunying62Model'
import { ClaimedKey, type TokenRow, ZhanlinVal } from '../../src/events/money/passes/ZhanlinModel'
import type { FundRow } from '../../src/events/sales/CashFundModel'
import { dayOfEvent } from '../eventRounds'
import { awardOf, type EventPlan, type EventRules, eventTable } from '../events'
import { type Player, type Reward, Tip } from '../Player'
import { BACK_PASS, FUND, LOOK_PASS, ORDER } from '../tables/events/money/passes'

/**
 * One day's award in the form that payDays needs, so that events with different tables can share
 * it.
 */
interface Paid {
  readonly day: number
  readonly award: readonly Reward[]
}

/** Awards for days; `key` holds the last claimed day. */
interface Track {
  readonly key: number
  readonly days: readonly Paid[]
}

/** Claims all open days; refuses if there are none. */
function payDays(player: Player, id: number, today: number, tracks: readonly Track[]): void {
  // Each track is compared with its own last claimed day. With 3 stored and today at 5, days 4 and
  // 5 are due; a track that was opened later still holds its lower value and catches up from
  // there.
  const due = tracks.map(({ key, days }) => ({
    key,
    days: days.filter(({ day }) => day > player.get(id, key) && day <= today),
  }))
  const paid = due.filter(({ days }) => days.length > 0)
  if (paid.length === 0) {
    player.refuse(Tip.notReached)
  }
  // Stores the highest paid day of each track. Tracks without due days must be left out before
  // this, as Math.max of an empty list is -Infinity.
  player.set(id, Object.fromEntries(paid.map(({ key, days }) => [key, Math.max(...days.map(({ day }) => day))])))
  awardOf(
    player,
    id,
    paid.flatMap(({ days }) => days.flatMap(({ award }) => award)),
  )
}

/**
 * A missing table gives an empty list, here and in rowsOf, so callers have nothing to loop over
 * and payDays refuses.
 */
const chargesOf = (id: number): readonly number[] => eventTable(id, 'Config')?.recharge_id ?? []
const rowsOf = <Row>(id: number, group: number): readonly Row[] => eventTable(id, 'SkinToken')?.get(group)?.values ?? []

const PASS_PLANS: readonly EventPlan[] = [
  { id: LOOK_PASS, days: 14, since: 2 },
  { id: BACK_PASS, days: 10, since: 1 },
]

/**
 * The id has to belong to one of PASS_PLANS, as the cast hides a failed search.
 */
const dayOfPass = (player: Player, id: number): number =>
  dayOfEvent(player, PASS_PLANS.find((one) => one.id === id) as EventPlan)

export const lookPass: EventRules = {
  kind: 28,
  plans: PASS_PLANS,
  // days of the pass also pass without a login
  catchUp: (player, id) => player.set(id, { [ZhanlinVal.Keys.day]: dayOfPass(player, id) }),
  sells: (_, id) => Object.fromEntries(chargesOf(id).map((charge) => [charge, { counts: [[id, charge] as const] }])),
  // Only the position of a charge matters: tiers are numbered from 1.
  unclaimed: (_, id) => chargesOf(id).map((_charge, at) => ({ key: at + 1 })),
  act(player, id, { key: tier = 0 }) {
    const rows = rowsOf<TokenRow>(id, tier)
    // Turns the tier back into an index, so tier 1 reads the first charge. Its count in the module
    // shows whether the tier was bought.
    const isBought = player.get(id, chargesOf(id)[tier - 1] ?? 0) > 0
    // Both tracks use the same rows but separate keys. A player who has claimed free days up to 5
    // and then buys the tier still gets the paid awards of days 1 to 5.
    payDays(player, id, dayOfPass(player, id), [
      { key: ClaimedKey.free + tier, days: rows.map(({ cid: day, award }) => ({ day, award })) },
      ...(isBought
        ? [{ key: ClaimedKey.paid + tier, days: rows.map(({ cid: day, award_g: award }) => ({ day, award })) }]
        : []),
    ])
  },
}

const ORDER_PLAN: EventPlan = { id: ORDER, weight: 50, days: 10, since: 2 }

export const skinOrder: EventRules = {
  kind: 60,
  plans: [ORDER_PLAN],
  sells(_, id) {
    const groups: readonly (readonly number[])[] = eventTable(id, 'Config').recharge_id
    // Column 0 is free and has no charge, so the charges begin at column 1: the second charge of
    // the first group is counted under orderKey(1, 2, Kept.isBought).
    const counted = groups.flatMap((charges, at) =>
      charges.map((charge, column) => [charge, orderKey(at + 1, column + 1, Kept.isBought)] as const),
    )
    return Object.fromEntries(counted.map(([charge, key]) => [charge, { counts: [[id, key] as const] }]))
  },
  unclaimed(_, id) {
    const groups: readonly unknown[] = eventTable(id, 'Config').recharge_id
    return groups.map((_group, at) => ({ key: at + 1 }))
  },
  act(player, id, { key: group = 0 }) {
    const rows = rowsOf<OrderRow>(id, group)
    // Column 0 is open to everyone; any other column needs the purchase that sells counts under
    // the same key.
    const open = COLUMNS.filter((column) => column === 0 || player.get(id, orderKey(group, column, Kept.isBought)) > 0)
    const tracks = open.map((column) => ({
      key: orderKey(group, column, Kept.claimed),
      days: rows.map((row) => ({ day: row.cid, award: awardOfColumn(row, column) })),
    }))
    payDays(player, id, dayOfEvent(player, ORDER_PLAN), tracks)
  },
}

const FUND_PLAN: EventPlan = { id: FUND, weight: 40, days: 7, since: 1 }

export const boughtFund: EventRules = {
  kind: 62,
  plans: [FUND_PLAN],
  sells(_, id) {
    const charge: number = eventTable(id, 'Config').recharge_id
    return { [charge]: { counts: [[id, charge]] } }
  },
  // One empty request is enough, because act takes no key and pays all due days at once.
  unclaimed: () => [{}],
  act(player, id) {
    // Without this check the fund would pay out unbought, since payDays looks only at days.
    if (!player.get(id, eventTable(id, 'Config').recharge_id)) {
      player.refuse(Tip.notOpen)
    }
    const rows: readonly FundRow[] = eventTable(id, 'Fund').values
    const days = rows.map(({ id: day, award }) => ({ day, award }))
    payDays(player, id, dayOfEvent(player, FUND_PLAN), [{ key: Yunying62Val.Keys.schedule, days }])
  },
}
