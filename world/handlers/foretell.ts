import { Ask } from '../../proto'
import { Foretold } from '../../src/app/items/behind'
import { CHIP } from '../../src/app/items/things'
import { WEEK_DAYS } from '../../src/app/spans'
import { godOfSeason } from '../../src/dungeons/gods/rules'
import { TwinKeys } from '../../src/events/hunt/kinds'
import type { ForetellRow } from '../../src/home/tables'
import { untilMet, untilTurn } from '../calendar'
import { cfg } from '../config'
import { sell } from '../ledger'
import { ModuleId } from '../modules'
import { isOpen, stageOf } from '../openings'
import { type Player, type Reward, Tip } from '../Player'
import { part } from '../part'
import { lateCompanions } from '../tables/companions/road'
import { seasonGods } from '../tables/dungeons/gods'
import { type Coming, coming } from '../tables/home/coming'
import { plannedDay } from '../tables/plan'
import { LAST_REALM_STAGE } from '../tables/role/realms'
import { inTurn } from '../views'
import { SEASON, seasonAt } from './server'

declare module '../Player' {
  interface State {
    /** the player's pace: days of the plan for each day of play, measured over `measured` days up to `day` */
    pace?: { readonly day: number; readonly stands: number; readonly pace: number; readonly measured: number }
    /** the ids of feasts and gods that have come since the player can meet them: their gifts wait for him */
    come?: readonly number[]
  }
}

const FORETELL = ModuleId.ForetellModel
/** the days over which the pace is measured */
const LONGEST = 4 * WEEK_DAYS
const SLOWEST = 0.1
/** later things have no date yet */
const MOST_DAYS = 200
/** the estimate of a day may be wrong by so much */
const DOUBT = { days: 3, share: 0.25 } as const

const rows = () => cfg.get('Systemopen').get('Foretell')

// ---------------------------------------------------------------- dates of coming things

/** The day of the plan for the stage that the player has reached. */
const standsAt = (player: Player): number => plannedDay('stage', Math.max(1, stageOf(player) - 1))

/**
 * Measures the player's pace over the last weeks, beginning with a week at the pace of the plan: players often stand before a
 * stage for some days. Pauses of more than a week don't count.
 */
function measurePace(player: Player): number {
  const { pace: known } = player.state
  const [today, stands] = [player.world.today(), standsAt(player)]
  const days = known ? today - known.day : 0
  if (!known || days < 0 || days > WEEK_DAYS) {
    player.state.pace = { day: today, stands, pace: known?.pace ?? 1, measured: known?.measured ?? WEEK_DAYS }
  } else if (days > 0) {
    const measured = Math.min(LONGEST, known.measured + days)
    const pace = known.pace + (stands - known.stands - days * known.pace) / measured
    player.state.pace = { day: today, stands, pace, measured }
  }
  return player.state.pace?.pace ?? 1
}

/** Days until the season of a god. */
function untilGod({ world }: Player, god: number): number {
  const { season, first } = seasonAt(world)
  const seasons = seasonGods.findIndex((_, ahead) => godOfSeason(season + ahead, seasonGods.length) === god)
  return Math.max(0, first + SEASON * seasons - world.today())
}

/** Days of the plan between the player and the condition of a thing. */
function planDaysTo(player: Player, { stage, realm, day }: Coming): number {
  if (realm !== undefined) {
    return day - plannedDay('realm', Math.max(1, player.state.hero.refining_break_level ?? 0) / LAST_REALM_STAGE)
  }
  return stage === undefined ? 0 : plannedDay('stage', stage) - standsAt(player)
}

/** Days until the player reaches the condition of a thing. */
const daysAhead = (player: Player, one: Coming, pace: number): number =>
  isOpen(player, one.system) ? 0 : Math.max(1, Math.ceil(planDaysTo(player, one) / Math.max(SLOWEST, pace)))

/**
 * Days until a thing comes for a player who reaches its condition after `ahead` days. A date that he was told, in `told` days,
 * stays while his progress still fits it.
 */
function daysTo(player: Player, one: Coming, ahead: number, told?: number): number {
  if (one.isUndated || ahead > MOST_DAYS) {
    return 0
  }
  const doubt = DOUBT.days + DOUBT.share * ahead
  if (one.event) {
    const age = player.world.age()
    return ahead === 0 ? untilTurn(one.event, age) : untilMet(one.event, age, { days: ahead, doubt }, told)
  }
  const days = one.god ? Math.max(ahead, untilGod(player, one.god)) : ahead
  const isKept = told !== undefined && told > 0 && ahead > 0 && Math.abs(days - told) <= doubt
  return isKept ? told : days
}

/** Sends the dates that have changed. A feast or a god that has come once has no date any more. */
function tellDays(player: Player): void {
  const { come = [], pace: known } = player.state
  const since = known ? player.world.today() - known.day : 0
  const pace = measurePace(player)
  const dates = coming.map((one) => {
    const [key, ahead] = [Foretold.days + one.id, daysAhead(player, one, pace)]
    const before = player.get(FORETELL, key)
    const hasCome = come.includes(one.id) || (ahead === 0 && before > 0 && before <= since)
    const days = hasCome ? 0 : daysTo(player, one, ahead, before > 0 ? before - since : undefined)
    return { one, key, before, days, isReached: ahead === 0 }
  })
  player.state.come = dates
    .filter(({ one, days, isReached }) => (one.event || one.god) && days === 0 && isReached)
    .map(({ one }) => one.id)
  const changed = dates.filter(({ before, days }) => days !== before)
  if (changed.length > 0) {
    player.set(FORETELL, Object.fromEntries(changed.map(({ key, days }) => [key, days])))
  }
}

const isThere = (player: Player, { id, system, in_turns }: ForetellRow): boolean =>
  isOpen(player, system) && !(in_turns && player.get(FORETELL, Foretold.days + id) > 0)

/** An award for each function that opens, once. */
export const foretell = part({
  name: 'foretell',
  day: tellDays,
  requests: {
    [Ask.claimForetell](player, { id }) {
      const row = rows().get(id) ?? player.refuse(Tip.unknownRequest)
      if (!isThere(player, row)) {
        player.refuse(Tip.notOpen)
      }
      sell(player, { counts: [[FORETELL, id]], limit: 1 })
      player.award(0, (row.currency ?? []).slice(0, 1) as Reward[])
    },
  },
})

// ---------------------------------------------------------------- players of older versions

/** the stage after which the first event pages opened in older versions */
const PAGES_FROM = 158
/** the hunts whose players wish for a companion */
const HUNTS = [ModuleId.Xunbao2Model, ModuleId.XunxianModel]

/** Keeps events and companions open for players who had them in an older version, in which they had no dates. */
export const keptThings = part({
  name: 'keptThings',
  begin(player) {
    const stage = stageOf(player)
    const own = new Set(Object.values(player.state.companions).flatMap((all) => Object.keys(all).map(Number)))
    const icons = cfg.get('Systemopen').get('Icon')
    const openedAt = ({ event = 0, rule }: Coming) => (rule ? inTurn(icons.get(event)?.sort ?? 0) : PAGES_FROM)
    const events = coming.filter((one) => one.event && stage > openedAt(one))
    const wishes = HUNTS.map((module) => player.get(module, TwinKeys.can_wish_code))
    const companions = lateCompanions.filter(
      ({ id }) => player.count(id + CHIP) > 0 || own.has(id) || wishes.includes(id + CHIP),
    )
    const ids = [
      ...events.flatMap(({ event = 0, system }) => [event, Number.parseInt(String(system), 10)]),
      ...companions.flatMap(({ id }) => [id, id + CHIP]),
    ]
    if (ids.length > 0) {
      player.set(FORETELL, Object.fromEntries(ids.map((id) => [Foretold.kept + id, 1])))
    }
    if (player.state.day === player.world.today()) {
      // this day has begun in the older version
      tellDays(player)
    }
  },
})
