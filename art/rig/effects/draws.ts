// Effects of prize draws: light around big prizes, cards that turn, the chest, and the digging.
import { times } from '../../kit/svg'
import { type Act, type Effect, fade, GLOW, type Piece, RAYS, SPARK, type Tones } from './kind'

/**
 * Also colours the card backs of the dice board, which come from `cardBack`. The card face there
 * repeats this value as a literal, so a new gold has to be set in both places.
 */
const GOLD = '#f2c25c'

/**
 * Shared with the waiting ticket of the dice board, whose bone finds it by the name 'ring'. A
 * changed radius or name is felt there, too.
 */
export const RING: Piece = {
  name: 'ring',
  size: [340, 340],
  // Both circles have the same radius, so the thin bright line runs along the middle of the wide,
  // half transparent band.
  draw: ([light, middle]) =>
    `<circle r="150" fill="none" stroke="${middle}" stroke-width="20" opacity=".5"/><circle r="150" fill="none" stroke="${light}" stroke-width="6"/>`,
  light: true,
}

// ---------------------------------------------------------------- big prizes

const corners = [
  [-150, -140],
  [150, -120],
  [-140, 150],
  [146, 140],
] as const
/**
 * Makes the bones spark0 to spark3, one per corner, with `size` as their peak. The keys run to
 * 2800, so an effect that spreads them in needs that length and the spark piece in its list. The
 * second act of `prizeGlow` takes just size and turn from the result, as piece and place are
 * already set by the first.
 */
const sparks = (size: number) =>
  Object.fromEntries(
    corners.map((at, i) => {
      // The corners light up in turn at 100, 700, 1300 and 1900. A spark lasts 560 ms, so it is
      // gone 40 ms before the next begins, and the last ends at 2460.
      const start = 100 + i * 600
      // The turn stops at 180 degrees, but the spark has size 0 when the loop starts again, so the
      // jump back to 0 isn't seen.
      return [
        `spark${i}`,
        {
          piece: 'spark',
          at,
          size: `0 0 0 hold, ${start} 0 0, ${start + 240} ${size} ${size}, ${start + 560} 0 0, 2800 0 0`,
          turn: '0 0 line, 2800 180 line',
        },
      ]
    }),
  )

/** a halo behind a big prize; "effect2": rays and a second ring behind the biggest */
export const prizeGlow: Effect = {
  loop: true,
  length: 2800,
  pieces: [RAYS, GLOW, RING, SPARK],
  bones: {
    rays: { piece: 'rays', size: '0 0 0' },
    light: { piece: 'glow', size: '0 2.2 2.2, 1400 2.6 2.6, 2800 2.2 2.2' },
    ring: { piece: 'ring', size: '0 1.05 1.05, 1400 1.12 1.12, 2800 1.05 1.05', colour: '0 ffffffaa' },
    wave: { piece: 'ring', size: '0 0 0' },
    ...sparks(1.1),
  },
  more: {
    effect2: {
      loop: true,
      length: 2800,
      bones: {
        rays: { size: '0 1.15 1.15, 1400 1.28 1.28, 2800 1.15 1.15', turn: '0 0 line, 2800 51.4 line' },
        light: { size: '0 3 3, 700 3.5 3.5, 1400 3 3, 2100 3.5 3.5, 2800 3 3' },
        ring: { size: '0 1.16 1.16', colour: '0 ffffffff' },
        wave: { size: '0 1.1 1.1 out, 1400 1.8 1.8', colour: '0 ffffffcc line, 1400 ffffff00' },
        ...Object.fromEntries(Object.entries(sparks(2)).map(([name, { size, turn }]) => [name, { size, turn }])),
      },
    },
  },
}

// ---------------------------------------------------------------- cards

/** draws the back of a card around its middle */
export const cardBack = (width: number, height: number, [light, middle, dark]: Tones): string => {
  // Half sizes, because the card is drawn around 0 0.
  const [x, y] = [width / 2, height / 2]
  // The outer edge is inset by 6 and its stroke of 9 reaches 4.5 outwards, which keeps it 1.5
  // inside the window. The flower scales with the width alone: eight petals, 45 degrees apart in
  // alternating tones, reach from 0.07 to 0.25 of the width and so stay within the disc of 0.27.
  // At width 310 that is 21.7 to 77.5 in a disc of 83.7.
  return [
    `<rect x="${-x + 6}" y="${-y + 6}" width="${width - 12}" height="${height - 12}" rx="22" fill="#14494f" stroke="${GOLD}" stroke-width="9"/>`,
    `<rect x="${-x + 26}" y="${-y + 26}" width="${width - 52}" height="${height - 52}" rx="14" fill="none" stroke="${GOLD}" stroke-width="4" opacity=".7"/>`,
    `<circle r="${width * 0.27}" fill="#0d3338" stroke="${GOLD}" stroke-width="6"/>`,
    times(
      8,
      (i) =>
        `<path transform="rotate(${i * 45})" d="M0 ${-width * 0.07}C${width * 0.1} ${-width * 0.12} ${width * 0.08} ${-width * 0.22} 0 ${-width * 0.25}C${-width * 0.08} ${-width * 0.22} ${-width * 0.1} ${-width * 0.12} 0 ${-width * 0.07}Z" fill="${i % 2 ? middle : light}" stroke="${dark}" stroke-width="2"/>`,
    ),
  ].join('')
}
/**
 * Unlike the back, it takes its colours as plain arguments and not from the tones, so a face looks
 * the same whatever tones are passed to its piece.
 */
export const cardFace = (width: number, height: number, edge: string, paper: string): string => {
  const [x, y] = [width / 2, height / 2]
  // The stroke of 10 on an inset of 6 leaves 1 to the window's edge; a wider stroke needs a larger
  // inset. The middle stays bare paper.
  return [
    `<rect x="${-x + 6}" y="${-y + 6}" width="${width - 12}" height="${height - 12}" rx="22" fill="${paper}" stroke="${edge}" stroke-width="10"/>`,
    `<rect x="${-x + 24}" y="${-y + 24}" width="${width - 48}" height="${height - 48}" rx="14" fill="none" stroke="${edge}" stroke-width="4" opacity=".55"/>`,
  ].join('')
}

/**
 * The dice board has cards of its own size, so a change here doesn't reach them, though both go
 * through the same two drawing functions.
 */
const [WIDE, HIGH] = [310, 440] as const
const BACK: Piece = { name: 'back', size: [WIDE, HIGH], draw: (tones) => cardBack(WIDE, HIGH, tones) }
const FACE: Piece = { name: 'face', size: [WIDE, HIGH], draw: () => cardFace(WIDE, HIGH, GOLD, '#fdf3da') }

/**
 * Back and face meet at 330 with the same size, 0.04 wide and 1.06 high, so the swap happens while
 * the card is seen edge on. No piece is named here: that lets the keys be spread into the further
 * acts as they are, while the first animation adds the pieces.
 */
const turning = {
  back: { size: '0 0.7 0.7 out, 140 1 1 in, 330 0.04 1.06 hold, 340 0 0' },
  face: { size: '0 0 0 hold, 330 0.04 1.06 out, 520 1 1', colour: '0 ffffffff' },
}
/**
 * `reach` is the light's size at 560 ms; it then grows by another tenth, and the ring ends at 0.55
 * of it. With 3.4 the light goes to 3.4 and 3.74 and the ring to 1.87. It starts at 300, just
 * before the face appears at 330, and its last key is at 900, so an act that uses it should last
 * at least that long.
 */
const flare = (reach: number): Act['bones'] => ({
  light: {
    size: `0 0 0 hold, 300 0.5 0.5 out, 560 ${reach} ${reach}, 900 ${reach * 1.1} ${reach * 1.1}`,
    colour: fade(640, 900),
  },
  ring: { size: `0 0 0 hold, 340 0.3 0.3 out, 860 ${reach * 0.55} ${reach * 0.55}`, colour: fade(500, 860) },
})

/** a card of the pray tree turns; "effect2": with a golden flare; "effect3": with rays, too */
export const prayCard: Effect = {
  length: 560,
  pieces: [RAYS, GLOW, RING, BACK, FACE],
  bones: {
    rays: { piece: 'rays', size: '0 0 0' },
    light: { piece: 'glow', size: '0 0 0' },
    back: { piece: 'back', ...turning.back },
    face: { piece: 'face', ...turning.face },
    ring: { piece: 'ring', size: '0 0 0' },
  },
  more: {
    effect2: { length: 900, bones: { ...turning, ...flare(3.4) } },
    effect3: {
      length: 1300,
      bones: {
        ...turning,
        ...flare(4.4),
        rays: {
          size: '0 0 0 hold, 320 0.2 0.2 out, 640 1.5 1.5, 1300 1.7 1.7',
          turn: '0 0 line, 1300 60 line',
          colour: fade(1000, 1300),
        },
      },
    },
  },
}

/** a card turns until only its edge is visible: then comes "attack" */
export const cardEdge: Effect = {
  length: 720,
  pieces: [GLOW, { ...BACK, size: [WIDE, HIGH] }, SPARK],
  bones: {
    light: { piece: 'glow', size: '0 0 0 hold, 380 0.4 1 out, 620 0.7 3.4, 720 0.3 3.8', colour: fade(600, 720) },
    card: {
      piece: 'back',
      move: '0 0 0 out, 240 0 -30 in, 620 0 0',
      size: '0 1 1, 240 1.06 1.06 in, 620 0.03 1.04',
    },
    spark: { piece: 'spark', size: '0 0 0 hold, 520 0 0 out, 640 2.4 2.4, 720 0 0', turn: '0 0, 720 120' },
  },
  events: '620 attack',
}

// ---------------------------------------------------------------- the digging

const FRAME: Piece = {
  name: 'frame',
  size: [340, 340],
  // A faint filling lies under the bright edge, so the whole cell lights up and not just its
  // outline.
  draw: ([light, middle]) =>
    `<rect x="-140" y="-140" width="280" height="280" rx="34" fill="${middle}" opacity=".35"/><rect x="-140" y="-140" width="280" height="280" rx="34" fill="none" stroke="${light}" stroke-width="14"/>`,
  light: true,
}
/** a light that touches a cell; "effect2": the prize's cell shines */
export const digFlash: Effect = {
  length: 200,
  pieces: [RAYS, GLOW, FRAME, SPARK],
  bones: {
    rays: { piece: 'rays', size: '0 0 0' },
    light: { piece: 'glow', size: '0 1.2 1.2 out, 200 1.7 1.7', colour: fade(90, 200) },
    frame: { piece: 'frame', size: '0 0.92 0.92 out, 90 1.04 1.04', colour: fade(110, 200) },
    spark: { piece: 'spark', size: '0 0 0' },
  },
  more: {
    effect2: {
      length: 900,
      bones: {
        rays: {
          size: '0 0.2 0.2 out, 360 0.95 0.95, 900 1.1 1.1',
          turn: '0 0 line, 900 60 line',
          colour: '0 ffffff77, 600 ffffff77, 900 ffffff00',
        },
        // faint, so that the prize stays visible
        light: { size: '0 0.6 0.6 out, 300 2.6 2.6, 900 2 2', colour: '0 ffffff44, 640 ffffff44, 900 ffffff00' },
        frame: { size: '0 1.3 1.3 in, 220 1 1, 450 1.06 1.06, 680 1 1', colour: fade(700, 900) },
        spark: { size: '0 0 0 hold, 200 0.5 0.5 out, 460 3 3, 800 0 0', turn: '0 0, 800 160' },
      },
    },
  },
}

/** light around the big prize of the digging */
export const digGlow: Effect = {
  loop: true,
  length: 2800,
  pieces: [GLOW, SPARK],
  bones: {
    light: { piece: 'glow', size: '0 1.9 1.9, 1400 2.3 2.3, 2800 1.9 1.9', colour: '0 ffffffaa' },
    ...sparks(1.4),
  },
}
