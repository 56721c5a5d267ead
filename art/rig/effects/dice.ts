// The board of dice: falling dice, the place of the token, and cards that turn or are gathered.

import { dieCube, dieFace } from '../../kit/dice'
import { cloudShape } from '../../kit/land/hills'
import { cardBack, cardFace, RING } from './draws'
import { type Act, type Effect, fade, GLOW, type Piece, SPARK } from './kind'
import { thing } from './worn'

/**
 * The numbers also build names: face1 to face6 for pieces and bones, effect2 to effect6 for the
 * further acts.
 */
const FACES = [1, 2, 3, 4, 5, 6] as const
const SIZE = 200
/**
 * Milliseconds. At FALLEN the tumbling cubes vanish and the flat face takes their place; the time
 * up to STILL leaves room for its squash, which has settled by 880.
 */
const [FALLEN, STILL] = [700, 1050] as const

const SHADOW: Piece = {
  name: 'shadow',
  size: [260, 90],
  draw: () => '<ellipse rx="124" ry="38" fill="#140a10" opacity=".42"/>',
}
/**
 * The window is 40 larger than SIZE while the cube is asked for at SIZE + 10, which leaves room
 * around it.
 */
const cube = (name: string, faces: readonly [number, number, number]): Piece => ({
  name,
  size: [SIZE + 40, SIZE + 40],
  draw: () => dieCube(faces, SIZE + 10),
})
/**
 * No two numbers within a triple add up to 7, since those lie on opposite sides of a usual die and
 * can't be seen together. The names become bones in `fall`, and the number of views sets the
 * rhythm in `glimpses`.
 */
const CUBES = [cube('cubeA', [2, 6, 3]), cube('cubeB', [5, 1, 4]), cube('cubeC', [3, 2, 6])] as const
const faces = FACES.map(
  (face): Piece => ({ name: `face${face}`, size: [SIZE, SIZE], draw: () => dieFace(face, SIZE - 8) }),
)

/** each view of the tumbling die is visible for a moment, one after the other */
function glimpses(place: number): string {
  // Starts hidden at size 0, and "hold" keeps a value until the next key, so a view switches on
  // and off instead of growing.
  const keys = ['0 0 0 hold']
  // Time is cut into slots of 78 ms which the views take in turn. With three views, place 0 gets
  // slots 0, 3 and 6, so it shows from 1 to 79, 235 to 313 and 469 to 547; slot 9 would begin at
  // 702, after the fall, and ends the loop.
  for (let at = place; at * 78 < FALLEN; at += CUBES.length) {
    // The extra 1 keeps slot 0 from setting a second key at time 0, and makes a view appear at the
    // very time the one before it goes. The cap matters for slot 8: it would end at 703, but is
    // cut to 700, when the flat face appears.
    keys.push(`${at * 78 + 1} 1 1 hold`, `${Math.min(FALLEN, at * 78 + 79)} 0 0 hold`)
  }
  return keys.join(', ')
}

/** falls, bounces and lies still with that face up; `path`: the way of its middle */
function fall(face: number, path: string): Act {
  // `path` moves the cubes alone, while shadow and light keep fixed times. The face that appears
  // at FALLEN has no move of its own, so a path has to arrive at 0 0 by then or the die would
  // jump. The five other faces get size 0 explicitly, which keeps them hidden throughout the act.
  return {
    length: STILL,
    bones: {
      shadow: {
        size: `0 0.2 0.2 out, 280 1 1, 420 0.6 0.6, 560 1 1, ${FALLEN} 0.95 0.95, ${STILL} 0.95 0.95`,
      },
      light: { size: `0 0 0 hold, ${FALLEN} 0.8 0.8 out, 860 2.1 2.1`, colour: fade(FALLEN, 900) },
      ...Object.fromEntries(
        CUBES.map(({ name }, at) => [
          name,
          { move: path, turn: `0 ${at * 40} line, ${FALLEN} ${at * 40 - 620} line`, size: glimpses(at) },
        ]),
      ),
      ...Object.fromEntries(
        FACES.map((one) => [
          `face${one}`,
          {
            size: one === face ? `0 0 0 hold, ${FALLEN} 1.16 0.88 out, 790 0.95 1.07, 880 1 1, ${STILL} 1 1` : '0 0 0',
          },
        ]),
      ),
    },
  }
}

/**
 * Face 1 is the effect's own animation; faces 2 to 6 become further acts that reuse the same bones
 * and pieces. `unit` and `path` are all that differs between the two kinds of dice.
 */
function die(unit: number, path: string): Effect {
  // The bones are split off because the effect needs a piece added to each of them, whereas the
  // further acts take the result of `fall` as it is.
  const { bones, ...first } = fall(1, path)
  // These must match the bone names made in `fall`: a name missing there would give a bone with a
  // piece but no keys. Bone and piece share a name except for the light, whose piece is called
  // glow.
  const pieces = ['shadow', 'light', ...CUBES.map(({ name }) => name), ...faces.map(({ name }) => name)]
  return {
    ...first,
    unit,
    pieces: [SHADOW, GLOW, ...CUBES, ...faces],
    names: ['effect', 'effect1'],
    bones: Object.fromEntries(
      pieces.map((name) => [
        name,
        { ...bones[name], piece: name === 'light' ? 'glow' : name, ...(name === 'shadow' && { at: [0, 84] as const }) },
      ]),
    ),
    more: Object.fromEntries(FACES.slice(1).map((face) => [`effect${face}`, fall(face, path)])),
  }
}

/** thrown from the lower left, with two bounces */
export const thrownDie = die(
  0.74,
  `0 -300 -220 out, 180 -170 130 in, 290 -100 0 out, 420 -52 84 in, 560 -14 0 out, 630 -4 22 in, ${FALLEN} 0 0`,
)
/** one of ten dice: it falls straight down */
export const droppedDie = die(0.38, `0 0 420 in, 290 0 0 out, 420 0 110 in, 560 0 0 out, 630 0 26 in, ${FALLEN} 0 0`)

// ---------------------------------------------------------------- quiet lights

const GROUND_RING: Piece = {
  name: 'ground',
  size: [300, 140],
  // Already drawn as a flat ellipse, so the bones scale it evenly. The same piece serves the
  // steady ring and the wave that spreads from it.
  draw: ([light, middle]) =>
    `<ellipse rx="138" ry="58" fill="none" stroke="${middle}" stroke-width="16" opacity=".5"/><ellipse rx="138" ry="58" fill="none" stroke="${light}" stroke-width="6"/>`,
  light: true,
}

/** rings of light around the token */
export const standingHere: Effect = {
  loop: true,
  length: 2000,
  pieces: [GLOW, GROUND_RING, SPARK],
  bones: {
    light: { piece: 'glow', size: '0 1.5 1.2, 1000 1.8 1.4, 2000 1.5 1.2', colour: '0 ffffff99' },
    ring: { piece: 'ground', at: [0, 66], size: '0 0.66 0.66, 1000 0.72 0.72, 2000 0.66 0.66' },
    wave: {
      piece: 'ground',
      at: [0, 66],
      size: '0 0.45 0.45 out, 1500 0.96 0.96, 2000 0.96 0.96',
      colour: '0 ffffffcc line, 1500 ffffff00 line, 2000 ffffff00',
    },
    sparkA: {
      piece: 'spark',
      at: [-90, 40],
      move: '0 0 0 line, 2000 0 120',
      size: '0 0 0, 500 1 1, 1500 0 0, 2000 0 0',
    },
    sparkB: {
      piece: 'spark',
      at: [94, 20],
      move: '0 0 0 line, 700 0 0 line, 2000 0 110',
      size: '0 0 0, 700 0 0, 1200 1 1, 1900 0 0, 2000 0 0',
    },
  },
}

/** a cell with unused tickets */
export const waitingTicket: Effect = {
  loop: true,
  length: 2400,
  pieces: [GLOW, RING, thing('ticket', 170), SPARK],
  bones: {
    light: { piece: 'glow', size: '0 1.4 1.4, 1200 1.8 1.8, 2400 1.4 1.4' },
    ring: { piece: 'ring', size: '0 0.5 0.5 out, 1800 0.82 0.82, 2400 0.82 0.82', colour: fade(900, 1800) },
    ticket: { piece: 'thing', turn: '0 -7, 1200 7, 2400 -7', size: '0 1 1, 1200 1.08 1.08, 2400 1 1' },
    spark: {
      piece: 'spark',
      at: [62, -58],
      size: '0 0 0, 300 1.4 1.4, 800 0 0, 2400 0 0',
      turn: '0 0, 800 120, 2400 120',
    },
  },
}

// ---------------------------------------------------------------- cards

/** size of the cards in their window */
const [WIDE, HIGH] = [280, 370] as const
const BACK: Piece = { name: 'back', size: [WIDE, HIGH], draw: (tones) => cardBack(WIDE, HIGH, tones) }
/**
 * Has the same window as the back, so when both are 0.03 wide and 1.1 high at 320 ms, one can
 * replace the other without a visible change of size.
 */
const FACE: Piece = { name: 'face', size: [WIDE, HIGH], draw: () => cardFace(WIDE, HIGH, '#f2c25c', '#fdf3da') }

/** turns over; the event "attack" comes when its face is visible */
export const turnedCard: Effect = {
  length: 760,
  pieces: [GLOW, BACK, FACE, SPARK],
  bones: {
    back: {
      piece: 'back',
      move: '0 0 0 out, 160 0 26 in, 320 0 10',
      size: '0 1 1 out, 130 1.08 1.08 in, 320 0.03 1.1 hold, 321 0 0',
    },
    face: { piece: 'face', size: '0 0 0 hold, 320 0.03 1.1 out, 440 1.04 1.04 hold, 441 0 0' },
    light: { piece: 'glow', size: '0 0 0 hold, 320 0.5 1.6 out, 520 2.3 2.6, 760 2.5 2.8', colour: fade(460, 760) },
    sparkA: { piece: 'spark', move: '0 0 0 hold, 340 0 0 out, 740 -120 130', size: '0 0 0 hold, 340 1.8 1.8, 740 0 0' },
    sparkB: { piece: 'spark', move: '0 0 0 hold, 340 0 0 out, 760 130 90', size: '0 0 0 hold, 340 1.5 1.5, 760 0 0' },
  },
  events: '440 attack',
}

/** turns face down, flies up into the cloud and comes back */
export const gatheredCard: Effect = {
  length: 1100,
  pieces: [GLOW, BACK, FACE],
  bones: {
    face: { piece: 'face', size: '0 1 1 in, 180 0.03 1.06 hold, 181 0 0' },
    back: {
      piece: 'back',
      move: '0 0 0 hold, 320 0 0 in, 560 0 150 out, 820 0 0',
      size: '0 0 0 hold, 180 0.03 1.06 out, 320 1 1 in, 560 0.2 0.2 out, 820 1.05 1.05, 900 1 1, 1100 1 1',
      turn: '0 0 hold, 320 0 in, 560 24 out, 820 0',
    },
    light: { piece: 'glow', size: '0 0 0 hold, 700 0.6 0.6 out, 900 2.4 2.8', colour: fade(860, 1100) },
  },
}

/**
 * One drawing serves both clouds; the front one has a negative width in its size keys, which
 * mirrors it so that the two don't look alike.
 */
const CLOUD: Piece = {
  name: 'cloud',
  size: [640, 400],
  draw: () => cloudShape(0, 0, 1.9, '#f4fbff', '#8fb6cc'),
}

/** a cloud that passes over all cards */
export const coveringCloud: Effect = {
  unit: 0.8,
  length: 1300,
  pieces: [CLOUD, SPARK],
  bones: {
    behind: {
      piece: 'cloud',
      at: [-60, -40],
      move: '0 -360 0 out, 460 0 0 line, 760 20 0 in, 1300 420 30',
      size: '0 0.7 0.7, 460 1.1 1.1, 1300 0.9 0.9',
      colour: '0 ffffff00 line, 300 ffffffee line, 800 ffffffee line, 1300 ffffff00 line',
    },
    front: {
      piece: 'cloud',
      at: [70, 50],
      move: '0 380 0 out, 460 0 0 line, 760 -20 0 in, 1300 -420 20',
      size: '0 -0.7 0.7, 460 -1.15 1.15, 1300 -0.9 0.9',
      colour: '0 ffffff00 line, 300 ffffffee line, 800 ffffffee line, 1300 ffffff00 line',
    },
    spark: { piece: 'spark', size: '0 0 0 hold, 600 0 0 out, 820 4 4, 1200 0 0', turn: '0 0, 1200 160' },
  },
}
