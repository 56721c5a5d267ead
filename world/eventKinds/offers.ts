// Events for money: awards for recharging, and packs.

import { RecordedClaim } from '../../src/app/claims'
import { CENTS } from '../../src/app/items/things'
import type { PrizeRow } from '../../src/events/draws/tables'
import { DRAW, type GiftPackRow } from '../../src/events/money/gifts/XueZhaoGiftModel'
import type { CycleMallRow } from '../../src/events/money/offers/YunYing31Model'
import { type TopUpRow, TotalTopUpVal } from '../../src/events/money/topUps/TotalTopUpModel'
import { answerDraw, drawPrizes, rewardOf } from '../draws'
import { contentCycle, phaseOf, roundOf } from '../eventRounds'
import { awardOf, type EventPlan, type EventRules, eventTable } from '../events'
import type { Goods } from '../handlers/charges'
import { type Player, Tip } from '../Player'
import { CYCLE, CYCLE_COUNT, GIFTS, NEW_SKIN, NOTICE, TITLE, TOP_UPS } from '../tables/events/money/offers'

const { total } = TotalTopUpVal.Keys
/**
 * The plan has a name because act needs it again to find the phase that picks the award column.
 */
const TOP_UP_PLAN: EventPlan = { id: TOP_UPS, weight: 60, days: 7, since: 1 }

export const totalTopUps: EventRules = {
  kind: 2,
  plans: [TOP_UP_PLAN],
  // The total is kept in yuan times CENTS, so act has to scale row.total in the same way. If CENTS
  // is 100, a charge of 6 yuan adds 600, which reaches a row with a total of 6.
  charged: (player, id, yuan) => player.set(id, { [total]: player.get(id, total) + yuan * CENTS }),
  unclaimed: (_, id) => eventTable(id, 'Tota').values.map(({ id: key }: TopUpRow) => ({ key })),
  act(player, id, { key: tier = 0 }) {
    const rows: readonly TopUpRow[] = eventTable(id, 'Tota').values
    const row = rows.find((one) => one.id === tier) ?? player.refuse(Tip.unknownRequest)
    // The claim mark lies under the tier's own id in the same module as the total, so a tier id
    // must never equal the key of the total.
    if (player.get(id, tier) === RecordedClaim.claimed) {
      player.refuse(Tip.alreadyTaken)
    }
    if (player.get(id, total) < row.total * CENTS) {
      player.refuse(Tip.notReached)
    }
    // The mark is stored before the award is given, so a repeated request meets the check above.
    player.set(id, { [tier]: RecordedClaim.claimed })
    // The phase selects the column: phase 2 reads reward2. A row without that column gives an
    // empty list.
    awardOf(
      player,
      id,
      row[`reward${phaseOf(player.world, player.state.nid, TOP_UP_PLAN, player.state.events?.[id]?.cycle)}`] ?? [],
    )
  },
}

/** Counts a charge in the event's module, where the client reads it. */
const counted = (id: number, charge: number): { readonly [chargeId: number]: Goods } => ({
  [charge]: { counts: [[id, charge]] },
})

export const titleSale: EventRules = {
  kind: 13,
  plans: [{ id: TITLE, weight: 30, days: 7, since: 1 }],
  sells: (_, id) => counted(id, eventTable(id, 'TitleBuy').recharge_id),
}

export const newSkin: EventRules = {
  kind: 36,
  plans: [{ id: NEW_SKIN, days: 10, since: 1 }],
  sells: (_, id) => counted(id, eventTable(id, 'Config').recharge_id),
}

export const notice: EventRules = {
  kind: 6,
  plans: [{ id: NOTICE, weight: 5, days: 7, since: 1 }],
  announces: (id) => Number(eventTable(id, 'Config').skip),
}

// ---------------------------------------------------------------- packs of a cycle

const CYCLE_PLAN: EventPlan = { id: CYCLE, weight: 20, days: 5, since: 1, cycles: CYCLE_COUNT }

/**
 * The packs of each cycle have their own group of rows, and the running round decides which group
 * can be bought.
 */
export const cyclePacks: EventRules = {
  kind: 31,
  plans: [CYCLE_PLAN],
  /** Lists the packs of all cycles, so that their counts are removed at the end. Packs of other cycles are sold out. */
  sells(player, id) {
    const { cycle } = roundOf(player.world, player.state.nid, CYCLE_PLAN)
    const now = contentCycle(CYCLE_PLAN, cycle)
    // Groups are numbered from 1 while the index begins at 0: a CYCLE_COUNT of 3 reads groups 1, 2
    // and 3.
    const rows = Array.from(
      { length: CYCLE_COUNT },
      (_, at): readonly CycleMallRow[] => eventTable(id, 'LimitedMall').get(at + 1).values,
    ).flat()
    // In these rows id is the cycle and cid the charge. With now at 2, rows of cycles 1 and 3 get
    // a limit of 0, and rows of cycle 2 get no limit here.
    return Object.fromEntries(
      rows.map(({ id: own, cid }) => [cid, { counts: [[id, cid] as const], ...(own !== now && { limit: 0 }) }]),
    )
  },
}

// ---------------------------------------------------------------- packs with a draw each

const packsOf = (id: number): readonly GiftPackRow[] => eventTable(id, 'TergigaPack').values

/** Opens a chest that the player has bought. */
function openChest(player: Player, id: number, prize: number): void {
  // The prize number comes from the request. Only a number that a pack lists is read as a count of
  // chests; otherwise another value of the module could pass for one.
  const left = packsOf(id).some((row) => row.prize === prize) ? player.get(id, prize) : 0
  if (left <= 0) {
    player.refuse(Tip.notReached)
  }
  const rows: readonly PrizeRow[] = eventTable(id, 'Prize').get(prize).values
  const won = drawPrizes(player.world, rows, 1)
  // Takes off one of the chests that purchases counted under the same key. The check above ensures
  // that left is at least 1, so the count can't fall below 0.
  player.set(id, { [prize]: left - 1 })
  player.award(id, won.map(rewardOf))
  answerDraw(
    player,
    id,
    won.map(({ cid = 0 }) => cid),
  )
}

export const giftDraws: EventRules = {
  kind: 5,
  plans: [{ id: GIFTS, weight: 35, days: 7, since: 1 }],
  sells(_, id) {
    // A pack is counted under its prize number and not under its charge, since openChest looks for
    // the chests there.
    const drawn = packsOf(id).map(({ id: charge, prize }): [number, Goods] => [charge, { counts: [[id, prize]] }])
    return { ...counted(id, eventTable(id, 'Config').recharge), ...Object.fromEntries(drawn) }
  },
  // Gives one request for each chest that is still closed: a count of 2 for prize 7 yields two
  // draws with key 7.
  unclaimed: (player, id) =>
    packsOf(id).flatMap(({ prize }) =>
      Array.from({ length: player.get(id, prize) }, () => ({ action: DRAW, key: prize })),
    ),
  act(player, id, { action, key = 0 }) {
    if (action !== DRAW) {
      player.refuse(Tip.unknownRequest)
    }
    openChest(player, id, key)
  },
}
