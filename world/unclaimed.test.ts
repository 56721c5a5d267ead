/*
 * Checks that what a player has paid for in an event reaches him once, whether he claims it or
 * stays away. Both runs of the last test start from the same purchases: one claims each event
 * shortly before it ends, the other waits until the events are over and reads the mails. Awards
 * are gathered by event name and sorted, so that the two results can be compared directly.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../proto'
import { DAY, HOUR } from '../src/app/spans'
import { Yunying54Val } from '../src/life/fishing/Yunying54Model'
import { cfg } from './config'
import { plans, rulesOf } from './eventKinds'
import { roundOf } from './eventRounds'
import type { EventPlan } from './events'
import type { Reward } from './Player'
import { together } from './rewards'
import { tokenOf } from './tables/events/draws/pools'
import { PASS_TOKEN } from './tables/events/orderPass'
import { PASS } from './tables/fishing'
import { MAILS } from './tables/social/mails'
import { type Visitor, visit } from './testing'

const HUB = 100_000
/** kinds that pay for days on which the player logged in: a player who has left is owed nothing for later days */
const BY_VISITS: readonly (number | undefined)[] = [3, 19, 21]
/** kinds that sell at once and take other requests, such as the choice of a pack's contents */
const PAY_AT_ONCE = [8]
/**
 * The order matters: the last test matches earlier claims to mails by their position in this list.
 */
const payLater = plans.filter(({ id }) => rulesOf(id)?.unclaimed && (rulesOf(id)?.sells || rulesOf(id)?.charged))

type Things = { [event: string]: readonly Reward[] }

/**
 * The whole part of id / HUB picks the sub-table: an id of 1200034 is looked up in 12.
 */
const kindOf = (id: number) =>
  cfg
    .get('ActivityTotal')
    .get('Activity')
    .get(Math.floor(id / HUB))
const nameOf = (id: number): string => kindOf(id)?.get(id)?.name1 ?? ''

/** Buys everything that is for sale on this day, and has the points that passes need. */
function shopper(): Visitor {
  const visitor = visit({ gm: true, hasAllEvents: true })
  const { player } = visitor
  player.give([[PASS_TOKEN, 500]])
  player.set(PASS, { [Yunying54Val.Keys.lv]: 500 })
  for (const { id } of payLater) {
    for (const charge of Object.keys(rulesOf(id)?.sells?.(player, id) ?? {})) {
      visitor.ask(Ask.gmCharge, { id: Number(charge) })
    }
  }
  return visitor
}

/**
 * The list of open claims is taken once, before the first request is sent. The code that the rules
 * name as points is left out of the result.
 */
function claim(visitor: Visitor, { id }: EventPlan): Reward[] {
  const { unclaimed, points } = rulesOf(id) ?? {}
  return (unclaimed?.(visitor.player, id) ?? [])
    .flatMap((action) => visitor.ask(Ask.eventAction, { ...action, id }))
    .flatMap((told) => (told.id === Tell.award ? told.body.data : []))
    .map(({ key, value }): Reward => [key, Number(value)])
    .filter(([code]) => code !== points)
}

/**
 * Sorted by code, since toEqual would fail on the same awards paid in another order.
 */
const sorted = (things: readonly Reward[]): readonly Reward[] => together(things).sort(([a], [b]) => a - b)

/** The awards of a player who comes back for each event in its last hour. */
function claimedInTime(): Things {
  const visitor = shopper()
  const { world, state } = visitor.player
  // The times are worked out before the clock moves. 0 is never later than now, so events paid by
  // visits are claimed without waiting, before further logins could add to them.
  const ending = payLater.map((plan) => {
    const isByVisits = BY_VISITS.includes(rulesOf(plan.id)?.kind)
    return { plan, at: isByVisits ? 0 : roundOf(world, state.nid, plan).end - HOUR }
  })
  const claimed: Things = {}
  // Earliest first, as waiting only moves the clock forward: for ends 3 and 7 days away the waits
  // are 3 days less an hour, then 4 days.
  for (const { plan, at } of ending.sort((a, b) => a.at - b.at)) {
    if (at > world.now()) {
      visitor.close()
      visitor.wait(at - world.now())
      visitor.reconnect()
    }
    claimed[nameOf(plan.id)] = sorted(claim(visitor, plan))
  }
  return claimed
}

function mailed({ player }: Visitor, { id }: EventPlan): Reward[] {
  const letters = player.state.mailbox?.mails.filter(({ code }) => code === MAILS.due) ?? []
  // The title has to match exactly; with another wording the event would seem to have paid
  // nothing.
  const own = letters.filter(({ title_placeholder: [title] = [] }) => title === `「${nameOf(id)}」未领奖励`)
  return own.flatMap(({ attachments = [] }) =>
    attachments.map(({ key = 0, value = 0 }): Reward => [key, Number(value)]),
  )
}

test('each kind of events that sells things to be claimed later says which claims are left', () => {
  const selling = plans.flatMap(({ id }) => rulesOf(id) ?? []).filter((one) => one.sells && one.act)
  const silent = selling.filter((one) => !one.unclaimed && !one.ofDay)
  expect(silent.map(({ kind }) => kind)).toEqual(PAY_AT_ONCE)
})

test('each claim pays once', () => {
  const visitor = shopper()
  const { player } = visitor
  const claiming = plans.filter(({ id }) => rulesOf(id)?.unclaimed)
  // draws reach targets
  for (const { id } of claiming.filter((plan) => rulesOf(plan.id)?.wins)) {
    const token = tokenOf(rulesOf(id)?.kind ?? 0)
    player.give([[token, 200]])
    visitor.ask(Ask.eventAction, { id, action: 3, key: 1 })
    visitor.ask(Ask.eventAction, { id, action: 1, key: 100 })
  }
  const first = claiming.map((plan) => claim(visitor, plan))
  // Without this check the test would also succeed if no claim paid at all.
  expect(first.filter((things) => things.length > 0).length).toBeGreaterThan(15)
  const again = claiming.map((plan) => [nameOf(plan.id), claim(visitor, plan)] as const)
  expect(again.filter(([, things]) => things.length > 0)).toEqual([])
})

test('a player who is away when an event ends gets all that he has paid for', () => {
  const promised = claimedInTime()
  expect(Object.entries(promised).filter(([, things]) => things.length === 0)).toEqual([])
  for (const claimsFirst of [false, true]) {
    const visitor = shopper()
    // What is claimed now must be missing from the mails: of 10 promised, 4 claimed here leave 6
    // to be mailed.
    const before = payLater.map((plan) => (claimsFirst ? claim(visitor, plan) : []))
    visitor.close()
    visitor.wait(15 * DAY)
    visitor.reconnect()
    const got = payLater.map((plan, at) => [nameOf(plan.id), sorted([...(before[at] ?? []), ...mailed(visitor, plan)])])
    expect(Object.fromEntries(got)).toEqual(promised)
  }
})
