import { Tell } from '../../proto'
import { HOUR } from '../../src/app/spans'
import { ExploreVal } from '../../src/home/ExploreVal'
import { cfg } from '../config'
import { ModuleId } from '../modules'
import type { Player, Reward } from '../Player'
import { restOf, together, whole } from '../rewards'

declare module '../Player' {
  interface State {
    /** code -> what the last claim has left of a thing that was not whole yet */
    idleRest?: { [code: number]: number }
    /** seconds of the store that were earned under other terms, and how many plain ones they are worth */
    idleKept?: number
    idleWorth?: number
  }
}

export const EXPLORE = ModuleId.ExploreModel
const { Keys } = ExploreVal
const STORE = 8 * HOUR
const STORE_STEP = 2 * HOUR
const [ROLE, VIP] = [ModuleId.RoleModel, 101]
/** percent that whoever serves somebody earns less */
const TRIBUTE = 10

const income = (level: number): readonly Reward[] => cfg.get('Explore').get('Idle').get(level)?.income ?? []

/** What his stage earns a second of one thing. */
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

/** Seconds for which cards let the idle battle earn longer. */
const longerIdle = ({ state: { cards } }: Player): number =>
  lifeCards().values.reduce((sum, { id, duration = 0 }) => sum + (cards[id] === undefined ? 0 : duration), 0)

/** Seconds for which the idle battle has earned since the player last took it. */
export function storedSeconds(player: Player, until = player.world.now()): number {
  const ofFriends = player.state.clockFriends.length * (cfg.get('Explore').get('Config').add_friend ?? 0)
  const most = STORE + STORE_STEP * player.get(EXPLORE, Keys.long_idx) + ofFriends + longerIdle(player)
  return Math.min(most, Math.max(0, until - player.get(EXPLORE, Keys.start_time)))
}

const share = (player: Player): number => 1 + (bonusOf(player) - (player.state.bonds?.master ? TRIBUTE : 0)) / 100

/** What plain seconds bring, down to fractions of things. */
const gathered = (player: Player, seconds: number, level = player.get(EXPLORE, Keys.gain_level)): Reward[] =>
  income(level).map(([code, rate]): Reward => [code, rate * seconds])

/** What so many seconds bring, where he is or at another income level. */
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

/** He will earn less from then on: what was earned before doesn't shrink with it. */
export function keepEarned(player: Player, until = player.world.now()): void {
  const idleWorth = plainSeconds(player, until)
  const idleKept = Math.max(player.state.idleKept ?? 0, storedSeconds(player, until))
  Object.assign(player.state, { idleKept, idleWorth })
}

/** What a claim would bring now. */
export const stored = (player: Player): Reward[] => whole(inStore(player))

/** Takes out what is whole. */
export function emptyStore(player: Player): Reward[] {
  const all = inStore(player)
  const idleRest = Object.fromEntries(restOf(all))
  Object.assign(player.state, { idleRest, idleKept: 0, idleWorth: 0 })
  player.set(EXPLORE, { [Keys.start_time]: player.world.now() })
  return whole(all)
}

export const asPairs = (rewards: readonly Reward[]) => rewards.map(([key, count]) => ({ key, value: String(count) }))

/** resource -> amount a second */
export function tellIncome(player: Player): void {
  player.push(Tell.idleIncome, {
    award: income(player.get(EXPLORE, Keys.gain_level)).map(([key, rate]) => ({ key, value: String(rate) })),
  })
}

/** The income level that a stage brings. */
export function levelOf(stage: number): number {
  const rows = cfg.get('Explore').get('Idle').values
  return rows.filter(({ explore = 0 }) => explore <= stage).at(-1)?.id ?? 1
}
