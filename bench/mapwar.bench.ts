// Measures the maps of both wars while they are dragged, with a player at every place.
import type { GamePage } from '../e2e/GamePage'
import { castOf } from '../world/cast/cast'
import { guildsOf } from '../world/handlers/guild/castGuilds'
import { join } from '../world/handlers/guild/records'
import { placeCastInRealms } from '../world/handlers/mapwar/realms/cast'
import { allPositions as allBuildings, placeAt, realmsOf } from '../world/handlers/mapwar/realms/war'
import { allPositions, warOf } from '../world/handlers/mapwar/war'
import { hostOf, neighbours } from '../world/neighbours'
import type { Player } from '../world/Player'
import { enterWorld, show, watch } from './inWorld'
import type { Figure } from './run'

/**
 * Fills both wars in the world of one player, then shows each map and takes a frame time while it
 * is dragged. The game is entered once, and the module keeps it together with the map on screen,
 * so later runs skip both steps when they can. The result is the time of the slower map.
 */
export const where = 'game'

const MAPS = ['RealmsPage', 'DivinityPage'] as const

export { leaveWorld as close } from './inWorld'

/**
 * Holds the promise, not the game, so the world is entered and filled by the first run alone.
 */
let opened: Promise<GamePage> | undefined
/** the map with the longer frames, which all rounds but the first measure */
let slower: (typeof MAPS)[number] | undefined
let shown: typeof slower

function holdPlaces(player: Player): void {
  const { world, state } = player
  const war = warOf(player)
  const roles = neighbours(world, hostOf(world, state.nid)).flatMap((one) => castOf(world, one))
  const now = world.now()
  war.isPeopled = true
  for (const [at, position] of allPositions().entries()) {
    // Roles repeat when there are more positions than people: with 30 roles, position 31 gets role
    // 1. Without any roles the seat gets 0.
    const role = roles[at % roles.length]?.state.role_id ?? 0
    war.seats[position] = { role, since: now - 60, got: now - 60, hp: 100, hurt: now }
  }
}

function holdBuildings(player: Player): void {
  const { world, state } = player
  const [guild] = guildsOf(world, state.nid)
  if (guild) {
    join(player, guild)
  }
  placeCastInRealms(world, hostOf(world, state.nid))
  const war = realmsOf(player)
  const guilds = Object.keys(war.homes).map(Number)
  for (const [at, position] of allBuildings().entries()) {
    // Only buildings without a guild get one, in turn; those that already have a guild keep it.
    placeAt(war, position).guild ||= guilds[at % guilds.length] ?? 0
  }
}

async function drag(game: GamePage, view: (typeof MAPS)[number]): Promise<number> {
  // Showing the map again is skipped if it is already on screen, as in all runs after `slower` has
  // settled on it.
  if (shown !== view) {
    await show(game, view)
    shown = view
  }
  const [frame] = await watch(game, true)
  return frame
}

export async function run(): Promise<Figure[]> {
  opened ??= enterWorld((player) => {
    holdPlaces(player)
    holdBuildings(player)
  })
  const game = await opened
  let slowest = 0
  // The list of maps is chosen before the loop starts, so setting `slower` inside doesn't cut the
  // first run short. With 9 ms and then 12 ms, the second map is kept and 12 is returned.
  for (const view of slower ? [slower] : MAPS) {
    const frame = await drag(game, view)
    if (frame > slowest) {
      slowest = frame
      slower = view
    }
  }
  return [{ name: 'mapwar.drag', value: slowest, unit: 'ms' }]
}
