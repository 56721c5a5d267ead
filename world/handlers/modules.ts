import { part } from '../part'

/** The keyed values that nearly every feature's model lives on. */
export const modules = part({
  name: 'modules',
  login(player) {
    for (const [type, values] of Object.entries(player.state.modules)) {
      player.pushModule(Number(type), values, 1)
    }
  },
})
