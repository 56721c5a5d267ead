import { Ask, Tell } from '../../proto'
import { ExploreVal } from '../../src/home/ExploreVal'
import { cfg } from '../config'
import type { Player } from '../Player'
import { part } from '../part'
import { EXPLORE } from './idleIncome'

declare module '../Player' {
  interface State {
    /** role ids of the players that came through the player's link */
    clockFriends: number[]
  }
}

const { long_idx } = ExploreVal.Keys
const PLACES = 4

function tellFriends(player: Player): void {
  const { clockFriends } = player.state
  const slots = Array.from({ length: PLACES }, (_, at) => {
    const friend = player.world.players.get(clockFriends[at] ?? 0)
    if (!friend) {
      return {}
    }
    const { role_id, name, hero } = friend.state
    return { role_info: { role_id, name, head: hero.head ?? 0, head_frame: hero.head_frame ?? 0 } }
  })
  player.push(Tell.idleClock, { slots })
}

/** A longer idle store, by steps that are bought and by invited players. */
export const idleClock = part({
  name: 'idleClock',
  begin(player) {
    player.state.clockFriends = []
  },
  login: tellFriends,
  requests: {
    /** Counts the player for the role whose link was used, and enlarges the store of that role. */
    [Ask.inviteToIdleClock](player, { share_role_id }) {
      const sharer = player.world.players.get(Number(share_role_id))
      const known = sharer?.state.clockFriends
      const { role_id } = player.state
      if (sharer && sharer !== player && known && known.length < PLACES && !known.includes(role_id)) {
        sharer.attempt(() => {
          sharer.state.clockFriends.push(role_id)
          tellFriends(sharer)
        })
      }
    },
  },
  sells(player, { id }) {
    const step = player.get(EXPLORE, long_idx)
    const isNext = cfg.get('Explore').get('Config').add_forever_recharge?.[step] === id
    return isNext ? { deliver: () => player.set(EXPLORE, { [long_idx]: step + 1 }) } : undefined
  },
})
