// State, hours and tasks of the fishing contest.
import { DAY } from '../../../src/app/spans'
import { FishingVar } from '../../../src/life/fishing/FishingVar'
import { hoursOf } from '../../../src/life/fishing/rules'
import type { FishingConfig } from '../../../src/life/fishing/tables'
import { dayOf, midnightOf } from '../../days'
import { roundOf } from '../../eventRounds'
import { type EventPlan, eventTable } from '../../events'
import { hostOf } from '../../neighbours'
import type { Player } from '../../Player'
import { type CountedTask, FISHING, type TaskKind } from '../../tables/fishing'
import type { World } from '../../World'

export interface Holder {
  readonly role: number
  readonly since: number
}

declare module '../../Player' {
  interface State {
    fishing?: {
      /** round of the event */
      cycle: number
      /** fish -> the highest perfection, in ten-thousandths */
      best: { [fish: number]: number }
      /** points for the ranking, with those of the handbook's sets */
      points: number
      /** slot -> time of the next bite */
      next: { [slot: number]: number }
      /** catches while the player wasn't watching: kinds with a better fish, and the number of each kind */
      unseen: { better: number[]; counts: { [fish: number]: number } }
    }
    /** the player's result in the last contest */
    fished?: { cycle: number; points: number }
  }
}
declare module '../../Commons' {
  interface Commons {
    /** state of the waters that two servers share; the first server of the two keeps it */
    fishing: {
      places: { [place: number]: Holder }
      likes: { [role: number]: number }
      /** the round whose places are paid next */
      cycle: number
    }
  }
}

const { Keys } = FishingVar

export const PLAN: EventPlan = { id: FISHING, weight: 20, days: 7, since: 1 }

export const config = (): FishingConfig => eventTable(FISHING, 'Config')
export const cycleOf = (world: World, nid: number): number => roundOf(world, nid, PLAN).cycle

export const waters = (world: World, nid: number) => world.common('fishing', hostOf(world, nid))

/** Saves values and sends all values of the module, since the client keeps only those of the last message. */
export function keep(player: Player, values: { readonly [key: number]: number | string }): void {
  const { modules } = player.state
  const all = { ...modules[FISHING], ...values }
  modules[FISHING] = all
  player.pushModule(FISHING, all, 1)
}

export const basketOf = (player: Player) => {
  player.state.fishing ??= emptyBasket(player)
  return player.state.fishing
}

const emptyBasket = ({ world, state: { nid } }: Player) => ({
  cycle: cycleOf(world, nid),
  best: {},
  points: 0,
  next: {},
  unseen: { better: [], counts: {} },
})

/** Begins a contest for a player, without the state of the last one. */
export function beginContest(player: Player): void {
  const { world, state } = player
  const { places } = waters(world, state.nid)
  for (const [place, { role }] of Object.entries(places)) {
    if (role === state.role_id) {
      delete places[Number(place)]
    }
  }
  if (state.fishing) {
    state.fished = { cycle: state.fishing.cycle, points: state.fishing.points }
  }
  state.fishing = emptyBasket(player)
  state.modules[FISHING] = { [Keys.Level]: 1, [Keys.Exp]: 0, [Keys.Scope]: 1, [Keys.likeList]: '' }
}

// ---------------------------------------------------------------- hours

/** The first moment from `time` on at which fish bite. */
export function wakesAt(time: number): number {
  const hours = hoursOf(config())
  const midnight = midnightOf(dayOf(time))
  const [start, end] = hours ?? [0, DAY]
  const passed = time - midnight
  return passed < start ? midnight + start : passed < end ? time : midnightOf(dayOf(time) + 1) + start
}

// ---------------------------------------------------------------- tasks

const tasksOf = (kind: TaskKind): readonly CountedTask[] =>
  eventTable(FISHING, 'Task').values.filter((one: CountedTask) => one.kind === kind)

/** The changed values of the tasks of a kind, after the player did something `more` times, or reached `more`. */
export function progress(player: Player, kind: TaskKind, more: number, isReached = false): { [key: number]: number } {
  return Object.fromEntries(
    tasksOf(kind).map(({ id, target }) => {
      const key = Keys.Progress + id
      return [key, Math.min(target, isReached ? more : player.get(FISHING, key) + more)]
    }),
  )
}
