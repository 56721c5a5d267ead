// The snowball fight: two camps on neighbouring servers, and a new fight every day.

import { roleID2SID } from '../../src/app/items/players'
import { DAY } from '../../src/app/spans'
import { COUNTING } from '../../src/events/themed/snowballs/rules'
import { CAMPS, Outcome, type SnowConfig } from '../../src/events/themed/snowballs/SnowBallModel'
import type { Commons } from '../Commons'
import { midnightOf } from '../days'
import { tokensOfDay } from '../draws'
import { isRunning, roundOf } from '../eventRounds'
import { type EventPlan, type EventRules, eventTable } from '../events'
import { sendPrize } from '../handlers/mails'
import { luck } from '../luck'
import { hostOf } from '../neighbours'
import { type Player, Tip, wholeCount } from '../Player'
import { hosts } from '../races'
import { SNOW_IS_COUNTED, SNOWBALL, SNOWBALLS, SNOWBALLS_A_DAY } from '../tables/events/snowballs'
import type { World } from '../World'

declare module '../Commons' {
  interface Commons {
    /** the fight of a day, with the snowballs of each player; the first of the neighbouring servers keeps it */
    snowballs: { day: number; isPaid: boolean; handedIn: { [role: number]: number } }
  }
}

const PLAN: EventPlan = { id: SNOWBALLS, weight: 45, days: 7, since: 2 }
/** snowballs that the cast of a camp hands in on an average day */
const OTHERS = 1400

const config = (): SnowConfig => eventTable(PLAN.id, 'Config')
/** players of odd servers belong to the first camp */
const campOf = (role: number): number => (roleID2SID(role) % 2 === 1 ? 0 : 1)
const closingOf = (day: number): number => midnightOf(day) + DAY - COUNTING

type Fight = Commons['snowballs']

/** Returns the fight of today, after the last one was paid. */
function fightOf(world: World, nid: number): Fight {
  const host = hostOf(world, nid)
  const fight = world.common('snowballs', host)
  if (fight.day !== world.today()) {
    pay(world, host, fight)
    Object.assign(fight, { day: world.today(), isPaid: false, handedIn: {} })
  }
  return fight
}

/** The totals of both camps. The cast hands in snowballs evenly until the end of the fight. */
function totalsOf(world: World, nid: number, { day, handedIn }: Fight): readonly number[] {
  const begun = midnightOf(day)
  const share = Math.min(1, Math.max(0, (world.now() - begun) / (closingOf(day) - begun)))
  return CAMPS.map((_, camp) => {
    const own = Object.entries(handedIn).filter(([role]) => campOf(Number(role)) === camp)
    const others = Math.floor(OTHERS * share * (0.7 + 0.6 * luck(hostOf(world, nid), day, camp)))
    return own.reduce((sum, [, count]) => sum + count, others)
  })
}

function outcomeOf(totals: readonly number[], camp: number): number {
  const lead = (totals[camp] ?? 0) - (totals[1 - camp] ?? 0)
  return lead > 0 ? Outcome.victory : lead < 0 ? Outcome.defeat : Outcome.draw
}

/** Pays the fight once, as of its end, also if the world wasn't running then. */
function pay(world: World, nid: number, fight: Fight): void {
  if (!fight.isPaid) {
    fight.isPaid = true
    world.clock.makeUp(closingOf(fight.day), () => payCamps(world, nid, fight))
  }
}

/** Sends the prizes to all players who have handed in snowballs. */
function payCamps(world: World, nid: number, fight: Fight): void {
  const totals = totalsOf(world, nid, fight)
  for (const role of Object.keys(fight.handedIn).map(Number)) {
    const player = world.players.get(role)
    if (player) {
      sendPrize(player, 'snowballs', config().activity_reward[outcomeOf(totals, campOf(role))] ?? [])
    }
  }
}

function valuesOf(world: World, nid: number): { [key: number]: number } {
  const totals = totalsOf(world, nid, fightOf(world, nid))
  return Object.fromEntries(CAMPS.map((key, camp) => [key, totals[camp] ?? 0]))
}

const runs = (world: World, nid: number): boolean => isRunning(world, roundOf(world, nid, PLAN))

/** Ends fights at their time, and sends the totals to online players. */
export function goOnWithSnow(world: World): void {
  for (const nid of hosts(world)) {
    const fight = fightOf(world, nid)
    if (world.now() >= closingOf(fight.day)) {
      pay(world, nid, fight)
    }
  }
  for (const player of world.players.values()) {
    if (player.isOnline && runs(world, player.state.nid)) {
      player.set(PLAN.id, valuesOf(world, player.state.nid))
    }
  }
}

function handIn(player: Player, count: number): void {
  const { world, state } = player
  const fight = fightOf(world, state.nid)
  if (world.now() >= closingOf(fight.day)) {
    player.refuse(SNOW_IS_COUNTED)
  }
  if (count > config().submit_max) {
    player.refuse(Tip.unknownRequest)
  }
  player.pay([[SNOWBALL, count]])
  fight.handedIn[state.role_id] = (fight.handedIn[state.role_id] ?? 0) + count
  player.set(PLAN.id, valuesOf(world, state.nid))
}

export const snowballs: EventRules = {
  kind: 7,
  plans: [PLAN],
  day: tokensOfDay(SNOWBALL, SNOWBALLS_A_DAY),
  catchUp(player, id) {
    const { world, state } = player
    state.modules[id] = { ...state.modules[id], ...valuesOf(world, state.nid) }
  },
  act: (player, _, { value = '' }) => handIn(player, wholeCount(player, value)),
}
