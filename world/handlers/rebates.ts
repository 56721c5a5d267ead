import { part } from '../part'

/** Money back for charges: without a picture of the operators' own, the client shows its own one. */
export const rebates = part({
  name: 'rebates',
  login(player) {
    player.push(37201, { img: '' })
    player.push(37204, { img: '' })
  },
})
