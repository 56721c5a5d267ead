// A daily mail with the player's place by power, and an award for each place.
import { JADE, LING_QI } from '../../src/app/items/things'
import { RankEnum } from '../../src/ranks/RankEnum'
import { isOfCast } from '../cast/people'
import { ownTeam } from '../lineUps'
import type { Player } from '../Player'
import { part } from '../part'
import { headOf, placed, rankingOf } from '../ranks'
import { MAILS } from '../tables/social/mails'
import type { World } from '../World'
import { byTime } from './items'
import { keptFor, sendMail } from './mails'

declare module '../Commons' {
  interface Commons {
    /**
     * the last midnight and the one before, the power of all roles at that time, and the players that haven't got their mail
     */
    places: { at: number; before: number; powers: { [role: number]: number }; left: number[] }
  }
}

const { Combat } = RankEnum.Type
const PODIUM = 3
/** minutes of income in spirit energy that each mail contains */
const MINUTES = 40

/** Sends the mail with the places of midnight. */
function write(player: Player): void {
  const { world, state } = player
  const { before, powers } = player.common('places')
  // an active player's power may have changed since the last fight; that of an absent player can't have changed
  if (player.isOnline || state.seen >= before) {
    ownTeam(player)
  }
  powers[state.role_id] = Number(state.power ?? 0)
  const all = placed(
    Object.entries(powers).flatMap(([id, power]) => {
      const role = world.players.get(Number(id))
      return role ? [[role, power] as const] : []
    }),
  )
  const rank_data = headOf(player, Combat, all, PODIUM)
  const place = all.find(({ role }) => role === player)?.place ?? 0
  if (place > 0) {
    const attachments = [
      { key: JADE, value: place <= PODIUM ? 200 : 60 },
      { key: LING_QI, value: byTime(player, [LING_QI, MINUTES])[1] },
    ]
    sendMail(player, { code: MAILS.places, attachments, content_placeholder: [String(place)], rank_data })
  }
}

/** Sends a player's mail if it waits. A mail that fails isn't tried again. */
function writeTo(world: World, nid: number, id: number): void {
  const places = world.common('places', nid)
  const player = world.players.get(id)
  places.left = places.left.filter((one) => one !== id)
  if (player) {
    const run = () => world.clock.makeUp(places.at, () => write(player))
    world.attempts.runAll([{ name: `the daily mail for ${player.state.name}`, run }])
  }
}

/** Sends the next waiting mail of a server; tells whether there was one. */
function writeNext(world: World, nid: number): boolean {
  const [next] = world.common('places', nid).left
  if (next) {
    world.attempts.run(() => writeTo(world, nid, next))
  }
  return next !== undefined
}

function rank(world: World, nid: number): void {
  while (writeNext(world, nid)) {
    // sends the mails of the last midnight first
  }
  const players = [...world.players.values()].filter((one) => one.facts.nid === nid && !isOfCast(one))
  if (players.length > 0) {
    const ranking = rankingOf(world, nid, Combat)
    const places = world.common('places', nid)
    Object.assign(places, {
      at: world.now(),
      before: places.at,
      powers: Object.fromEntries(ranking.map(({ role, value }) => [role.state.role_id, value])),
      left: players.map(({ state }) => state.role_id),
    })
  }
}

/** The mails are sent one by one, since each needs the player's power, which takes long to calculate. */
export const places = part({
  name: 'places',
  commons: { places: () => ({ at: 0, before: 0, powers: {}, left: [] }) },
  clock: {
    day(world) {
      // after a long pause a ranking for each day would delay the start by half a minute
      for (const { id } of world.clock.isOver(keptFor()) ? [] : world.servers) {
        rank(world, id)
      }
    },
  },
  later: (world) => world.servers.some(({ id }) => writeNext(world, id)),
  /** Sends the mail before the player's new day changes the power. */
  day(player) {
    const { role_id, nid } = player.facts
    if (player.common('places').left.includes(role_id)) {
      writeTo(player.world, nid, role_id)
    }
  },
})
