// A cloud to ride on.
import { cloudShape } from '../../kit/land/hills'
import { stroke } from '../../kit/svg'
import { type Effect, fade } from './kind'

const STREAKS = [
  [-40, -150, 0],
  [-70, -60, 260],
  [-30, 44, 520],
] as const

/** a cloud under the feet, with wind behind it */
export const cloudRide: Effect = {
  loop: true,
  length: 900,
  pieces: [
    { name: 'streak', size: [170, 10], draw: ([light]) => stroke('M-80 0H80', light, 6, 0.8) },
    { name: 'cloud', size: [360, 150], draw: () => cloudShape(8, 34, 1, '#fffdf4', '#6fa3b5', 1) },
  ],
  bones: {
    ...Object.fromEntries(
      STREAKS.map(([x, y, start], i) => [
        `streak${i}`,
        {
          piece: 'streak',
          at: [x, y] as const,
          move: `0 0 0 hold, ${start} 0 0 line, ${start + 380} -260 0`,
          size: `0 0 1 hold, ${start} 0.2 1, ${start + 160} 1 1, ${start + 380} 0.3 1`,
          colour: fade(start + 200, start + 380),
        },
      ]),
    ),
    cloud: { piece: 'cloud', at: [0, 8], move: '0 0 0, 450 0 7, 900 0 0', size: '0 1 1, 450 1.04 0.96, 900 1 1' },
  },
}
