// Charms of the idle battle: a strip of paper flares up, hovers over the field and burns away.
import { stroke } from '../../kit/svg'
import { letters } from '../../letters'
import { type Act, type Effect, GLOW, type Piece, SPARK } from './kind'

/**
 * Picked by index: 1 fills the strip, 2 outlines it, and 0 serves both the inner panel and the
 * outline of the sign, so reordering the tones recolours all of these.
 */
const PAPER = ['#fff3c4', '#f3cf6a', '#b07a24'] as const
const INK = '#b3261c'

/**
 * Makes a new piece for each sign but keeps the name 'paper', because the charm's bones point to
 * the piece by that name.
 */
const strip = (sign: string): Piece => ({
  name: 'paper',
  size: [130, 270],
  // The strings are joined in painting order: the sign and the red strokes come last, or the paper
  // shapes would cover them. With its stroke the strip reaches 59 to either side of the middle,
  // within the 65 that the size allows.
  draw: () =>
    [
      `<path d="M-56 -122H56V122L28 108L0 124L-28 108L-56 122Z" fill="${PAPER[1]}" stroke="${PAPER[2]}" stroke-width="6" stroke-linejoin="round"/>`,
      `<path d="M-44 -110H44V98L28 94L0 108L-28 94L-44 98Z" fill="${PAPER[0]}" opacity=".75"/>`,
      stroke('M-30 -88H30M0 -100V-70M-24 -72Q0 -56 24 -72', INK, 7),
      letters(sign, 0, -2, { size: 76, fill: INK, outline: PAPER[0] }),
      stroke('M-22 50Q0 36 22 50Q0 66 -22 82H22', INK, 7),
    ].join(''),
})

const RING: Piece = {
  name: 'ring',
  size: [300, 300],
  // The dashes make the ring's turn of 120 degrees visible, since the two plain circles look the
  // same at any angle.
  draw: ([light, middle]) =>
    `<circle r="132" fill="none" stroke="${middle}" stroke-width="14" opacity=".7"/><circle r="132" fill="none" stroke="${light}" stroke-width="5"/><circle r="104" fill="none" stroke="${light}" stroke-width="4" stroke-dasharray="30 18"/>`,
  light: true,
}

/**
 * Light, ring and paper end the loop with the values they began with, so it repeats without a
 * jump. The sparks stop at 160 and -160 degrees instead, which goes unseen because their size is 0
 * at both ends of the loop.
 */
const hovers: Act = {
  loop: true,
  length: 2000,
  bones: {
    light: { size: '0 1.2 1.5, 1000 1.45 1.8, 2000 1.2 1.5', colour: '0 ffffff88' },
    ring: { size: '0 0.9 0.28', turn: '0 0 line, 2000 0 line', move: '0 0 -150', colour: '0 ffffff99' },
    paper: { move: '0 0 0, 1000 0 14, 2000 0 0', turn: '0 -3, 1000 3, 2000 -3' },
    sparkA: { size: '0 0 0, 500 1.2 1.2, 1000 0 0, 2000 0 0', turn: '0 0, 1000 160, 2000 160' },
    sparkB: { size: '0 0 0, 1000 0 0, 1500 1.1 1.1, 2000 0 0', turn: '0 0, 2000 -160' },
  },
}

/**
 * Ends on the values with which the hovering starts: light 1.2 1.5 at alpha 88, ring 0.9 0.28 at
 * alpha 99, paper at 0 0 turned by -3. The burning starts from the same ones, so a change to this
 * pose belongs in all three acts.
 */
const comes: Act = {
  length: 500,
  bones: {
    light: { size: '0 0.2 0.2 out, 240 2.2 2.4, 500 1.2 1.5', colour: '0 ffffffff line, 500 ffffff88' },
    ring: {
      size: '0 0.1 0.04 out, 300 1.2 0.38, 500 0.9 0.28',
      move: '0 0 -150',
      colour: '0 ffffff00 line, 200 ffffff99',
    },
    paper: { move: '0 0 160 out, 360 0 -8, 500 0 0', size: '0 0 1 over, 300 1 1, 500 1 1', turn: '0 -14, 500 -3' },
    sparkA: { size: '0 0 0, 260 2 2, 500 0 0' },
    sparkB: { size: '0 0 0, 180 0 0, 380 1.7 1.7, 500 0 0' },
  },
}

/** the paper burns upwards */
const goes: Act = {
  length: 600,
  bones: {
    light: {
      size: '0 1.2 1.5 out, 300 2 2.4, 600 0.4 0.4',
      colour: '0 ffffff88 line, 200 ffffffff line, 600 ffffff00',
    },
    ring: { size: '0 0.9 0.28 out, 600 1.5 0.46', move: '0 0 -150', colour: '0 ffffff99 line, 500 ffffff00' },
    paper: {
      move: '0 0 0 in, 600 0 110',
      size: '0 1 1 in, 600 0.5 0.1',
      turn: '0 -3, 600 16',
      colour: '0 ffffffff line, 200 ff9a5cff line, 560 5a1c1000',
    },
    sparkA: { move: '0 0 0, 600 -20 150', size: '0 0 0, 200 1.6 1.6, 600 0 0' },
    sparkB: { move: '0 0 0, 600 20 190', size: '0 0 0, 300 1.6 1.6, 600 0 0' },
  },
}

/** `sign`: the character on the paper */
export const charm = (sign: string): Effect => ({
  unit: 0.46,
  length: 900,
  pieces: [GLOW, RING, strip(sign), SPARK],
  bones: {
    light: {
      piece: 'glow',
      size: '0 0.3 0.3 out, 400 2.6 2.6, 900 0.6 0.6',
      colour: '0 ffffff00 line, 200 ffffffcc line, 600 ffffffff line, 900 ffffff00',
    },
    ring: {
      piece: 'ring',
      size: '0 0 0 hold, 300 0.3 0.3 out, 800 1.7 1.7',
      turn: '0 0, 900 120',
      colour: '0 ffffffff line, 500 ffffffff line, 860 ffffff00',
    },
    paper: {
      piece: 'paper',
      move: '0 0 -120 out, 340 0 10, 600 0 0',
      size: '0 0.2 0.2 over, 300 1.25 1.25, 620 1.2 1.2 in, 900 0 1.5',
      turn: '0 -24 out, 340 4, 600 0',
      colour: '0 ffffffff line, 700 ffffffff line, 900 ffffff00',
    },
    sparkA: { piece: 'spark', at: [-86, -70], size: '0 0 0 hold, 280 0.4 0.4, 460 2 2, 760 0 0', turn: '0 0, 900 160' },
    sparkB: {
      piece: 'spark',
      at: [82, 44],
      size: '0 0 0 hold, 360 0.4 0.4, 560 1.7 1.7, 860 0 0',
      turn: '0 0, 900 -160',
    },
  },
  more: { idle: hovers, appear: comes, disappear: goes },
})
