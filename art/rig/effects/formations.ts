// Matrices: a circle on the ground, and its sign above it.
import type { Drawing } from '../../drawing'
import { array } from './fights'
import { type Act, type Effect, GLOW } from './kind'
import { thing } from './worn'

/** Returns the movements of an effect without its pieces. */
const movesOf = (bones: Effect['bones']): Act['bones'] =>
  Object.fromEntries(Object.entries(bones).map(([name, { piece: _, ...moves }]) => [name, moves]))

/** A magic circle with its own sign, which rises above it on pages and is hidden in fights. */
export const formation = (sign: Drawing): Effect => ({
  ...array,
  pieces: [...array.pieces, { ...GLOW, name: 'shine' }, thing(sign, 250)],
  bones: {
    ...array.bones,
    shine: { piece: 'shine', at: [0, -170], size: '0 2 2', colour: '0 ffffff00' },
    thing: { piece: 'thing', at: [0, -170], colour: '0 ffffff00' },
  },
  more: {
    idle: {
      loop: true,
      length: array.length,
      bones: {
        ...movesOf(array.bones),
        shine: { size: '0 1.9 1.9, 3000 2.3 2.3, 6000 1.9 1.9', colour: '0 ffffffa0' },
        thing: {
          move: '0 0 0 soft, 1500 0 -14 soft, 3000 0 0 soft, 4500 0 -14 soft, 6000 0 0',
          size: '0 1.8 1.8',
          colour: '0 ffffffff',
        },
      },
    },
  },
})
