import { Ask } from '../../proto'
import { ALL_EVENTS } from '../../src/app/homeEntries'
import { Foretold } from '../../src/app/items/behind'
import { CHIP } from '../../src/app/items/things'
import { godOfSeason } from '../../src/dungeons/gods/rules'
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
import { SEASON, seasonAt } from './server'

declare module '../Player' {
  interface State {
    /** how fast the player gets on: days of the plan that a day of his is worth, measured on so many until that day */
    pace?: { readonly day: number; readonly stands: number; readonly pace: number; readonly measured: number }
  }
}

const FORETELL = ModuleId.ForetellModel
const WEEK = 7
const SLOWEST = 0.1
/** what lies further ahead has no day yet */
const MOST_DAYS = 200

const rows = () => cfg.get('Systemopen').get('Foretell')

// ---------------------------------------------------------------- when things come

/** The day of the plan on which somebody stands where the player does. */
const standsAt = (player: Player): number => plannedDay('stage', Math.max(1, stageOf(player) - 1))

/** Looks at the last week; a longer pause says nothing of how fast he plays. */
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

/** Days until the god comes whose season it is. */
function untilGod({ world }: Player, god: number): number {
  const { season, first } = seasonAt(world)
  const seasons = seasonGods.findIndex((_, ahead) => godOfSeason(season + ahead, seasonGods.length) === god)
  return Math.max(0, first + SEASON * seasons - world.today())
}

/** Days of the plan that lie between the player and what a thing asks for. */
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

/** Tells only what has changed. */
function tellDays(player: Player): void {
  const pace = measurePace(player)
  const days = coming.map((one) => [Foretold.days + one.id, daysTo(player, one, pace)] as const)
  const changed = days.filter(([key, value]) => player.get(FORETELL, key) !== value)
  if (changed.length > 0) {
    player.set(FORETELL, Object.fromEntries(changed))
  }
}

const isThere = (player: Player, { id, system, in_turns }: ForetellRow): boolean =>
  isOpen(player, system) && !(in_turns && player.get(FORETELL, Foretold.days + id) > 0)

/** Each function that opens gives something, once. */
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

// ---------------------------------------------------------------- who was there before

/** the stage behind which the pages of events used to open */
const PAGES_FROM = 185

/** Somebody who has played before feasts and companions had their days keeps those that he had. */
export const keptThings = part({
  name: 'keptThings',
  begin(player) {
    const stage = stageOf(player)
    const own = new Set(Object.values(player.state.companions).flatMap((all) => Object.keys(all).map(Number)))
    const events = coming.filter(({ event, rule }) => event && stage > (rule ? ALL_EVENTS : PAGES_FROM))
    const companions = lateCompanions.filter(({ id }) => player.count(id + CHIP) > 0 || own.has(id))
    const ids = [
      ...events.flatMap(({ event = 0, system }) => [event, Number.parseInt(String(system), 10)]),
      ...companions.flatMap(({ id }) => [id, id + CHIP]),
    ]
    if (ids.length > 0) {
      player.set(FORETELL, Object.fromEntries(ids.map((id) => [Foretold.kept + id, 1])))
    }
  },
})
