// The entrance of a boss: fire along the edges of the screen, a shock where it lands, and a warning.
import { letters } from '../../letters'
import { appear, type Effect, fade, GLOW, type Piece, SPARK, type Tones } from './kind'
import { burn } from './states'

const FLAME = burn.pieces.find(({ name }) => name === 'flame') as Piece
const LOOP = 1200
/** the edge of the screen, from the place where the fire is played */
const EDGE = 170
const EMBERS = [-760, -470, -160, 180, 500, 790]

/** embers that rise one after the other */
function embers(way: 1 | -1): Effect['bones'] {
  return Object.fromEntries(
    EMBERS.map((x, i) => {
      const from = (i * 410) % (LOOP - 500)
      return [
        `ember${i}`,
        {
          piece: 'spark',
          at: [x, -way * EDGE] as const,
          move: `0 0 0 hold, ${from} 0 0 out, ${from + 480} ${i % 2 ? 50 : -40} ${way * (130 + 20 * (i % 3))}`,
          size: `0 0 0 hold, ${from} 0.8 0.8 line, ${from + 480} 0 0`,
        },
      ]
    }),
  )
}

const flames = (): Effect['bones'] =>
  Object.fromEntries(
    Array.from({ length: 9 }, (_, i) => {
      const [low, high] = i % 2 ? [0.7, 1.05] : [1.1, 0.75]
      return [
        `flame${i}`,
        {
          piece: 'flame',
          at: [(i - 4) * 212 + (i % 3) * 22, -EDGE + 4] as const,
          size: `0 1.3 ${low}, ${LOOP / 4} 1.15 ${high}, ${LOOP / 2} 1.35 ${low}, ${(3 * LOOP) / 4} 1.2 ${high}, ${LOOP} 1.3 ${low}`,
          turn: `0 -4, ${LOOP / 3} 5, ${(2 * LOOP) / 3} -6, ${LOOP} -4`,
        },
      ]
    }),
  )

/** low, so that it hides neither buttons nor bars */
export const fieryEdge = (isUpper: boolean): Effect => ({
  loop: true,
  length: LOOP,
  pieces: isUpper ? [GLOW, SPARK] : [GLOW, FLAME, SPARK],
  bones: {
    light: { piece: 'glow', size: `0 13 3.4, ${LOOP / 2} 13 4, ${LOOP} 13 3.4` },
    ...(isUpper ? {} : flames()),
    ...embers(isUpper ? -1 : 1),
  },
})

const WAVE: Piece = {
  name: 'wave',
  size: [320, 320],
  draw: ([light, middle]) =>
    `<circle r="146" fill="none" stroke="${middle}" stroke-width="20" opacity=".55"/><circle r="146" fill="none" stroke="${light}" stroke-width="6"/>`,
}

/** fire behind the face of the present boss */
export const menace: Effect = {
  loop: true,
  length: LOOP,
  pieces: [GLOW, SPARK],
  bones: {
    light: { piece: 'glow', size: `0 1.7 1.7, ${LOOP / 2} 2.2 2.2, ${LOOP} 1.7 1.7` },
    ...Object.fromEntries(
      [-60, 4, 62].map((x, i) => [
        `spark${i}`,
        {
          piece: 'spark',
          at: [x, -60] as const,
          move: `0 0 0 hold, ${i * 260} 0 0 out, ${i * 260 + 600} ${i % 2 ? 12 : -10} 70`,
          size: `0 0 0 hold, ${i * 260} 0.7 0.7 line, ${i * 260 + 600} 0 0`,
        },
      ]),
    ),
  },
}

/** as long as the picture of the boss stays */
export const shock: Effect = {
  length: 1450,
  pieces: [GLOW, WAVE, SPARK],
  bones: {
    light: { piece: 'glow', size: '0 0 0 hold, 240 1 1 out, 330 10 10, 1450 7 7', colour: fade(340, 900) },
    ...Object.fromEntries(
      [250, 400].map((from, i) => [
        `wave${i}`,
        {
          piece: 'wave',
          size: `0 0 0 hold, ${from} 0.6 0.6 out, ${from + 560} 6.4 6.4`,
          colour: appear(from, from + 160, from + 560),
        },
      ]),
    ),
    ...Object.fromEntries(
      [20, 75, 140, 200, 265, 320].map((angle, i) => {
        const [x, y] = [Math.cos((angle * Math.PI) / 180), Math.sin((angle * Math.PI) / 180)]
        return [
          `spark${i}`,
          {
            piece: 'spark',
            move: `0 0 0 hold, 260 ${Math.round(200 * x)} ${Math.round(200 * y)} out, 980 ${Math.round(820 * x)} ${Math.round(820 * y)}`,
            size: '0 0 0 hold, 260 2.6 2.6 line, 980 0 0',
          },
        ]
      }),
    ),
  },
}

const band = ([light, middle]: Tones) =>
  `<rect x="-150" y="-120" width="300" height="240" fill="#1a0908" opacity=".84"/><rect x="-150" y="-120" width="300" height="8" fill="${middle}"/><rect x="-150" y="-104" width="300" height="3" fill="${light}" opacity=".7"/><rect x="-150" y="112" width="300" height="8" fill="${middle}"/><rect x="-150" y="101" width="300" height="3" fill="${light}" opacity=".7"/>`

/** height above the heads of the fighting units */
const SKY = -825

/** a band across the whole screen with the warning */
export const warning: Effect = {
  length: 1400,
  pieces: [
    { name: 'band', size: [300, 240], draw: band },
    GLOW,
    {
      name: 'words',
      size: [820, 240],
      draw: () => letters('首领来袭', 0, 0, { size: 168, fill: '#fff1c4', outline: '#8c1410', rim: '#ffb35a' }, 780),
    },
    SPARK,
  ],
  bones: {
    band: { piece: 'band', at: [0, SKY], size: '0 7 0 out, 170 7 1, 1220 7 1 in, 1400 7 0' },
    light: { piece: 'glow', at: [0, SKY], size: '0 0 0 out, 300 9 2.6, 1220 7 2, 1400 7 0', colour: fade(1100, 1390) },
    words: {
      piece: 'words',
      at: [0, SKY],
      size: '0 0 0 hold, 130 2.3 2.3 in, 310 0.94 0.94, 390 1 1 line, 1200 1.06 1.06 in, 1400 1.5 1.5',
      colour: '0 ffffff00 hold, 130 ffffff00 line, 280 ffffffff line, 1200 ffffffff line, 1390 ffffff00',
    },
    sparkA: { piece: 'spark', at: [-420, SKY - 40], size: '0 0 0 hold, 330 0.4 0.4, 520 2.4 2.4, 900 0 0' },
    sparkB: { piece: 'spark', at: [400, SKY + 50], size: '0 0 0 hold, 470 0.4 0.4, 660 2 2, 1050 0 0' },
  },
}
