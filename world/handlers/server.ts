import { configVersion } from '../config'
import type { Player } from '../Player'
import { part } from '../part'

const DAY = 86_400
const VERSION = '1.0.0'

function serverInfo(player: Player): void {
  const { world, state } = player
  const { open_days = 1, merges_in } = world.servers.find((server) => server.id === state.nid) ?? {}
  const today = world.today() * DAY
  const merge = merges_in && { announce_combine_time: today - DAY, next_combine_time: today + merges_in * DAY }
  player.push(30008, { start_date: world.now() - (open_days - 1) * DAY, open_days, ...merge })
}

/** What the game server tells of itself. */
export const server = part({
  name: 'server',
  // a group can hold hundreds of servers
  zipped: [30014],
  login(player) {
    serverInfo(player)
    player.push(30009, {
      c_version: VERSION,
      l_version: VERSION,
      bc_version: VERSION,
      bl_version: VERSION,
      cc_version: VERSION,
      cl_version: VERSION,
      s_version: VERSION,
      cfg_version: configVersion,
    })
    const now = player.world.now()
    player.push(30013, { dlc: 1, next_dlc: now + 30 * DAY, season: 1, season_begin: now, season_end: now + 30 * DAY })
    player.push(30014, { server_id_list: player.world.servers.map(({ id }) => id) })
  },
  requests: {
    // a share is only counted by the operators
    10013() {},
  },
})
