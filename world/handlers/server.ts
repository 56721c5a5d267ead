import { Ask, Tell } from '../../proto'
import { configVersion } from '../config'
import { dayOf, midnightOf } from '../days'
import { achieve } from '../measures'
import { neighbours } from '../neighbours'
import { mergeDayOf, mergesOf, openDaysOf } from '../openings'
import type { Player } from '../Player'
import { part } from '../part'
import type { World } from '../World'

const VERSION = '1.0.0'

/** Days of a season that all servers share. */
export const SEASON = 30

/** Times of a merger of servers. It was announced on the day before the world began. */
function mergeOf(player: Player, open_days: number) {
  const { world } = player
  const [today, merge] = [world.today(), mergeDayOf(player)]
  if (merge === Number.POSITIVE_INFINITY) {
    return undefined
  }
  return merge <= today
    ? { is_combine: mergesOf(player), before_combine_open_days: open_days - (today - merge) }
    : { announce_combine_time: midnightOf(today - world.age() - 1), next_combine_time: midnightOf(merge) }
}

function serverInfo(player: Player): void {
  const open_days = openDaysOf(player)
  player.push(Tell.server, {
    start_date: midnightOf(player.world.today() - open_days + 1),
    open_days,
    before_combine_open_days: open_days,
    ...mergeOf(player, open_days),
  })
}

/** The season at a time, or now. */
export function seasonAt(world: World, time = world.now()) {
  const day = dayOf(time)
  const age = world.clock.age() - (world.today() - day)
  const first = day - (age % SEASON)
  return { season: 1 + Math.floor(age / SEASON), first, begin: midnightOf(first), end: midnightOf(first + SEASON) }
}

/** The first day of the present season. */
export const seasonBegan = (world: World): number => seasonAt(world).first

function seasonInfo(player: Player): void {
  const { season, first, begin, end } = seasonAt(player.world)
  const cross_step_days = [first - player.world.today()]
  player.push(Tell.season, { dlc: 1, next_dlc: end, season, season_begin: begin, season_end: end, cross_step_days })
}

function tellDay(player: Player): void {
  serverInfo(player)
  seasonInfo(player)
}

/** Times, season, versions and neighbours of the server. */
export const server = part({
  name: 'server',
  // compressed, since a group can have hundreds of servers
  zipped: [Tell.serverList],
  day: tellDay,
  login(player) {
    tellDay(player)
    player.push(Tell.serverVersions, {
      c_version: VERSION,
      l_version: VERSION,
      bc_version: VERSION,
      bl_version: VERSION,
      cc_version: VERSION,
      cl_version: VERSION,
      s_version: VERSION,
      cfg_version: configVersion,
    })
    player.push(Tell.serverList, { server_id_list: neighbours(player.world, player.state.nid) })
  },
  requests: {
    // only the operators' statistics need to know more about a share
    [Ask.noteShare]: (player) => achieve(player, 'shares'),
  },
})
