// Packs with gifts that depend on the number of buyers on the server.
import { DAY } from '../../src/app/spans'
import {
  CLAIM,
  GroupPlace,
  type GroupRow,
  thresholdsOf,
} from '../../src/events/themed/groupBuying/SuperValGroupBuyingModel'
import { dayOfEvent, isRunning, roundOf } from '../eventRounds'
import { awardOf, type EventPlan, type EventRules, eventTable } from '../events'
import { luck } from '../luck'
import { type Player, Tip } from '../Player'
import { GROUP_BUYING } from '../tables/events/groupBuying'
import type { World } from '../World'

declare module '../Commons' {
  interface Commons {
    /** the round, and the purchases of players by pack */
    groupBuying: { cycle: number; bought: { [group: number]: number } }
  }
}

const PLAN: EventPlan = { id: GROUP_BUYING, weight: 30, days: 7, since: 2 }
/** purchases of the cast for each pack and day */
const OTHERS = 55

const rows = (): readonly GroupRow[] => eventTable(PLAN.id, 'Group')?.values ?? []

function boughtBy(world: World, nid: number): { [group: number]: number } {
  const own = world.common('groupBuying', nid)
  const { cycle } = roundOf(world, nid, PLAN)
  if (own.cycle !== cycle) {
    Object.assign(own, { cycle, bought: {} })
  }
  return own.bought
}

/**
 * The number of purchases of a pack. The cast buys it from its first day to the end of the round. For a round that is over
 * only the player's own purchases are known besides.
 */
function countOf(player: Player, group: number): number {
  const { world, state } = player
  const { start, end, cycle } = roundOf(world, state.nid, PLAN)
  const { cycle: own = cycle } = state.events?.[PLAN.id] ?? {}
  const isPast = own !== cycle
  const passed = isPast ? PLAN.days : (Math.min(world.now(), end) - start) / DAY
  const days = Math.max(0, passed - (group - 1))
  const others = Math.floor(OTHERS * days * (0.7 + 0.6 * luck(state.nid, group, own)))
  return others + (isPast ? player.get(PLAN.id, group) : (boughtBy(world, state.nid)[group] ?? 0))
}

/** All values of the event, which the client needs in each message. */
function valuesOf(player: Player): { [key: number]: number } {
  return Object.fromEntries(
    rows().flatMap(({ id }) => [
      [id, player.get(PLAN.id, id)],
      [GroupPlace.all + id, countOf(player, id)],
      [GroupPlace.claimed + id, player.get(PLAN.id, GroupPlace.claimed + id)],
    ]),
  )
}

function keep(player: Player, changed: { readonly [key: number]: number } = {}): void {
  const values = { ...valuesOf(player), ...changed }
  player.state.modules[PLAN.id] = values
  player.pushModule(PLAN.id, values, 1)
}

/** Sends the counts to online players. */
export function tellGroupBuying(world: World): void {
  for (const player of world.clock.isLongPast ? [] : world.players.values()) {
    if (player.isOnline && isRunning(world, roundOf(world, player.state.nid, PLAN))) {
      keep(player)
    }
  }
}

function buy(player: Player, group: number): void {
  const bought = boughtBy(player.world, player.state.nid)
  bought[group] = (bought[group] ?? 0) + 1
  keep(player, { [group]: player.get(PLAN.id, group) + 1 })
}

export const groupBuying: EventRules = {
  kind: 51,
  plans: [PLAN],
  catchUp(player, id) {
    player.state.modules[id] = valuesOf(player)
  },
  sells(player) {
    const today = dayOfEvent(player, PLAN)
    return Object.fromEntries(
      rows().map(({ id, recharge }) => [recharge, { isLocked: id > today, deliver: () => buy(player, id) }]),
    )
  },
  unclaimed: () => rows().map(({ id: key }) => ({ action: CLAIM, key })),
  /** Claims all gifts of a pack that the number of buyers has reached. */
  act(player, id, { action, key = 0 }) {
    const row = (action === CLAIM && rows().find((one) => one.id === key)) || player.refuse(Tip.unknownRequest)
    const claimed = player.get(id, GroupPlace.claimed + key)
    const count = player.get(id, key) > 0 ? countOf(player, key) : 0
    const due = thresholdsOf(row).filter((threshold) => threshold > claimed && threshold <= count)
    const last = due.at(-1) ?? player.refuse(Tip.notReached)
    keep(player, { [GroupPlace.claimed + key]: last })
    awardOf(
      player,
      id,
      due.flatMap((threshold) => row.goal?.[threshold] ?? []),
    )
  },
}
