// Effects of prize tables, lanterns and pools.
import { LANTERN } from '../../kit/lantern'
import { times } from '../../kit/svg'
import { beams, type Effect, fade, GLOW, type Piece, SPARK } from './kind'

// ---------------------------------------------------------------- a great prize on its cell

const FRAME: Piece = {
  name: 'frame',
  size: [330, 280],
  // The fill stays empty so that the cell shows through. The edges at 148 and 122 are repeated in
  // CORNERS, and the running lights leave the line if just one of the two is changed.
  draw: ([light, middle]) =>
    `<rect x="-148" y="-122" width="296" height="244" rx="38" fill="none" stroke="${middle}" stroke-width="22" opacity=".45"/><rect x="-148" y="-122" width="296" height="244" rx="38" fill="none" stroke="${light}" stroke-width="8"/>`,
  light: true,
}
/**
 * In drawing coordinates with y down, clockwise from the upper left; the order is the way the
 * lights run.
 */
const CORNERS = [
  [-148, -122],
  [148, -122],
  [148, 122],
  [-148, 122],
] as const
/** milliseconds of a lap */
const LAP = 2400

/** two lights run around the edge, one behind the other */
const chaser = (from: number) => {
  // The bone is placed on its starting corner, so the path below holds distances from there and
  // begins at 0 0.
  const [first] = [CORNERS[from] as readonly [number, number]]
  // Five points for four corners: the last one returns to the start at 2400 and closes the loop.
  // From corner 0 the path goes 0 0, 600 ms at 296 0, 1200 at 296 -244, 1800 at 0 -244, then back.
  // Each side takes 600 ms, so the light is slower on the short ones.
  const path = times(5, (i) => {
    const [x, y] = CORNERS[(from + i) % 4] as readonly [number, number]
    // y points up in animations and down in drawings
    return `${i ? ', ' : ''}${(i * LAP) / 4} ${x - first[0]} ${first[1] - y} line`
  })
  return { piece: 'spark', at: first, move: path, size: '0 1.9 1.9', turn: `0 0 line, ${LAP} 360 line` }
}
/**
 * The two chasers start at opposite corners and so stay half a lap apart. The keys of light and
 * frame spell out 1200 and 2400, so they need changing along with LAP.
 */
export const cellGlow: Effect = {
  loop: true,
  length: LAP,
  pieces: [GLOW, FRAME, SPARK],
  bones: {
    light: { piece: 'glow', size: '0 1.6 1.4, 1200 1.9 1.6, 2400 1.6 1.4', colour: '0 ffffff88' },
    frame: { piece: 'frame', colour: '0 ffffff77, 1200 ffffffdd, 2400 ffffff77' },
    sparkA: chaser(0),
    sparkB: chaser(2),
  },
}

// ---------------------------------------------------------------- the lantern

const RAYS = beams(16, 24)
const VESSEL: Piece = { name: 'vessel', size: [270, 300], draw: () => LANTERN }
const SHARD: Piece = {
  name: 'shard',
  size: [90, 90],
  draw: () =>
    '<path d="M-34 -30L22 -38L36 16L-8 38Z" fill="#e2452f" stroke="#7a1410" stroke-width="5" stroke-linejoin="round"/><path d="M-20 -20L20 18" stroke="#ffb066" stroke-width="5"/>',
}
/**
 * Where the pieces end, with y up. Even places fly as shards and odd ones as sparks, and the sign
 * of x decides which way they spin.
 */
const FLIES = [
  [-260, 150],
  [250, 190],
  [-210, -170],
  [230, -150],
  [-40, 270],
  [60, -250],
] as const

/** a lantern trembles, swells and bursts open */
export const lanternBurst: Effect = {
  unit: 1,
  length: 1300,
  pieces: [RAYS, GLOW, VESSEL, SHARD, SPARK],
  bones: {
    rays: {
      piece: 'rays',
      size: '0 0 0 hold, 780 0.2 0.2 out, 1000 0.9 0.9, 1300 1 1',
      turn: '0 0 line, 1300 70 line',
      colour: fade(1060, 1300),
    },
    vessel: {
      piece: 'vessel',
      size: '0 1 1, 500 1.08 1.08, 700 0.92 0.92 out, 790 1.3 1.3 hold, 800 0 0',
      turn: '0 0, 80 -7, 160 7, 240 -9, 320 9, 400 -11, 480 11, 560 -13, 640 13, 720 0',
    },
    light: {
      piece: 'glow',
      size: '0 0.8 0.8, 700 1.2 1.2 out, 860 3.4 3.4, 1300 2.4 2.4',
      colour: fade(900, 1300),
    },
    ...Object.fromEntries(
      FLIES.map(([x, y], i) => [
        `shard${i}`,
        {
          piece: i % 2 ? 'spark' : 'shard',
          move: `0 0 0 hold, 790 0 0 out, 1280 ${x} ${y}`,
          size: `0 0 0 hold, 790 ${i % 2 ? 1.3 : 0.8} ${i % 2 ? 1.3 : 0.8}, 1280 0.2 0.2`,
          turn: `0 0 hold, 790 0, 1280 ${x > 0 ? 300 : -300}`,
          colour: fade(1100, 1290),
        },
      ]),
    ),
  },
  events: '800 attack',
}

// ---------------------------------------------------------------- the pool of prayers

/** rings on the water below a great prize */
const WAVE: Piece = {
  name: 'wave',
  size: [420, 160],
  draw: ([light, middle]) =>
    `<ellipse rx="196" ry="66" fill="none" stroke="${middle}" stroke-width="14" opacity=".5"/><ellipse rx="196" ry="66" fill="none" stroke="${light}" stroke-width="5"/>`,
  light: true,
}
/**
 * A ring grows for 1300 ms and is gone one millisecond later. The last key stands at 2800, so
 * `start` can't be later than 1499 without the keys running past it; 1400 ends at 2701.
 */
const wave = (start: number) => ({
  piece: 'wave',
  at: [0, 130] as const,
  size: `0 0 0 hold, ${start} 0.3 0.3 out, ${start + 1300} 1.15 1.15 hold, ${start + 1301} 0 0 hold, 2800 0 0`,
  colour: `0 ffffffff line, ${start} ffffffff line, ${start + 1300} ffffff00 line, 2800 ffffff00`,
})
/**
 * The waves start half a loop apart, and as one grows for 1300 ms, it has ended 100 ms before the
 * other begins.
 */
export const poolLight: Effect = {
  loop: true,
  length: 2800,
  pieces: [RAYS, GLOW, WAVE],
  bones: {
    rays: { piece: 'rays', size: '0 0.86 0.86, 1400 0.94 0.94, 2800 0.86 0.86', turn: '0 0 line, 2800 45 line' },
    light: { piece: 'glow', size: '0 2.2 2.2, 1400 2.6 2.6, 2800 2.2 2.2' },
    waveA: wave(0),
    waveB: wave(1400),
  },
}

/** sparks that rise around the prize */
export const poolSparks: Effect = {
  loop: true,
  length: 2600,
  pieces: [SPARK],
  bones: Object.fromEntries(
    [-170, 150, -60, 90, 180].map((x, i) => {
      // Gives 40, 340, 640, 940 and 1240. The last spark is done at 2440, within the loop of 2600;
      // a sixth at this spacing would end at 2740.
      const start = 40 + i * 300
      // Sparks on the right drift 24 to the left and those on the left 24 to the right, so all
      // lean inwards as they rise. Size 0 at both ends of the loop hides the jump back to the
      // starting point.
      return [
        `spark${i}`,
        {
          piece: 'spark',
          at: [x, 120] as const,
          move: `0 0 0 hold, ${start} 0 0 line, ${start + 1200} ${x > 0 ? -24 : 24} 260`,
          size: `0 0 0 hold, ${start} 0.4 0.4, ${start + 420} 1.7 1.7, ${start + 1200} 0 0, 2600 0 0`,
          turn: `0 0 line, 2600 ${x > 0 ? 260 : -260} line`,
        },
      ]
    }),
  ),
}
