import { Tell } from '../../proto'
import { part } from '../part'

/** Rebates for charges. Without a picture of the operators the client shows its own. */
export const rebates = part({
  name: 'rebates',
  login(player) {
    player.push(Tell.rebate, { img: '' })
    player.push(Tell.secondRebate, { img: '' })
  },
})
