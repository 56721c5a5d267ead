import { ExploreVal } from '../../src/home/ExploreVal'
import { cfg } from '../config'
import type { Player, Reward } from '../Player'
import { incomeBonus, longerIdle } from './privilegeCards'

declare module '../Player' {
  interface State {
    /** code -> what the last claim has left of a thing that was not whole yet */
    idleRest?: { [code: number]: number }
  }
}

export const EXPLORE = 1
const { Keys } = ExploreVal
const HOUR = 3600
const STORE = 8 * HOUR
const STORE_STEP = 2 * HOUR
/** percent that whoever serves somebody earns less */
const TRIBUTE = 10

const income = (level: number): readonly Reward[] => cfg.get('Explore').get('Idle').get(level)?.income ?? []

/** What his stage earns a second of one thing. */
export const rateOf = (role: Player, thing: number): number =>
  income(levelOf(role.get(EXPLORE, Keys.guanka))).find(([code]) => code === thing)?.[1] ?? 0

/** Seconds for which the idle battle has earned since the player last took it. */
export function storedSeconds(player: Player): number {
  const ofFriends = player.state.clockFriends.length * (cfg.get('Explore').get('Config').add_friend ?? 0)
  const most = STORE + STORE_STEP * player.get(EXPLORE, Keys.long_idx) + ofFriends + longerIdle(player)
  return Math.min(most, Math.max(0, player.world.now() - player.get(EXPLORE, Keys.start_time)))
}

/** down to fractions of things */
function gathered(player: Player, seconds: number): Reward[] {
  const share = 1 + (incomeBonus(player) - (player.state.bonds?.master ? TRIBUTE : 0)) / 100
  return income(player.get(EXPLORE, Keys.gain_level)).map(([code, rate]): Reward => [code, rate * share * seconds])
}

const whole = (rewards: readonly Reward[]): Reward[] =>
  rewards.map(([code, count]): Reward => [code, Math.floor(count)]).filter(([, count]) => count > 0)

export const earned = (player: Player, seconds: number): Reward[] => whole(gathered(player, seconds))

function inStore(player: Player): Reward[] {
  const { idleRest = {} } = player.state
  return gathered(player, storedSeconds(player)).map(([code, count]): Reward => [code, count + (idleRest[code] ?? 0)])
}

/** What a claim would bring now. */
export const stored = (player: Player): Reward[] => whole(inStore(player))

/** Takes out what is whole. Rare things take hours: who claims often must not lose them. */
export function emptyStore(player: Player): Reward[] {
  const all = inStore(player)
  player.state.idleRest = Object.fromEntries(all.map(([code, count]) => [code, count % 1]))
  player.set(EXPLORE, { [Keys.start_time]: player.world.now() })
  return whole(all)
}

export const asPairs = (rewards: readonly Reward[]) => rewards.map(([key, count]) => ({ key, value: String(count) }))

/** resource -> amount a second */
export function tellIncome(player: Player): void {
  player.push(30609, {
    award: income(player.get(EXPLORE, Keys.gain_level)).map(([key, rate]) => ({ key, value: String(rate) })),
  })
}

/** The income level that a stage brings. */
export function levelOf(stage: number): number {
  const rows = cfg.get('Explore').get('Idle').values
  return Math.max(1, ...rows.filter(({ explore = 0 }) => explore <= stage).map(({ id }) => id))
}
