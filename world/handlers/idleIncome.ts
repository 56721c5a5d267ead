import { Tell } from '../../proto'
import { ExploreVal } from '../../src/home/ExploreVal'
import { storeSeconds, TRIBUTE } from '../../src/home/rules'
import { cfg } from '../config'
import { ModuleId } from '../modules'
import type { Player, Reward } from '../Player'
import { restOf, together, whole } from '../rewards'

declare module '../Player' {
  interface State {
    /** code -> the fraction of a thing that the last claim has left */
    idleRest?: { [code: number]: number }
    /**
     * seconds in the store that were earned at an earlier rate, and the number of seconds at the plain rate that they are
     * worth
     */
    idleKept?: number
    idleWorth?: number
  }
}

export const EXPLORE = ModuleId.ExploreModel
const { Keys } = ExploreVal
const [ROLE, VIP] = [ModuleId.RoleModel, 101]

const income = (level: number): readonly Reward[] => cfg.get('Explore').get('Idle').get(level)?.income ?? []

/** The income of one thing in a second, at the role's stage. */
export const rateOf = (role: Player, thing: number): number =>
  income(levelOf(role.get(EXPLORE, Keys.guanka))).find(([code]) => code === thing)?.[1] ?? 0

const lifeCards = () => cfg.get('Privilege').get('lifelong')

/** Percent that cards and the VIP level add. */
function bonusOf(player: Player): number {
  const { cards } = player.state
  const ofCards = Object.keys(cards).map((id) => {
    const row = cfg.get('Privilege').get('Privilege').get(id) ?? lifeCards().get(id)
    return row?.earnings?.[0]?.[1] ?? 0
  })
  const ofVip = 100 * (cfg.get('Vip').get('Vip').get(player.get(ROLE, VIP))?.explore ?? 0)
  return ofCards.reduce((sum, one) => sum + one, ofVip)
}

/** Seconds that cards add to the size of the store. */
const longerIdle = ({ state: { cards } }: Player): number =>
  lifeCards().values.reduce((sum, { id, duration = 0 }) => sum + (cards[id] === undefined ? 0 : duration), 0)

/** Seconds of income in the store since the last claim. */
export function storedSeconds(player: Player, until = player.world.now()): number {
  const { length: friends } = player.state.clockFriends
  const store = storeSeconds(cfg.get('Explore').get('Config'), player.get(EXPLORE, Keys.long_idx), friends)
  return Math.min(store + longerIdle(player), Math.max(0, until - player.get(EXPLORE, Keys.start_time)))
}

const share = (player: Player): number => 1 + (bonusOf(player) - (player.state.bonds?.master ? TRIBUTE : 0)) / 100

/** The income of seconds at the plain rate, with fractions. */
const gathered = (player: Player, seconds: number, level = player.get(EXPLORE, Keys.gain_level)): Reward[] =>
  income(level).map(([code, rate]): Reward => [code, rate * seconds])

/** The player's income in this time, at the present income level or at another one. */
export const earned = (player: Player, seconds: number, level?: number): Reward[] =>
  whole(gathered(player, share(player) * seconds, level))

function plainSeconds(player: Player, until?: number): number {
  const { idleKept = 0, idleWorth = 0 } = player.state
  return idleWorth + share(player) * Math.max(0, storedSeconds(player, until) - idleKept)
}

function inStore(player: Player): Reward[] {
  const rest = Object.entries(player.state.idleRest ?? {}).map(([code, count]): Reward => [Number(code), count])
  return together([...gathered(player, plainSeconds(player)), ...rest])
}

/** Fixes the worth of the store before the player's rate falls, so that earlier income doesn't shrink. */
export function keepEarned(player: Player, until = player.world.now()): void {
  const idleWorth = plainSeconds(player, until)
  const idleKept = Math.max(player.state.idleKept ?? 0, storedSeconds(player, until))
  Object.assign(player.state, { idleKept, idleWorth })
}

/** The things that a claim would give now. */
export const stored = (player: Player): Reward[] => whole(inStore(player))

/** Takes all whole things out of the store; fractions stay. */
export function emptyStore(player: Player): Reward[] {
  const all = inStore(player)
  const idleRest = Object.fromEntries(restOf(all))
  Object.assign(player.state, { idleRest, idleKept: 0, idleWorth: 0 })
  player.set(EXPLORE, { [Keys.start_time]: player.world.now() })
  return whole(all)
}

export const asPairs = (rewards: readonly Reward[]) => rewards.map(([key, count]) => ({ key, value: String(count) }))

/** Sends the income: resource -> amount in a second. */
export function tellIncome(player: Player): void {
  player.push(Tell.idleIncome, {
    award: income(player.get(EXPLORE, Keys.gain_level)).map(([key, rate]) => ({ key, value: String(rate) })),
  })
}

/** The income level of a stage. */
export function levelOf(stage: number): number {
  const rows = cfg.get('Explore').get('Idle').values
  return rows.filter(({ explore = 0 }) => explore <= stage).at(-1)?.id ?? 1
}
