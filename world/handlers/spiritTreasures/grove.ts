// The spirit treasures of a server, and their holders.

import { Tell } from '../../../proto'
import { HOUR } from '../../../src/app/spans'
import { TreasureVal } from '../../../src/social/spirit_treasures/TreasureVal'
import type { TreasureRow } from '../../../src/social/spirit_treasures/tables'
import { castOf } from '../../cast/cast'
import { cfg } from '../../config'
import { midnightOf } from '../../days'
import { faceOf } from '../../faces'
import type { Player } from '../../Player'
import type { World } from '../../World'

export interface HeldTreasure {
  readonly uid: string
  /** kind of treasure */
  readonly id: number
  /** role id; 0 for a free treasure */
  holder: number
  /** time at which it began to grow */
  since: number
  /** line-up that guards it */
  team: number
}

declare module '../../Commons' {
  interface Commons {
    /** `end`: time at which free treasures are replaced; `last`: number of the newest treasure */
    spiritTreasures: { end: number; last: number; list: HeldTreasure[] }
  }
}

const PERIOD = 6 * HOUR
/** treasures of each kind, in the order of the table */
const NUMBERS = [8, 7, 5, 4] as const
/** share of free treasures that the cast takes at the beginning of a period */
const TAKEN = 0.6

export const kinds = (): readonly TreasureRow[] => cfg.get('Friend').get('Lingbao').values
export const kindOf = ({ id }: Pick<HeldTreasure, 'id'>): TreasureRow =>
  cfg.get('Friend').get('Lingbao').get(id) as TreasureRow
export const isGrown = (world: World, one: HeldTreasure): boolean => world.now() >= one.since + kindOf(one).receive

/** The end of the present period. Periods last six hours from midnight on. */
export function periodEnd(world: World): number {
  const midnight = midnightOf(world.today())
  return midnight + PERIOD * (1 + Math.floor((world.now() - midnight) / PERIOD))
}

type Grove = ReturnType<typeof treasuresOf>
export const treasuresOf = (world: World, nid: number) => world.common('spiritTreasures', nid)

function sprout(grove: Grove, id: number): HeldTreasure {
  grove.last++
  return { uid: String(grove.last), id, holder: 0, since: 0, team: 0 }
}

/** Returns the server's treasures, after a new period has replaced the free ones. */
export function groveOf(world: World, nid: number): Grove {
  const grove = treasuresOf(world, nid)
  if (world.now() >= grove.end) {
    grove.end = periodEnd(world)
    grove.list = kinds().flatMap(({ id }, at) => {
      const held = grove.list.filter((one) => one.id === id && one.holder > 0)
      const free = Math.max(1, (NUMBERS[at] ?? 1) - held.length)
      return [...held, ...Array.from({ length: free }, () => sprout(grove, id))]
    })
    settle(world, nid, grove)
  }
  return grove
}

/** Gives some treasures to the cast at the beginning of a period. */
function settle(world: World, nid: number, grove: Grove): void {
  for (const one of grove.list) {
    const isWanted = one.holder === 0 && hasFree(grove, one) && world.random() < TAKEN
    const taker = isWanted ? takerOf(world, castOf(world, nid), grove, one) : undefined
    if (taker) {
      hold(one, taker, TreasureVal.teams[0], world.now() - Math.floor(world.random() * kindOf(one).receive * 0.8))
    }
  }
}

/** Whether another treasure of the kind is free, too. */
export const hasFree = ({ list }: Grove, { id, uid }: HeldTreasure): boolean =>
  list.some((one) => one.id === id && one.holder === 0 && one.uid !== uid)

export const heldBy = ({ list }: Grove, { state }: Player): HeldTreasure[] =>
  list.filter(({ holder }) => holder === state.role_id)

/** Whether the role holds a treasure of the same quality, which rules out a second one. */
export const hasLike = (grove: Grove, role: Player, one: Pick<HeldTreasure, 'id'>): boolean =>
  heldBy(grove, role).some((own) => kindOf(own).quality === kindOf(one).quality)

export function takerOf(world: World, roles: readonly Player[], grove: Grove, one: HeldTreasure): Player | undefined {
  const able = roles.filter((role) => !hasLike(grove, role, one))
  return able[Math.floor(world.random() * able.length)]
}

export function hold(one: HeldTreasure, { state }: Player, team: number, since: number): void {
  Object.assign(one, { holder: state.role_id, team, since })
}

/** Replaces a treasure by a free one of the same kind. */
export function release(grove: Grove, one: HeldTreasure): void {
  grove.list = grove.list.map((other) => (other.uid === one.uid ? sprout(grove, one.id) : other))
}

// ---------------------------------------------------------------- messages

export function tellList(player: Player): void {
  const { world, state } = player
  player.push(Tell.spiritTreasures, {
    list: groveOf(world, state.nid).list.map((one) => {
      const holder = world.players.get(one.holder)
      const { role_name = '', power = '', guild_id = 0 } = holder ? faceOf(holder) : {}
      const { uid: uiq_id, id, holder: occupy_role_id } = one
      // a free treasure begins to grow when it is taken
      const data = { id, uiq_id, occupy_role_id, last_award_time: one.since || world.now() }
      return { data, role_name, power, guild_id: Number(guild_id) }
    }),
  })
}

export function tellOwn(player: Player): void {
  const { world, state } = player
  const own = heldBy(treasuresOf(world, state.nid), player)
  const recordOf = (id: number) => {
    const one = own.find((treasure) => treasure.id === id)
    return one
      ? { id, uiq_id: one.uid, occupy_role_id: one.holder, last_award_time: one.since, formation_id: one.team }
      : { id }
  }
  player.push(Tell.ownSpiritTreasures, {
    award_times: kinds().map(({ id }) => ({ key: id, value: state.treasures.used[id] ?? 0 })),
    data: kinds().map(({ id }) => recordOf(id)),
    end_time: periodEnd(world),
    match_status: 1,
  })
}
