// Effects of calling spirits: a cup of lots that is shaken, and the waiting spirit.
import { part } from '../../drawing'
import type { FigureSpec } from '../../kit/figures'
import { stroke } from '../../kit/svg'
import { letters } from '../../letters'
import { figure } from '../../signs'
import { type Effect, fade, GLOW, type Piece, RAYS, SPARK, star } from './kind'

const GOLD = '#f2c25c'

export const RING: Piece = {
  name: 'ring',
  size: [340, 340],
  draw: ([light, middle]) =>
    `<circle r="150" fill="none" stroke="${middle}" stroke-width="20" opacity=".5"/><circle r="150" fill="none" stroke="${light}" stroke-width="6"/>`,
  light: true,
}

/** sparks that fly outwards from the middle and fade */
export const flyingSparks = (from: number, until: number, middle: readonly [number, number]): Effect['bones'] =>
  Object.fromEntries(
    [-200, -130, -50, 60, 140, 210].map((x, i) => [
      `spark${i}`,
      {
        piece: 'spark',
        at: middle,
        move: `0 0 0 hold, ${from} 0 0 out, ${until} ${x} ${110 + 70 * (i % 3)}`,
        size: `0 0 0 hold, ${from} 0.5 0.5, ${from + 160} ${1 + (i % 3) * 0.4} ${1 + (i % 3) * 0.4}, ${until} 0 0`,
        turn: `0 0, ${until} ${x}`,
      },
    ]),
  )

// ---------------------------------------------------------------- lots

const BAMBOO = ['#f4d898', '#d9a95c', '#5a3412'] as const
const stick = (x: number, turn: number, rise: number): string =>
  [
    `<g transform="translate(${x} 40) rotate(${turn})">`,
    `<path d="M-13 0V${-190 - rise}Q0 ${-206 - rise} 13 ${-190 - rise}V0Z" fill="${BAMBOO[0]}" stroke="${BAMBOO[2]}" stroke-width="5"/>`,
    `<path d="M-11 ${-160 - rise}V${-188 - rise}Q0 ${-202 - rise} 11 ${-188 - rise}V${-160 - rise}Z" fill="#d23a28"/>`,
    '</g>',
  ].join('')
const STICKS = [
  [-62, -15, 4],
  [62, 15, 10],
  [-34, -8, 26],
  [36, 8, 18],
  [-6, -2, 44],
  [16, 3, 8],
] as const

const CUP: Piece = {
  name: 'cup',
  size: [330, 500],
  draw: () =>
    [
      ...STICKS.map(([x, turn, rise]) => stick(x, turn, rise)),
      `<path d="M-104 -10H104L88 226Q0 250 -88 226Z" fill="${BAMBOO[1]}" stroke="${BAMBOO[2]}" stroke-width="8" stroke-linejoin="round"/>`,
      `<path d="M46 -6H100L86 222Q66 230 40 233Z" fill="#a8702e" opacity=".55"/>`,
      stroke('M-78 24L-68 196', '#fff2c8', 10, 0.7),
      `<path d="M-108 -22H108V14H-108Z" fill="#b8302a" stroke="${BAMBOO[2]}" stroke-width="7" stroke-linejoin="round"/>`,
      `<path d="M-94 184L-91 222Q0 246 91 222L94 184Q0 206 -94 184Z" fill="#b8302a" stroke="${BAMBOO[2]}" stroke-width="7" stroke-linejoin="round"/>`,
      `<path d="M-108 -4H108M-92 204Q0 226 92 204" fill="none" stroke="${GOLD}" stroke-width="5"/>`,
      `<circle cy="104" r="52" fill="#fff4d6" stroke="#b8302a" stroke-width="8"/>`,
      letters('签', 0, 104, { size: 66, fill: '#a6241c' }),
    ].join(''),
}
const FALLEN: Piece = {
  name: 'fallen',
  size: [70, 330],
  draw: () =>
    [
      `<path d="M-24 150V-138Q0 -166 24 -138V150Q0 160 -24 150Z" fill="#fbe6b0" stroke="${BAMBOO[2]}" stroke-width="7"/>`,
      '<path d="M-20 -92V-136Q0 -158 20 -136V-92Z" fill="#d23a28"/>',
      letters('上', 0, -44, { size: 42, fill: '#a6241c' }),
      letters('上', 0, 6, { size: 42, fill: '#a6241c' }),
      letters('签', 0, 58, { size: 42, fill: '#a6241c' }),
    ].join(''),
}

const cupPieces = [RAYS, GLOW, RING, CUP, FALLEN, SPARK]

/** shaken until one lot jumps out and lies in its light; "idle": it stands still */
export const lotCup: Effect = {
  unit: 1,
  length: 1450,
  pieces: cupPieces,
  bones: {
    light: { piece: 'glow', size: '0 2.2 2.2, 700 2.6 2.6 out, 1050 4.4 4.4, 1450 4 4', colour: fade(1200, 1450) },
    rays: {
      piece: 'rays',
      size: '0 0 0 hold, 900 0.2 0.2 out, 1150 1 1, 1450 1.1 1.1',
      turn: '0 0 line, 1450 60 line',
      colour: fade(1200, 1450),
    },
    cup: {
      piece: 'cup',
      turn: '0 0, 70 -10, 160 11, 250 -12, 340 12, 430 -12, 520 11, 610 -9, 700 6, 780 0',
      move: '0 0 0, 70 -14 10, 160 14 0, 250 -14 12, 340 14 0, 430 -14 12, 520 12 0, 610 -8 8, 700 0 -8, 800 0 0 in, 1100 0 -50',
      size: '0 1 1, 700 1 1, 760 1.06 0.94, 840 1 1',
      colour: '0 ffffffff line, 900 ffffffff line, 1150 ffffff66 line, 1450 ffffff33 line',
    },
    ring: { piece: 'ring', size: '0 0 0 hold, 960 0.3 0.3 out, 1350 1.7 1.7', colour: fade(1050, 1350) },
    lot: {
      piece: 'fallen',
      at: [0, -130],
      move: '0 0 0 hold, 640 0 0 out, 860 60 150 in, 1060 0 -100',
      turn: '0 0 hold, 640 0 line, 1060 360 line',
      size: '0 0 0 hold, 640 0.5 0.5, 860 0.7 0.7, 1060 1.15 1.15 out, 1140 1 1, 1450 1.05 1.05',
    },
    ...flyingSparks(980, 1400, [0, 0]),
  },
  events: '1060 attack',
  more: {
    idle: {
      loop: true,
      length: 2800,
      bones: {
        light: { size: '0 3 3, 1400 3.4 3.4, 2800 3 3', colour: '0 ffffffcc' },
        rays: { size: '0 0 0' },
        ring: { size: '0 0 0' },
        lot: { size: '0 0 0' },
        cup: { move: '0 0 0, 1400 0 6, 2800 0 0', turn: '0 0, 2000 0, 2100 2.5, 2250 -2.5, 2400 0, 2800 0' },
        ...Object.fromEntries([0, 1, 2, 3, 4, 5].map((i) => [`spark${i}`, { size: '0 0 0' }])),
      },
    },
  },
}

// ---------------------------------------------------------------- the spirit

const FOX: FigureSpec = { name: '灵狐', beast: { species: 'nineTails', fierce: false, coat: 'white' } }
const SPIRIT: Piece = {
  name: 'spirit',
  size: [420, 420],
  draw: () => part(figure(FOX, 400), { x: -176, y: -200 }),
}
const CLOUD: Piece = {
  name: 'cloud',
  size: [460, 130],
  draw: ([light, middle]) =>
    [
      `<path d="M-210 40Q-220 -4 -160 -6Q-150 -52 -90 -40Q-60 -66 0 -46Q60 -70 96 -36Q156 -46 160 -4Q216 0 206 40Q0 66 -210 40Z" fill="${light}" stroke="${middle}" stroke-width="6"/>`,
      stroke('M-130 14q30 -26 60 0M-20 18q34 -30 66 0M84 14q26 -22 50 2', middle, 7, 0.9),
    ].join(''),
}
const FLOWER: Piece = {
  name: 'flower',
  size: [60, 60],
  draw: ([light, middle]) => `<path d="${star(5, 27, 12)}" fill="${light}" stroke="${middle}" stroke-width="4"/>`,
}

/** floats on its cloud and looks at the player */
export const waitingSpirit: Effect = {
  unit: 1,
  loop: true,
  length: 3600,
  names: ['idle'],
  pieces: [RAYS, GLOW, RING, CLOUD, SPIRIT, FLOWER],
  bones: {
    rays: {
      piece: 'rays',
      size: '0 1 1, 1800 1.08 1.08, 3600 1 1',
      turn: '0 0 line, 3600 25.7 line',
      colour: '0 ffffff77',
    },
    light: { piece: 'glow', size: '0 4 4, 1800 4.5 4.5, 3600 4 4' },
    ring: { piece: 'ring', size: '0 1.35 1.35, 1800 1.42 1.42, 3600 1.35 1.35', colour: '0 ffffff99' },
    spirit: { piece: 'spirit', move: '0 0 0, 1800 0 16, 3600 0 0', turn: '0 -1, 1800 1, 3600 -1' },
    cloud: { piece: 'cloud', at: [0, 196], move: '0 0 0, 1800 0 10, 3600 0 0' },
    ...Object.fromEntries(
      [-210, -150, 150, 214].map((x, i) => [
        `flower${i}`,
        {
          piece: 'flower',
          at: [x, 60 - (i % 2) * 150] as const,
          move: `0 0 0, ${900 + i * 500} ${i % 2 ? 14 : -14} 26, 3600 0 0`,
          turn: '0 0 line, 3600 72 line',
          size: `0 0.6 0.6, ${900 + i * 500} 1 1, 3600 0.6 0.6`,
        },
      ]),
    ),
  },
}
