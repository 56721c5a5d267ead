import { part } from '../part'

/** The keyed values from which most models of the client read. */
export const modules = part({
  name: 'modules',
  login(player) {
    for (const [type, values] of Object.entries(player.state.modules)) {
      player.pushModule(Number(type), values, 1)
    }
  },
})
