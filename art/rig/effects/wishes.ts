// Wishes on a great tree: silk that moves in a light wind, and lights between the boughs.
import { type Effect, GLOW, type Piece, type Tones } from './kind'

const GOLD = '#f2c25c'
const EDGE = '#5a120e'

/** silk with two tails, under a knot and a coin; it hangs from 0, 0 */
const silk = (name: string, long: number, [light, middle, dark]: Tones): Piece => ({
  name,
  size: [64, 2 * long + 12],
  draw: () =>
    [
      `<path d="M0 0V18" stroke="${GOLD}" stroke-width="4"/>`,
      `<path d="M-4 30Q-20 ${long * 0.5} -14 ${long - 16}L-6 ${long - 28}L2 ${long - 8}Q-4 ${long * 0.5} 6 30Z" fill="${dark}" stroke="${EDGE}" stroke-width="3" stroke-linejoin="round"/>`,
      `<path d="M-7 30Q-8 ${long * 0.4} 0 ${long * 0.6}T4 ${long}L13 ${long - 14}L22 ${long - 4}Q20 ${long * 0.7} 12 ${long * 0.5}T7 30Z" fill="${middle}" stroke="${EDGE}" stroke-width="3" stroke-linejoin="round"/>`,
      `<path d="M-2 38Q-3 ${long * 0.4} 5 ${long * 0.6}T9 ${long - 16}" fill="none" stroke="${light}" stroke-width="4" stroke-linecap="round"/>`,
      `<circle cy="25" r="11" fill="#ffdf7c" stroke="#8a4a10" stroke-width="3.500"/><path d="M-4 21H4V29H-4Z" fill="none" stroke="#8a4a10" stroke-width="2.500"/>`,
    ].join(''),
})

const RED: Tones = ['#ff9a7c', '#dc3427', '#a11d1a']
const ROSE: Tones = ['#ffe0b0', '#f2743c', '#bd4220']

/** ribbons and their places, from the middle of the tree; those further back are smaller */
const HANGS: readonly (readonly [silk: 'long' | 'short', x: number, y: number, size: number])[] = [
  ['short', -60, -112, 0.62],
  ['short', 52, -100, 0.62],
  ['long', -122, 2, 0.8],
  ['short', -70, -6, 0.8],
  ['long', 92, 4, 0.8],
  ['short', 160, 6, 0.8],
  ['short', -318, 98, 0.9],
  ['long', -262, 130, 1],
  ['short', -196, 112, 0.95],
  ['long', -146, 108, 0.95],
  ['long', 186, 104, 1],
  ['short', 236, 110, 0.95],
  ['long', 300, 92, 1],
]
const LENGTH = 6000

/** lights that rise and fade, each at its own time */
const WANDERS = [
  [-210, 300, 0],
  [150, 330, 900],
  [-90, 220, 1900],
  [240, 240, 2700],
  [-280, 200, 3500],
  [60, 260, 4200],
] as const

export const wishes: Effect = {
  unit: 1,
  loop: true,
  length: LENGTH,
  pieces: [silk('long', 138, RED), silk('short', 96, ROSE), GLOW],
  bones: {
    ...Object.fromEntries(
      HANGS.map(([piece, x, y, size], i) => {
        const [far, near] = [5 + (i % 3) * 1.6, 2 + (i % 4)]
        const [first, second] = i % 2 ? [far, -near] : [-near, far]
        return [
          `wish${i}`,
          {
            piece,
            at: [x, y] as const,
            size: `0 ${size} ${size}`,
            turn: `0 ${first}, ${1300 + (i % 5) * 120} ${second}, 3000 ${first * 0.4}, ${4300 + (i % 4) * 150} ${second * 1.3}, ${LENGTH} ${first}`,
          },
        ]
      }),
    ),
    ...Object.fromEntries(
      WANDERS.map(([x, y, from], i) => [
        `light${i}`,
        {
          piece: 'glow',
          at: [x, y] as const,
          move: `0 0 0 hold, ${from} 0 0 line, ${from + 1700} ${i % 2 ? 40 : -36} -150`,
          size: '0 0.16 0.16',
          colour: `0 ffffff00 hold, ${from} ffffff00 line, ${from + 500} ffffffff line, ${from + 1100} ffffffff line, ${from + 1700} ffffff00 line`,
        },
      ]),
    ),
  },
}
