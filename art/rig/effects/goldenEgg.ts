// A golden egg, and the hammer that opens it.
import { type Act, type Effect, fade, GLOW, type Piece, SPARK } from './kind'

interface Shell {
  readonly gold: string
  readonly shade: string
  /** colour of its pattern */
  readonly gem: string
  /** number of its bands */
  readonly bands: number
}
/** by grade: higher grades have more ornaments */
export const SHELLS = {
  jade: { gold: '#ffd45e', shade: '#c8821c', gem: '#4fb98a', bands: 1 },
  violet: { gold: '#ffdc74', shade: '#c47a1a', gem: '#a06ae0', bands: 2 },
  fire: { gold: '#ffe58c', shade: '#c06a14', gem: '#e8503a', bands: 3 },
} as const satisfies { readonly [name: string]: Shell }

const EGG = 'M0 -160C70 -160 120 -40 120 40C120 110 66 160 0 160C-66 160 -120 110 -120 40C-120 -40 -70 -160 0 -160Z'
/** the line where it breaks */
const EDGE = 'L84 22L44 -22L0 22L-44 -22L-84 22'
const HALVES = {
  upper: `M-140 -180H140V-10${EDGE}L-140 -10Z`,
  lower: `M140 180V-10${EDGE}L-140 -10V180Z`,
} as const

const band = (y: number, gem: string): string =>
  [
    `<path d="M-130 ${y}Q0 ${y + 44} 130 ${y}" fill="none" stroke="#7a3c0a" stroke-width="22"/>`,
    `<path d="M-130 ${y}Q0 ${y + 44} 130 ${y}" fill="none" stroke="#fff0b0" stroke-width="12"/>`,
    ...[-70, 0, 70].map((x) => {
      const at = y + 22 - (x * x) / 400
      return `<path d="M${x} ${at - 18}L${x + 14} ${at}L${x} ${at + 18}L${x - 14} ${at}Z" fill="${gem}" stroke="#7a3c0a" stroke-width="4"/>`
    }),
  ].join('')

const half = (part: keyof typeof HALVES, { gold, shade, gem, bands }: Shell): Piece => ({
  name: part,
  size: [270, 350],
  draw: () =>
    [
      `<clipPath id="half-${part}"><path d="${HALVES[part]}"/></clipPath><clipPath id="shell-${part}"><path d="${EGG}"/></clipPath>`,
      `<radialGradient id="gold-${part}" gradientUnits="userSpaceOnUse" cx="-40" cy="-60" r="240"><stop stop-color="#fff3c0"/><stop offset=".4" stop-color="${gold}"/><stop offset="1" stop-color="${shade}"/></radialGradient><g clip-path="url(#half-${part})"><path d="${EGG}" fill="url(#gold-${part})"/><g clip-path="url(#shell-${part})">`,
      `<path d="M130 -60Q96 130 -70 168L130 180Z" fill="${shade}" opacity=".4"/>`,
      ...[30, -50, 96].slice(0, bands).map((y) => band(y, gem)),
      '<ellipse cx="-46" cy="-78" rx="20" ry="44" transform="rotate(24 -46 -78)" fill="#fffdf0" opacity=".8"/></g>',
      `<path d="${EGG}" fill="none" stroke="#6a3208" stroke-width="9"/></g>`,
    ].join(''),
})

const hammer: Piece = {
  name: 'hammer',
  size: [230, 230],
  draw: () =>
    '<g stroke="#5a2a08" stroke-width="8" stroke-linejoin="round"><path d="M10 -6L92 92L74 106L-8 10Z" fill="#a8632c"/><path d="M-92 -18L-18 -92L44 -30L-30 44Z" fill="#ffd45e"/><path d="M-92 -18L-78 -32L-16 30L-30 44Z" fill="#fff3c0"/></g>',
}

const HIT = 520
const SHAKE = '0 0 0, 1000 0 0, 1200 0 -12, 1400 0 0, 1800 0 0'
const TURN = '0 0, 1000 0, 1150 6, 1300 -6, 1450 3, 1600 0, 1800 0'

/** the hammer comes down, and light breaks out between the halves */
const attack: Act = {
  length: 1500,
  events: `${HIT} hit`,
  bones: {
    hammer: {
      size: `0 1 1, ${HIT + 220} 1 1 line, ${HIT + 340} 0 0`,
      turn: `0 20 out, 300 48 in, ${HIT} -34 out, ${HIT + 200} -10`,
      move: `0 40 -30 out, 300 70 -70 in, ${HIT} -40 40 out, ${HIT + 200} 20 -20`,
    },
    upper: {
      move: `0 0 0 hold, ${HIT} 0 0 out, 900 -60 -150, 1500 -76 -130`,
      turn: `0 0 hold, ${HIT} 0 out, 900 -34, 1500 -40`,
    },
    lower: { move: `0 0 0 hold, ${HIT} 0 8 out, 700 0 0, 1500 0 0` },
    light: {
      size: `0 2.2 2.2 hold, ${HIT} 2.2 2.2 out, 800 5 5, 1500 4 4`,
      colour: '0 ffffff88 line, 700 ffffffff line, 1500 ffffffcc',
    },
    sparkA: { size: `0 0 0 hold, ${HIT} 1.6 1.6 out, 1100 0 0`, move: `0 0 0 hold, ${HIT} 0 0 out, 1100 210 -190` },
    sparkB: { size: `0 0 0 hold, ${HIT} 1.6 1.6 out, 1200 0 0`, move: `0 0 0 hold, ${HIT} 0 0 out, 1200 -220 -150` },
  },
}

/** open: the halves lie apart in the light */
const opened: Act = {
  loop: true,
  length: 2000,
  bones: {
    hammer: { size: '0 0 0 hold, 2000 0 0' },
    upper: { move: '0 -76 -130, 1000 -76 -142, 2000 -76 -130', turn: '0 -40, 2000 -40' },
    light: { size: '0 4 4, 1000 4.6 4.6, 2000 4 4', colour: '0 ffffffcc' },
  },
}

export const goldenEgg = (grade: keyof typeof SHELLS): Effect => ({
  loop: true,
  length: 1800,
  pieces: [GLOW, SPARK, hammer, half('lower', SHELLS[grade]), half('upper', SHELLS[grade])],
  bones: {
    light: { piece: 'glow', at: [0, -170], size: '0 2.4 2.4, 900 2.8 2.8, 1800 2.4 2.4', colour: '0 ffffff88' },
    lower: { piece: 'lower', at: [0, -170], move: SHAKE, turn: TURN },
    upper: { piece: 'upper', at: [0, -170], move: SHAKE, turn: TURN },
    hammer: { piece: 'hammer', at: [150, -330], size: '0 0 0 hold, 1800 0 0' },
    sparkA: { piece: 'spark', at: [0, -170], size: '0 0 0 hold, 1800 0 0' },
    sparkB: { piece: 'spark', at: [0, -170], size: '0 0 0 hold, 1800 0 0', colour: fade(1700, 1800) },
  },
  names: ['stand', 'stand2'],
  more: { attack, open: opened },
})
