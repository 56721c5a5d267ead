import { Ask } from '../../proto'
import { Foretold } from '../../src/app/items/behind'
import { CHIP } from '../../src/app/items/things'
import { godOfSeason } from '../../src/dungeons/gods/rules'
import { TwinVal } from '../../src/events/hunt/kinds'
import type { ForetellRow } from '../../src/home/tables'
import { untilTurn } from '../calendar'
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
const WEEK = 7
const SLOWEST = 0.1
/** later things have no date yet */
const MOST_DAYS = 200

const rows = () => cfg.get('Systemopen').get('Foretell')

// ---------------------------------------------------------------- dates of coming things

/** The day of the plan for the stage that the player has reached. */
const standsAt = (player: Player): number => plannedDay('stage', Math.max(1, stageOf(player) - 1))

/** Measures the player's pace over the last week. Pauses of more than a week don't count. */
function measurePace(player: Player): number {
  const { pace: known } = player.state
  const [today, stands] = [player.world.today(), standsAt(player)]
  const days = known ? today - known.day : 0
  if (known && days === 0) {
    return known.pace
  }
  const isPause = days <= 0 || days > WEEK
  const measured = Math.min(WEEK, (known?.measured ?? 0) + (isPause ? 0 : days))
  const latest = known && !isPause ? (stands - known.stands) / days : 0
  const pace = known ? known.pace + (isPause ? 0 : (days / measured) * (latest - known.pace)) : 1
  player.state.pace = { day: today, stands, pace, measured }
  return pace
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

function daysTo(player: Player, one: Coming, pace: number): number {
  const ahead = isOpen(player, one.system)
    ? 0
    : Math.max(1, Math.ceil(planDaysTo(player, one) / Math.max(SLOWEST, pace)))
  if (one.isUndated || ahead > MOST_DAYS) {
    return 0
  }
  if (one.god) {
    return Math.max(ahead, untilGod(player, one.god))
  }
  return ahead + (one.event ? untilTurn(one.event, player.world.age() + ahead) : 0)
}

/** Whether the date of which the player was told has passed, `since` days after he was told of it. */
const hasPassed = (player: Player, { id, system }: Coming, since: number): boolean => {
  const told = player.get(FORETELL, Foretold.days + id)
  return told > 0 && told <= since && isOpen(player, system)
}

/** Sends the dates that have changed. A feast or a god that has come once has no date any more. */
function tellDays(player: Player): void {
  const { come = [], pace: known } = player.state
  const since = known ? player.world.today() - known.day : 0
  const pace = measurePace(player)
  const days = coming.map((one) => {
    const isOver = come.includes(one.id) || hasPassed(player, one, since)
    return [Foretold.days + one.id, isOver ? 0 : daysTo(player, one, pace)] as const
  })
  player.state.come = coming
    .filter(({ system, event, god }, at) => (event || god) && days[at]?.[1] === 0 && isOpen(player, system))
    .map(({ id }) => id)
  const changed = days.filter(([key, value]) => player.get(FORETELL, key) !== value)
  if (changed.length > 0) {
    player.set(FORETELL, Object.fromEntries(changed))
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
    const wishes = HUNTS.map((module) => player.get(module, TwinVal.can_wish_code))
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
