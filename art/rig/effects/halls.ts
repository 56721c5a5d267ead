// The seal of the wishing halls: it waits for a wish, and breaks open for a draw.
import { times } from '../../kit/svg'
import { letters } from '../../letters'
import { type Effect, fade, GLOW, type Piece, RAYS, SPARK } from './kind'

const [STONE, DARK, GOLD] = ['#8a2a1e', '#4a0f0a', '#f2c25c'] as const
/** the break line of the seal, from top to bottom */
const CRACK = [0, 26, -18, 30, -24, 16, 0] as const
const RADIUS = 170

const signs = times(
  8,
  (i) =>
    `<path transform="rotate(${i * 45 + 22})" d="M-16 -140H16M-16 -128H-3M3 -128H16M-16 -116H16" stroke="${GOLD}" stroke-width="6"/>`,
)
const face = [
  `<circle r="${RADIUS}" fill="${STONE}" stroke="${DARK}" stroke-width="9"/>`,
  `<circle r="152" fill="none" stroke="${GOLD}" stroke-width="6"/><circle r="100" fill="${DARK}" stroke="${GOLD}" stroke-width="6"/>`,
  signs,
].join('')

/** Draws one side of the broken seal. */
function half(name: string, side: 1 | -1): Piece {
  const edge = CRACK.map((x, at) => `${x} ${-190 + (at * 380) / (CRACK.length - 1)}`).join('L')
  return {
    name,
    size: [380, 380],
    draw: () =>
      `<clipPath id="${name}"><path d="M${edge}L${side * 190} 190V-190Z"/></clipPath><g clip-path="url(#${name})">${face}${letters('封', 0, 0, { size: 150, fill: GOLD, outline: DARK })}<path d="M${edge}" fill="none" stroke="#ffe9a8" stroke-width="7"/></g>`,
  }
}
const SHARD: Piece = {
  name: 'shard',
  size: [80, 80],
  draw: () =>
    `<path d="M-30 -22L18 -32L32 12L-8 32Z" fill="${STONE}" stroke="${DARK}" stroke-width="6" stroke-linejoin="round"/><path d="M-14 -10L16 8" stroke="${GOLD}" stroke-width="5"/>`,
}

const FLIES = [
  [-280, 170],
  [260, 210],
  [-230, -190],
  [250, -150],
  [-60, 290],
  [80, -270],
] as const
const BREAKS = 620
const shaken = (side: 1 | -1) => ({
  turn: `0 0, 90 -4, 180 4, 270 -6, 360 6, 450 -7, 540 6, ${BREAKS} 0 out, 1200 ${side * 34}`,
  move: `0 0 0 hold, ${BREAKS} 0 0 out, 1200 ${side * 230} -50`,
  colour: fade(900, 1240),
})

/** shakes and breaks, with light between its halves */
export const sealBreaks: Effect = {
  unit: 1,
  length: 1300,
  pieces: [RAYS, GLOW, half('left', -1), half('right', 1), SHARD, SPARK],
  bones: {
    rays: {
      piece: 'rays',
      size: `0 0 0 hold, ${BREAKS} 0.2 0.2 out, 900 1 1, 1300 1.1 1.1`,
      turn: '0 0 line, 1300 60 line',
      colour: fade(1020, 1300),
    },
    light: {
      piece: 'glow',
      size: `0 1.4 1.4, 540 2 2 out, ${BREAKS + 120} 4.2 4.2, 1300 3 3`,
      colour: fade(960, 1300),
    },
    left: { piece: 'left', ...shaken(-1) },
    right: { piece: 'right', ...shaken(1) },
    ...Object.fromEntries(
      FLIES.map(([x, y], i) => [
        `shard${i}`,
        {
          piece: i % 2 ? 'spark' : 'shard',
          move: `0 0 0 hold, ${BREAKS} 0 0 out, 1260 ${x} ${y}`,
          size: `0 0 0 hold, ${BREAKS} 1.2 1.2, 1260 0.3 0.3`,
          turn: `0 0 hold, ${BREAKS} 0, 1260 ${x > 0 ? 260 : -260}`,
          colour: fade(1080, 1270),
        },
      ]),
    ),
  },
  events: `${BREAKS} attack`,
}

const RING: Piece = {
  name: 'ring',
  size: [400, 400],
  draw: ([light, middle]) =>
    `<circle r="178" fill="none" stroke="${middle}" stroke-width="14" opacity=".5"/><circle r="178" fill="none" stroke="${light}" stroke-width="5" stroke-dasharray="60 26"/>`,
  light: true,
}
const WHOLE: Piece = {
  name: 'seal',
  size: [380, 380],
  draw: () => `${face}${letters('愿', 0, 0, { size: 150, fill: GOLD, outline: DARK })}`,
}

/** waits for a wish: a ring turns around it, and sparks rise */
export const sealWaits: Effect = {
  loop: true,
  length: 4000,
  pieces: [GLOW, RING, WHOLE, SPARK],
  bones: {
    light: { piece: 'glow', size: '0 2.2 2.2, 2000 2.6 2.6, 4000 2.2 2.2', colour: '0 ffffff88' },
    ring: { piece: 'ring', turn: '0 0 line, 4000 90 line' },
    seal: { piece: 'seal', size: '0 0.9 0.9, 2000 0.94 0.94, 4000 0.9 0.9' },
    ...Object.fromEntries(
      [-150, 40, 140, -60].map((x, i) => {
        const start = 100 + i * 800
        return [
          `spark${i}`,
          {
            piece: 'spark',
            at: [x, 150] as const,
            move: `0 0 0 hold, ${start} 0 0 line, ${start + 1300} ${x > 0 ? -16 : 16} 240, 4000 0 240`,
            size: `0 0 0 hold, ${start} 0.3 0.3, ${start + 500} 1.5 1.5, ${start + 1300} 0 0, 4000 0 0`,
          },
        ]
      }),
    ),
  },
}
