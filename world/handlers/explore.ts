import { ExploreVal } from '../../src/home/ExploreVal'
import { part } from '../part'

const EXPLORE = 1
const { Keys, _default } = ExploreVal

/** How far the player has come on the endless road. */
export const explore = part({
  name: 'explore',
  begin(player) {
    player.set(EXPLORE, { ..._default, [Keys.start_time]: player.world.now() })
  },
})
