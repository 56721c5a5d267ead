import { stroke } from '../../kit/svg'
import { letters } from '../../letters'
import { beams, type Effect, GLOW, SPARK } from './kind'

const FAN = beams(12, 44, 310)

const GOLD = '#f2c25c'
/** red for a victory; a defeat has the colour of the tones */
const SILK = ['#ffd676', '#d24a38', '#a62822', '#74161a'] as const

const ribbon =
  (shines: boolean) =>
  ([light, middle, dark]: readonly string[]): string => {
    const [thread, bright, silk, shade] = shines ? SILK : [light, middle, dark, dark]
    const tail = (side: number) =>
      `<path transform="scale(${side} 1)" d="M262 -40L436 -34L398 14L436 62L250 52Z" fill="${shade}" stroke="${GOLD}" stroke-width="6" stroke-linejoin="round"/>`
    const band = 'M-330 -66Q0 -102 330 -66L320 56Q0 24 -320 56Z'
    return [
      `<linearGradient id="silk${shines}" x1="0" y1="0" x2="0" y2="1"><stop stop-color="${bright}"/><stop offset="1" stop-color="${silk}"/></linearGradient>`,
      tail(1),
      tail(-1),
      `<path d="${band}" fill="url(#silk${shines})" stroke="${GOLD}" stroke-width="9" stroke-linejoin="round"/>`,
      stroke('M-308 -50Q0 -84 308 -50M-300 38Q0 8 300 38', thread as string, 4, 0.8),
    ].join('')
  }

/** rises with a swing, then stays and shines */
export function headline(words: string, shines: boolean): Effect {
  const spread = words.length > 5 ? 104 : 128
  const back = {
    piece: 'rays',
    colour: shines ? '0 ffffff00 line, 500 ffffffcc line' : '0 ffffff00 line, 500 ffffff00',
  }
  return {
    unit: 0.56,
    length: 900,
    pieces: [
      GLOW,
      FAN,
      SPARK,
      { name: 'ribbon', size: [900, 200], draw: ribbon(shines) },
      {
        name: 'words',
        size: [760, 200],
        draw: () => letters(words, 0, -14, { size: spread, fill: '#fffbe0', outline: '#7a1c10', rim: '#ffe9a8' }, 620),
      },
    ],
    bones: {
      rays: { ...back, turn: '0 0 line, 900 20 line', size: '0 0.2 0.2 out, 500 1.1 1.1, 900 1.1 1.1' },
      ribbon: { piece: 'ribbon', size: '0 0.1 0.7 out, 260 1.06 1, 360 1 1, 900 1 1' },
      words: {
        piece: 'words',
        size: '0 0 0 hold, 180 2.2 2.2 in, 400 0.94 0.94, 500 1 1, 900 1 1',
        colour: '0 ffffff00 hold, 180 ffffff00 line, 380 ffffffff line',
      },
      sparkA: {
        piece: 'spark',
        at: [-300, -40],
        size: '0 0 0 hold, 400 0.4 0.4, 560 2 2, 860 0 0',
        turn: '0 0, 900 160',
      },
      sparkB: {
        piece: 'spark',
        at: [280, 20],
        size: '0 0 0 hold, 480 0.4 0.4, 640 1.6 1.6, 900 0 0',
        turn: '0 0, 900 -160',
      },
    },
    events: '400 show',
    names: ['award', 'effect', 'appear'],
    more: {
      idle: {
        loop: true,
        length: 4000,
        bones: {
          rays: {
            turn: '0 20 line, 4000 140 line',
            size: '0 1.1 1.1, 2000 1.16 1.16, 4000 1.1 1.1',
            colour: '0 ffffffcc',
          },
          words: { size: '0 1 1, 2000 1.03 1.03, 4000 1 1' },
          sparkA: { size: '0 0 0, 500 1.6 1.6, 1100 0 0, 4000 0 0', turn: '0 0, 1100 160, 4000 160' },
          sparkB: { size: '0 0 0, 1900 0 0, 2400 1.6 1.6, 3000 0 0, 4000 0 0', turn: '0 0, 3000 160, 4000 160' },
        },
      },
    },
  }
}

const EDGE = 142
/** a light that runs around an item cell with a claimable item */
export const prize: Effect = {
  loop: true,
  length: 1600,
  pieces: [
    {
      name: 'frame',
      size: [330, 330],
      draw: ([light, middle]) =>
        [
          `<rect x="-${EDGE}" y="-${EDGE}" width="${EDGE * 2}" height="${EDGE * 2}" rx="30" fill="none" stroke="${middle}" stroke-width="22" opacity=".45"/>`,
          `<rect x="-${EDGE}" y="-${EDGE}" width="${EDGE * 2}" height="${EDGE * 2}" rx="30" fill="none" stroke="${light}" stroke-width="7"/>`,
        ].join(''),
      light: true,
    },
    SPARK,
    GLOW,
  ],
  bones: {
    frame: {
      piece: 'frame',
      size: '0 1 1, 800 1.04 1.04, 1600 1 1',
      colour: '0 ffffffaa, 800 ffffffff, 1600 ffffffaa',
    },
    runner: runner(0, 'spark'),
    other: runner(2, 'spark'),
    light: runner(0, 'glow'),
  },
}

/** runs around the edge of the cell, starting at one of its corners */
function runner(from: number, piece: string): Effect['bones'][string] {
  const corners = [
    [-EDGE, EDGE],
    [EDGE, EDGE],
    [EDGE, -EDGE],
    [-EDGE, -EDGE],
  ]
  const move = Array.from({ length: 5 }, (_, i) => {
    const [x, y] = corners[(from + i) % 4] as [number, number]
    return `${i * 400} ${x} ${y} line`
  })
  const size = piece === 'glow' ? '0 0.6 0.6' : '0 1.5 1.5, 800 1.1 1.1, 1600 1.5 1.5'
  return { piece, move: move.join(', '), size, turn: '0 0 line, 1600 360 line' }
}

/** sparks, one after the other */
const sparksAt = (...places: readonly (readonly [number, number])[]): Effect => ({
  loop: true,
  length: 2400,
  pieces: [SPARK],
  bones: Object.fromEntries(
    places.map((at, i) => {
      const start = 100 + i * 700
      const size = `0 0 0 hold, ${start} 0 0, ${start + 260} 1.1 1.1, ${start + 600} 0 0, 2400 0 0`
      return [`spark${i}`, { piece: 'spark', at, size, turn: '0 0 line, 2400 360 line' }]
    }),
  ),
})

/** sparks on a small label */
export const twinkle = sparksAt([-110, -34], [104, 30], [30, -40])

/** sparks on the chosen tab of a page */
export const tabSpark = sparksAt([-48, -30], [50, -12], [38, 32])

/** sparks at the corner of a speech bubble, within its edge */
export const cornerSpark = sparksAt([-5, 2], [5, -3], [0, 4])

/** a small silk flag on goods, with a spark now and then */
export const goodsFlag = (words: string, silk: string): Effect => ({
  loop: true,
  length: 2600,
  pieces: [
    {
      name: 'flag',
      size: [190, 96],
      draw: () =>
        [
          `<path d="M-88 -38H88L72 0L88 38H-88L-72 0Z" fill="${silk}" stroke="${GOLD}" stroke-width="7" stroke-linejoin="round"/>`,
          letters(words, 0, -3, { size: 56, fill: '#fffbe0', outline: '#5a1008' }, 140),
        ].join(''),
    },
    SPARK,
  ],
  bones: {
    flag: { piece: 'flag', size: '0 1 1, 1300 1.06 1.06, 2600 1 1' },
    sparkA: { piece: 'spark', at: [-70, -34], size: '0 0 0, 300 0 0, 560 1.3 1.3, 900 0 0, 2600 0 0' },
    sparkB: { piece: 'spark', at: [74, 30], size: '0 0 0, 1400 0 0, 1700 1.3 1.3, 2100 0 0, 2600 0 0' },
  },
})

/** light that passes over a line of words */
export const gleam: Effect = {
  length: 1300,
  pieces: [GLOW, SPARK],
  bones: {
    light: {
      piece: 'glow',
      at: [-420, 0],
      move: '0 0 0, 700 840 0, 1300 840 0',
      size: '0 0.4 0.7, 350 1.6 0.9, 700 0.4 0.7',
      colour: '0 ffffff00 line, 120 ffffffdd line, 560 ffffffdd line, 700 ffffff00',
    },
    sparkA: { piece: 'spark', at: [-300, -44], size: '0 0 0, 250 1.4 1.4, 600 0 0, 1300 0 0', turn: '0 0, 600 120' },
    sparkB: { piece: 'spark', at: [40, 50], size: '0 0 0, 300 0 0, 520 1.6 1.6, 900 0 0', turn: '0 0, 900 -160' },
    sparkC: { piece: 'spark', at: [330, -40], size: '0 0 0, 500 0 0, 760 1.8 1.8, 1200 0 0', turn: '0 0, 1200 160' },
  },
}

/** a ring where a finger touched the screen */
export const ripple: Effect = {
  length: 420,
  pieces: [
    {
      name: 'ring',
      size: [200, 200],
      draw: ([light]) => `<circle r="90" fill="none" stroke="${light}" stroke-width="9"/>`,
    },
    SPARK,
  ],
  bones: {
    ring: { piece: 'ring', size: '0 0.1 0.1 out, 400 1 1', colour: '0 ffffffdd line, 180 ffffffdd line, 400 ffffff00' },
    ...Object.fromEntries(
      [30, 102, 174, 246, 318].map((angle, i) => {
        const x = Math.round(96 * Math.cos((angle * Math.PI) / 180))
        const y = Math.round(96 * Math.sin((angle * Math.PI) / 180))
        return [
          `spark${i}`,
          { piece: 'spark', move: `0 0 0 out, 400 ${x} ${y}`, size: '0 0.5 0.5, 90 0.9 0.9, 400 0 0' },
        ]
      }),
    ),
  },
}

/** rings close around the control that the player should tap */
export const lookHere: Effect = {
  length: 900,
  pieces: [
    {
      name: 'ring',
      size: [300, 300],
      draw: ([light, middle]) =>
        `<circle r="132" fill="none" stroke="${middle}" stroke-width="22" opacity=".5"/><circle r="132" fill="none" stroke="${light}" stroke-width="9"/>`,
    },
  ],
  bones: Object.fromEntries(
    [0, 200, 400].map((start) => [
      `ring${start}`,
      {
        piece: 'ring',
        size: `0 2.4 2.4 hold, ${start} 2.4 2.4 in, ${start + 440} 0.6 0.6`,
        colour: `0 ffffff00 hold, ${start} ffffff00 line, ${start + 160} ffffffff line, ${start + 360} ffffffff line, ${start + 440} ffffff00`,
      },
    ]),
  ),
}

const HAND =
  'M-8 -104C-22 -104 -26 -92 -24 -78L-14 6C-34 -8 -56 -6 -58 8C-58 20 -30 40 -14 66C-4 84 8 92 36 92C70 92 84 74 86 44C88 20 84 -2 74 -8C66 -12 60 -8 58 -2C54 -12 40 -14 36 -6C32 -16 16 -16 12 -6L4 -78C4 -94 2 -104 -8 -104Z'
/** shows the player where to tap */
export const finger: Effect = {
  loop: true,
  length: 1000,
  pieces: [
    {
      name: 'hand',
      size: [220, 240],
      draw: () =>
        `<path d="${HAND}" fill="#fff4e2" stroke="#4a2a1c" stroke-width="8" stroke-linejoin="round"/>${stroke('M36 0V30M58 4V32M12 0V28', '#d9a982', 6)}`,
    },
    {
      name: 'ring',
      size: [240, 240],
      draw: ([light, middle]) =>
        `<circle r="104" fill="none" stroke="${middle}" stroke-width="18" opacity=".5"/><circle r="104" fill="none" stroke="${light}" stroke-width="8"/>`,
    },
  ],
  bones: {
    ring: {
      piece: 'ring',
      size: '0 0.2 0.2, 300 0.25 0.25 out, 1000 1.1 1.1',
      colour: '0 ffffff00 hold, 300 ffffffff line, 1000 ffffff00',
    },
    hand: {
      piece: 'hand',
      at: [38, 110],
      move: '0 16 -26, 300 0 0, 460 0 0, 1000 16 -26',
      size: '0 1 1, 300 0.92 0.92, 460 0.94 0.94, 1000 1 1',
    },
  },
}
