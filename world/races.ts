// Rankings of a round: they count players' deeds during the round, and each place gets an award at its end.
import { idsIn } from '../src/events/ranks/bands'
import { castOf } from './cast/cast'
import { isOfCast, personOf } from './cast/people'
import type { EventRound } from './events'
import { sendPrize } from './handlers/mails'
import { luck } from './luck'
import { hostOf, neighbours } from './neighbours'
import { type Player, type Reward, Tip } from './Player'
import { placed, type Ranking } from './ranks'
import type { CONTESTS } from './tables/social/mails'
import type { World } from './World'

declare module './Player' {
  interface State {
    /** ranking -> round -> the player's score */
    races?: { [type: number]: { [cycle: number]: number } }
  }
}
declare module './Commons' {
  interface Commons {
    /** rankings of servers that play together, in the record of the first server: the first unpaid round, and likes by role */
    races: { [type: number]: { cycle: number; likes: { [role: number]: number } } }
  }
}

export interface Race {
  /** the type of the leaderboard */
  readonly type: number
  readonly contest: keyof typeof CONTESTS
  /** the score of a role of the cast with average pace after a whole round */
  readonly even: number
  round(world: World, nid: number): EventRound
  awards(world: World, nid: number, cycle: number, place: number): readonly Reward[]
  /** the least value for a place */
  least(place: number): number
}

function raceOn(world: World, nid: number, race: Race) {
  const races = world.common('races', hostOf(world, nid))
  const own = races[race.type] ?? { cycle: race.round(world, nid).cycle, likes: {} }
  races[race.type] = own
  return own
}

export const runs = ({ world, state }: Player, race: Race): boolean => {
  const { start, end } = race.round(world, state.nid)
  return start <= world.now() && world.now() < end
}

// ---------------------------------------------------------------- scores

/** Adds to the player's score; only the scores of this round and the last one are kept. */
export function advance(player: Player, race: Race, more: number): void {
  if (more <= 0 || !runs(player, race)) {
    return
  }
  const { world, state } = player
  // notes that the awards of this round are still to be paid
  raceOn(world, state.nid, race)
  const { cycle } = race.round(world, state.nid)
  const { [cycle]: own = 0, [cycle - 1]: last = 0 } = player.state.races?.[race.type] ?? {}
  player.state.races = { ...player.state.races, [race.type]: { [cycle - 1]: last, [cycle]: own + more } }
}

/** The score of a role of the cast: it grows by the hour, at a pace that differs with each round. */
function castScore(role: Player, { type, even }: Race, cycle: number, share: number): number {
  const inclination = 0.7 + 0.6 * luck(role.state.role_id, type, cycle)
  return Math.floor(even * personOf(role).pace * inclination * share)
}

export function scoreOf(role: Player, race: Race): number {
  const { world, state } = role
  const { cycle, start, end } = race.round(world, state.nid)
  const share = Math.min(1, Math.max(0, (world.now() - start) / (end - start)))
  return isOfCast(role) ? castScore(role, race, cycle, share) : (state.races?.[race.type]?.[cycle] ?? 0)
}

export const rankingFor = (race: Race): Ranking => ({
  value: (role) => scoreOf(role, race),
  least: race.least,
  servers: neighbours,
  more: ({ world, state }) => ({ like: raceOn(world, state.nid, race).likes[state.role_id] ?? 0 }),
})

// ---------------------------------------------------------------- likes

/** Returns the player's list of roles that he has liked, with this one added. */
export function like(player: Player, race: Race, role: string, given: string, most: number): string {
  const { world, state } = player
  const other = world.players.get(Number(role))
  const liked = idsIn(given)
  if (!runs(player, race)) {
    player.refuse(Tip.notOpen)
  }
  if (!other || !neighbours(world, state.nid).includes(other.state.nid)) {
    player.refuse(Tip.unknownRequest)
  }
  if (liked.includes(role)) {
    player.refuse(Tip.alreadyTaken)
  }
  if (liked.length >= most) {
    player.refuse(Tip.tired)
  }
  const { likes } = raceOn(world, state.nid, race)
  likes[Number(role)] = (likes[Number(role)] ?? 0) + 1
  return [...liked, role].join('|')
}

// ---------------------------------------------------------------- the end of a round

/** The first round that can't be paid yet: the present one, or the next one. */
export const unpaidRound = (world: World, { cycle, end }: EventRound): number =>
  end <= world.now() ? cycle + 1 : cycle

/** Pays the places of a round that is over. Returns false if there is none that isn't paid. */
export function payRound(world: World, nid: number, race: Race): boolean {
  const own = raceOn(world, nid, race)
  const cycle = unpaidRound(world, race.round(world, nid))
  if (cycle <= own.cycle) {
    return false
  }
  const finalOf = (role: Player): number =>
    isOfCast(role) ? castScore(role, race, own.cycle, 1) : (role.state.races?.[race.type]?.[own.cycle] ?? 0)
  payPlaces(world, nid, finalOf, (place, home) => race.awards(world, home, own.cycle, place), race)
  Object.assign(own, { cycle, likes: {} })
  return true
}

/**
 * Sends all players the awards for their places on servers that play together. The servers' ages differ, and so may the
 * awards.
 */
export function payPlaces(
  world: World,
  nid: number,
  worthOf: (role: Player) => number,
  awardsAt: (place: number, home: number) => readonly Reward[],
  { contest, least }: Pick<Race, 'contest'> & Partial<Race>,
): void {
  const servers = neighbours(world, nid)
  const players = [...world.players.values()].filter(
    (one) => servers.includes(one.state.nid) && !isOfCast(one) && worthOf(one) > 0,
  )
  // the cast is left out if no player takes part, because its values take long to calculate
  const others = players.length > 0 ? servers.flatMap((server) => castOf(world, server)) : []
  const values = [...others, ...players].map((role) => [role, worthOf(role)] as const)
  for (const { role, place } of placed(values, least)) {
    if (!isOfCast(role)) {
      sendPrize(role, contest, awardsAt(place, role.state.nid))
    }
  }
}

/** The first server of each group that plays together. */
export const hosts = (world: World): number[] =>
  world.servers.map(({ id }) => id).filter((nid) => hostOf(world, nid) === nid)
