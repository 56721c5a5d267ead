import { part } from '../part'

/** Players among each other. Nobody has caught anybody yet. */
export const friends = part({
  name: 'friends',
  requests: {
    12003: (player) => player.push(32002, { role_info: [] }),
  },
})
