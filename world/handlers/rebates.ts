import { Tell } from '../../proto'
import { part } from '../part'

/** Money back for charges: without a picture of the operators' own, the client shows its own one. */
export const rebates = part({
  name: 'rebates',
  login(player) {
    player.push(Tell.rebate, { img: '' })
    player.push(Tell.secondRebate, { img: '' })
  },
})
