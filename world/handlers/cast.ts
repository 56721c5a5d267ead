/*
 * Provides the initial `cast` commons: no roles, and `moved` at 0.
 */
import { part } from '../part'

export const cast = part({
  name: 'cast',
  commons: { cast: () => ({ roles: [], moved: 0 }) },
})
