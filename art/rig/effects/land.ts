// Effects on the land of the guilds' war: shields over home bases, fights, and marks of marches.
import type { Moves } from '../plan'
import { type Act, type Effect, GLOW, type Piece, SPARK } from './kind'
import { thing } from './worn'

type Colours = readonly [light: string, dark: string]
const OWN: Colours = ['#fff0a0', '#e2a52c']
const OTHERS: Colours = ['#ffb9a8', '#d8412e']
const FREE: Colours = ['#ffffff', '#58c0e0']

const HIDDEN: Moves = { size: '0 0 0' }
type Looks = { readonly [name: string]: Colours }

/** Shows the same piece in several colours, one for each animation: the pieces of the other colours are hidden. */
function coloured(
  looks: Looks,
  length: number,
  piece: (name: string, colours: Colours) => Piece,
  moves: (name: string) => { [bone: string]: Moves & { colour?: string } },
): Effect {
  const names = Object.keys(looks)
  const [first = '', ...others] = names
  const carried = (name: string) => Object.keys(moves(name))
  const actOf = (shown: string): Act => ({
    loop: true,
    length,
    bones: Object.fromEntries(
      names.flatMap((name) =>
        name === shown ? Object.entries(moves(name)) : carried(name).map((bone) => [bone, HIDDEN]),
      ),
    ),
  })
  const pieceOf = new Map(names.flatMap((name) => carried(name).map((bone) => [bone, name] as const)))
  const start = actOf(first)
  return {
    ...start,
    names: [first],
    pieces: names.map((name) => piece(name, looks[name] as Colours)),
    bones: Object.fromEntries(
      Object.entries(start.bones).map(([bone, move]) => [bone, { ...move, piece: pieceOf.get(bone) ?? first }]),
    ),
    more: Object.fromEntries(others.map((name) => [name, actOf(name)])),
  }
}

/** a dome that protects from attacks */
export const warShield: Effect = coloured(
  { effect1: OWN, effect2: OTHERS },
  2400,
  (name, [light, dark]) => ({
    name,
    size: [460, 380],
    draw: () =>
      `<path d="M-210 120Q-230 -170 0 -176Q230 -170 210 120Q120 170 0 170Q-120 170 -210 120Z" fill="${dark}" opacity=".2"/><path d="M-210 120Q-230 -170 0 -176Q230 -170 210 120Q120 170 0 170Q-120 170 -210 120Z" fill="none" stroke="${light}" stroke-width="9" opacity=".9"/><path d="M-150 -60Q-110 -130 -20 -146" fill="none" stroke="#fff" stroke-width="14" stroke-linecap="round" opacity=".7"/><path d="M-206 70Q0 150 206 70M-196 -30Q0 40 196 -30M-100 150Q-130 -60 -40 -170M100 150Q130 -60 40 -170" fill="none" stroke="${light}" stroke-width="4" opacity=".4"/>`,
  }),
  (name) => ({
    [`${name} dome`]: {
      size: '0 1 1, 1200 1.04 1.05, 2400 1 1',
      colour: '0 ffffffff line, 1200 ffffffaa line, 2400 ffffffff line',
    },
  }),
)

/** rings on the ground, at the ends of marches */
export const marchMark: Effect = coloured(
  { effect: FREE, effect1: OWN, effect2: OTHERS },
  1200,
  (name, [light, dark]) => ({
    name,
    size: [260, 140],
    draw: () =>
      `<ellipse rx="116" ry="58" fill="${dark}" opacity=".28"/><ellipse rx="116" ry="58" fill="none" stroke="${dark}" stroke-width="14"/><ellipse rx="116" ry="58" fill="none" stroke="${light}" stroke-width="6"/>`,
  }),
  (name) => ({
    [`${name} ring`]: { size: '0 0.3 0.3, 1200 1 1', colour: '0 ffffffff line, 700 ffffffff line, 1200 ffffff00 line' },
    [`${name} core`]: { size: '0 0.34 0.34, 600 0.42 0.42, 1200 0.34 0.34' },
  }),
)

const DUST: Piece = {
  name: 'dust',
  size: [200, 130],
  draw: () =>
    '<path d="M-90 40Q-100 0 -62 -4Q-54 -50 -8 -40Q30 -66 52 -26Q96 -24 90 22Q84 52 0 54Q-80 56 -90 40Z" fill="#f3e3c2" stroke="#9c7a4c" stroke-width="6"/>',
}

/** blades cross in a cloud of dust */
export const siege: Effect = {
  loop: true,
  length: 900,
  pieces: [GLOW, DUST, thing('arena', 210), SPARK],
  bones: {
    glow: { piece: 'glow', size: '0 1.2 1.2, 200 2 2 out, 900 1.2 1.2', colour: '0 ffffffaa' },
    dustA: { piece: 'dust', at: [-90, 70], size: '0 0.7 0.7, 450 1 1, 900 0.7 0.7' },
    dustB: { piece: 'dust', at: [90, 74], size: '0 1 1, 450 0.7 0.7, 900 1 1' },
    blades: {
      piece: 'thing',
      turn: '0 -8, 200 8 out, 450 -4, 650 6 out, 900 -8',
      size: '0 1 1, 200 1.14 1.14, 450 1 1, 900 1 1',
    },
    sparkA: { piece: 'spark', move: '0 0 0 out, 600 150 110, 900 150 110', size: '0 1.3 1.3, 600 0 0, 900 0 0' },
    sparkB: { piece: 'spark', move: '0 0 0 out, 600 -140 120, 900 -140 120', size: '0 1.1 1.1, 600 0 0, 900 0 0' },
  },
}

/** the player's own banner over a siege */
export const ownSiege: Effect = {
  loop: true,
  length: 1200,
  pieces: [
    GLOW,
    {
      name: 'pin',
      size: [190, 240],
      draw: () =>
        '<path d="M0 112L-38 52H-70Q-84 52 -84 36V-92Q-84 -108 -70 -108H70Q84 -108 84 -92V36Q84 52 70 52H38Z" fill="#ffd45e" stroke="#5a2a12" stroke-width="10"/><rect x="-66" y="-90" width="132" height="124" rx="10" fill="#a8322c"/>',
    },
    thing('attack', 120),
  ],
  bones: {
    glow: { piece: 'glow', size: '0 1.3 1.3, 600 1.8 1.8, 1200 1.3 1.3', colour: '0 ffffff99' },
    pin: { piece: 'pin', move: '0 0 0, 600 0 18, 1200 0 0' },
    blade: { piece: 'thing', at: [0, -28], move: '0 0 0, 600 0 18, 1200 0 0' },
  },
}
