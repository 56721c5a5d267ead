// Announces great prizes to all players of a server, in a banner across the screen.
import { Tell } from '../proto'
import { MINUTE } from '../src/app/spans'
import type { Player, Reward } from './Player'
import { LANTERNS } from './tables/events/draws/lanterns'
import { PrizeBanner } from './tables/social/banners'
import type { World } from './World'

declare module './Commons' {
  interface Commons {
    /** the last banner, and when players see it */
    banner: Banner
  }
}

interface Banner {
  at: number
  tip_id: number
  params: string[]
}
export const NO_BANNER: Banner = { at: 0, tip_id: 0, params: [] }

/** for so long no other banner follows on the same server */
const QUIET = 5 * MINUTE
/** seconds of the winner's animation: the banner must not tell him the prize before */
const PLAYED = 8

function cross({ world, state }: Player, tip_id: number, params: readonly (string | number)[]): void {
  const banner = world.common('banner', state.nid)
  const now = world.now()
  if (now >= banner.at + QUIET) {
    Object.assign(banner, { at: now + PLAYED, tip_id, params: params.map(String) })
  }
}

/** a player who logs in later than this misses the banner */
const FRESH = MINUTE
/** player -> the time of the last banner that he was told */
const told = new WeakMap<Player, number>()

/** Tells a player the banner of his server once its time has come. */
export function tellBanner(player: Player): void {
  const { world, facts } = player
  const { at, tip_id, params } = world.common('banner', facts.nid)
  const age = world.now() - at
  if (age >= 0 && age < FRESH && told.get(player) !== at) {
    told.set(player, at)
    player.push(Tell.tip, { tip_id, req_id: 0, params })
  }
}

const FIRST_PRIZE = 2

/** Announces that a player has drawn a main prize of an event. */
export function bannerOfPrize(winner: Player, event: number, [code, count]: Reward): void {
  const tip = event === LANTERNS ? PrizeBanner.lanterns : PrizeBanner.usual
  cross(winner, tip, [winner.state.name, code, '', FIRST_PRIZE, count])
}

/** Whether the last banner of the server was about the same thing. */
export const isOldNews = (world: World, nid: number, [code]: Reward): boolean =>
  world.common('banner', nid).params[1] === String(code)

/** Announces that a player fights in a higher class from now on. */
export const bannerOfClass = (role: Player, name: string): void =>
  cross(role, PrizeBanner.risen, [role.state.name, name])
