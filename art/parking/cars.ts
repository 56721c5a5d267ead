// Carts that the player pushes out of the yard. They walk by themselves, and each has the head of a beast.
import { INK, stroke, times } from '../kit/svg'
import { box, type Solid, solid } from './solids'

/**
 * Draws a seam every 12, beginning 8 after the start. From -52 to 26 that makes 6 seams, at -44 to
 * 16. The last one stays at least 4 before the end, and a span below 12 gets none.
 */
const planks = (from: number, to: number, half: number, colour: string) =>
  times(Math.floor((to - from) / 12), (i) => stroke(`M${from + 8 + i * 12} ${-half + 4}V${half - 4}`, colour, 2, 0.6))

/**
 * Each x gives one box across the whole width, which stands for the wheels on both sides. half
 * must be larger than that of the body above: 25 against 20 lets 5 show on each side of the ox
 * cart.
 */
const wheels = (half: number, xs: readonly number[]) => ({
  path: xs.map((x) => box(x - 10, -half, 20, 2 * half, 4)).join(''),
  from: 0,
  to: 4,
  side: '#3a2a2a',
  colour: '#5a4436',
})

/**
 * Builds a path for each side of the long axis, y = 0. The callback must multiply every y by side,
 * relative steps included, or the halves won't mirror each other.
 */
const both = (path: (side: number) => string) => path(-1) + path(1)
const eyes = (x: number, y: number, r = 2.5) =>
  both((side) => `<circle cx="${x}" cy="${side * y}" r="${r}" fill="${INK}"/>`)
/** draws a golden line with an ink edge on both sides of a head */
const golden = (path: (side: number) => string, width = 5) =>
  stroke(both(path), INK, width + 4) + stroke(both(path), '#ffd45e', width)

/**
 * The cross is centred on x, which has to match the load by hand: a sack that begins at -46 and is
 * 26 wide has its middle at -33.
 */
const ropes = (x: number, half: number) => stroke(`M${x} ${-half}V${half}M${x - half} 0H${x + half}`, '#a8713c', 3)

/**
 * The head begins at 24, before the cart ends at 26, so that no gap opens between them.
 */
const ox: Solid = solid([112, 56], {
  wheels: wheels(25, [-36, 6]),
  cart: {
    path: box(-52, -20, 78, 40, 6),
    from: 4,
    to: 10,
    side: '#8a5a30',
    colour: '#c98d4e',
    top: planks(-52, 26, 20, '#8a5a30'),
  },
  load: {
    path: box(-46, -14, 26, 28, 8) + box(-16, -15, 30, 30, 8),
    from: 10,
    to: 18,
    side: '#b89a62',
    colour: '#f0dca4',
    top: ropes(-33, 11) + ropes(-1, 12),
  },
  head: {
    path: 'M24-13Q40-18 50-8Q56 0 50 8Q40 18 24 13Z',
    from: 6,
    to: 14,
    side: '#6e4526',
    colour: '#a86c38',
    top: golden((side) => `M32 ${side * 12}Q34 ${side * 24} 44 ${side * 24}`) + eyes(42, 6),
  },
})

/**
 * The lower half mirrors the upper one, so a moved point needs its partner moved too.
 */
const SHELL = 'M-44 0Q-42-28-8-30Q24-30 28 0Q24 30-8 30Q-42 28-44 0Z'

/**
 * Feet and head begin inside the outline of the shell, so they look attached to it. The dome
 * starts at 12, where the shell ends, and is smaller all round, which leaves a blue edge.
 */
const tortoise: Solid = solid([98, 70], {
  feet: {
    path: both(
      (side) =>
        `M-30 ${side * 22}l-10 ${side * 9}h14l6 ${side * -7}ZM14 ${side * 22}l4 ${side * 9}h14l-6 ${side * -14}Z`,
    ),
    from: 0,
    to: 4,
    side: '#2c6a58',
    colour: '#5aa886',
  },
  head: {
    path: 'M20-9Q34-14 42-8Q48 0 42 8Q34 14 20 9Z',
    from: 4,
    to: 10,
    side: '#2c6a58',
    colour: '#7cc8a0',
    top: eyes(36, 5),
  },
  shell: { path: SHELL, from: 4, to: 12, side: '#1f4a7a', colour: '#3f7fc0' },
  dome: {
    path: 'M-32 0Q-30-18-8-20Q14-18 18 0Q14 18-8 20Q-30 18-32 0Z',
    from: 12,
    to: 18,
    side: '#2f669e',
    colour: '#6fb4e6',
    top:
      stroke('M-18-10L-8-15L4-9V9L-8 15L-18 9ZM-18 0H-31M4 0H17M-8-15V-19M-8 15V19', '#1f4a7a', 3) +
      '<circle cx="-7" r="4" fill="#ffe08a"/>',
  },
})

/**
 * The eaves reach 6 past the cabin on each side. The head ends at 14, where they begin, so its
 * back, from 34 to 38, fits under them. The red cap has no cy, which SVG reads as 0.
 */
const crane: Solid = solid([126, 70], {
  wheels: wheels(30, [-38, 14]),
  cabin: { path: box(-56, -25, 88, 50, 8), from: 4, to: 14, side: '#c2a878', colour: '#f4e6c4' },
  eaves: {
    path: 'M-62-31Q-12-24 38-31Q33 0 38 31Q-12 24-62 31Q-57 0-62-31Z',
    from: 14,
    to: 18,
    side: '#14564c',
    colour: '#2f9a7c',
    top: stroke('M-60-29L-34 0L-60 29M36-29L12 0L36 29M-34 0H12', '#bfe8c4', 3),
  },
  ridge: { path: box(-36, -6, 50, 12, 5), from: 18, to: 24, side: '#b8801f', colour: '#ffd45e' },
  head: {
    path: 'M34-9Q46-13 51-6L61 0L51 6Q46 13 34 9Z',
    from: 6,
    to: 14,
    side: '#c4c8c4',
    colour: '#fffdf4',
    top: `<ellipse cx="42" rx="6" ry="5" fill="#e0402c"/><path d="M51-4L61 0L51 4Z" fill="#f0b040"/>${eyes(48, 6, 2)}`,
  },
})

/**
 * Each scale is a curve whose middle bulges 4 towards the head. From -66 to 34 there are 9, the
 * last at 22.
 */
const scales = (from: number, to: number, colour: string) =>
  times(Math.floor((to - from) / 11), (i) => stroke(`M${from + i * 11} -13q8 13 0 26`, colour, 2.5, 0.7))

/**
 * Both golden pairs start on the head and bend backwards; the second is only 2 wide, with an ink
 * line of 6 beneath it. Eyes and nostrils follow them, so that no line can cover them.
 */
const dragon: Solid = solid([182, 70], {
  wheels: wheels(30, [-66, -20, 26]),
  deck: { path: box(-86, -25, 134, 50, 10), from: 4, to: 12, side: '#7a1c18', colour: '#c23a2a' },
  rail: {
    path: box(-78, -17, 118, 34, 9),
    from: 12,
    to: 18,
    side: '#a82a20',
    colour: '#ec6a4a',
    top: scales(-66, 34, '#8a1c18'),
  },
  ridge: { path: box(-70, -4, 102, 8, 4), from: 18, to: 24, side: '#b8801f', colour: '#ffd45e' },
  head: {
    path: 'M44-16Q58-22 68-15Q80-13 86-7Q89 0 86 7Q80 13 68 15Q58 22 44 16Z',
    from: 8,
    to: 18,
    side: '#8a1c18',
    colour: '#e0503a',
    top:
      golden((side) => `M54 ${side * 10}Q44 ${side * 22} 32 ${side * 22}`) +
      golden((side) => `M80 ${side * 7}Q86 ${side * 18} 74 ${side * 23}`, 2) +
      eyes(66, 9, 3) +
      '<circle cx="82" cy="-3" r="1.500" fill="#4a1212"/><circle cx="82" cy="3" r="1.500" fill="#4a1212"/>',
  },
})

export const cars = { ox, tortoise, crane, dragon }
