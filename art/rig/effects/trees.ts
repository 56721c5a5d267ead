// A tree of wishes or prizes that is struck by an axe.
import { type Effect, fade, GLOW, type Piece, SPARK } from './kind'

const CHIP: Piece = {
  name: 'chip',
  size: [40, 40],
  draw: () => '<path d="M-15 4L-5 -14L13 -9L15 8L2 15Z" fill="#c99a66" stroke="#4a2a18" stroke-width="3.500"/>',
}
const LEAF: Piece = {
  name: 'leaf',
  size: [44, 44],
  draw: () =>
    '<path d="M-18 12Q-16 -16 18 -16Q18 14 -18 12Z" fill="#b9e07a" stroke="#3f7a3a" stroke-width="3"/><path d="M-16 11Q0 2 14 -12" fill="none" stroke="#3f7a3a" stroke-width="2"/>',
}
/** light in the crown, as wide as the crown */
const CROWN: Piece = {
  name: 'crown',
  size: [560, 400],
  draw: ([light, middle]) =>
    `${[
      [-150, 40, 110],
      [0, -60, 140],
      [150, 40, 110],
      [0, 70, 120],
    ]
      .map(([x, y, r]) => `<circle cx="${x}" cy="${y}" r="${r}" fill="${middle}" opacity=".3"/>`)
      .join('')}<circle cy="0" r="110" fill="${light}" opacity=".3"/>`,
  light: true,
}

/** places of the axe's hit and of the crown, in pixels from the tree's middle */
const HIT = [40, 140] as const
const CROWN_AT = [0, -60] as const
/** falling things: their places in the crown, and the times when they fall */
const FALLS: readonly (readonly [x: number, y: number, from: number])[] = [
  [-180, -20, 90],
  [-150, -130, 200],
  [-90, 20, 60],
  [-30, -170, 260],
  [20, -40, 130],
  [80, -150, 40],
  [130, 10, 220],
  [160, -90, 100],
  [186, 0, 170],
]
const LENGTH = 1100
const GROUND = 232

const falling = ([x, y, from]: (typeof FALLS)[number], piece: string, size: number, sway: number) => ({
  piece,
  at: [x, y] as const,
  move: `0 0 0 hold, ${from} 0 0 in, ${from + 330} ${sway} ${Math.round((y - GROUND) * 0.42)} line, ${from + 760} ${-sway} ${y - GROUND}`,
  turn: `0 0 line, ${LENGTH} ${sway * 9} line`,
  size: `0 0 0 hold, ${from} ${size} ${size} hold, ${from + 640} ${size} ${size} line, ${from + 780} 0 0`,
})

/** the crown flashes and trembles, light and leaves fall from it, and chips fly */
export const treeStruck: Effect = {
  unit: 1,
  length: LENGTH,
  pieces: [GLOW, CROWN, LEAF, CHIP, SPARK],
  bones: {
    crown: {
      piece: 'crown',
      at: CROWN_AT,
      move: '0 0 0, 70 12 0, 140 -11 0, 210 8 0, 280 -6 0, 350 0 0',
      size: '0 0.78 0.78 out, 160 0.88 0.88, 700 0.85 0.85',
      colour: `0 ffffff00 line, 60 ffffffff line, 260 ffffffcc line, 760 ffffff00 line`,
    },
    flash: { piece: 'glow', at: HIT, size: '0 0.3 0.3 out, 110 1.5 1.5, 300 0.4 0.4', colour: fade(120, 300) },
    ...Object.fromEntries(
      FALLS.flatMap((place, i) => [
        [`leaf${i}`, falling([place[0] + 26, place[1] + 30, place[2]], 'leaf', 0.8 + (i % 3) * 0.15, i % 2 ? 26 : -26)],
        [`halo${i}`, falling(place, 'glow', 0.34, 0)],
        [`light${i}`, falling(place, 'spark', 0.7 + (i % 2) * 0.3, 0)],
      ]),
    ),
    ...Object.fromEntries(
      [-120, -60, -20, 50, 90, 140].map((x, i) => [
        `chip${i}`,
        {
          piece: 'chip',
          at: HIT,
          move: `0 0 0 out, 190 ${x * 0.7} ${70 + 24 * (i % 3)} in, 430 ${x} ${HIT[1] - GROUND}`,
          turn: `0 0 line, 430 ${x * 4} line`,
          size: '0 1 1 hold, 360 1 1 line, 430 0 0',
        },
      ]),
    ),
  },
}
