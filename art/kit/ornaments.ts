// Women's ornaments at the temple. Each lies around 0, 0 and reaches about 36 to all sides.
import { GOLD } from './cultivator-look'
import { INK, shape, stroke, times } from './svg'

/** a line with ink around it */
const inked = (path: string, colour: string, width: number): string =>
  stroke(path, INK, width + 7) + stroke(path, colour, width)
/**
 * The ink is centred on the edge of the circle, so half of its width is added to the radius: a dot
 * with r = 10 reaches 11.75. Count this in when a dot has to stay within the 36.
 */
const dot = (x: number, y: number, r: number, colour: string): string =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="${colour}" stroke="${INK}" stroke-width="3.500"/>`
/**
 * Turns copies of the drawing about 0, 0 in equal steps, so a petal must be drawn away from the
 * middle, pointing up. Later copies lie over earlier ones. A drawing that passes through the
 * middle shows two arms for each copy: snow needs a count of only 3 for its six arms, at 0, 120
 * and 240 degrees and opposite them.
 */
const around = (count: number, drawing: string): string =>
  times(count, (i) => `<g transform="rotate(${(i * 360) / count})">${drawing}</g>`)
/**
 * The drawing is turned about its own 0, 0 first and moved afterwards, so x and y aren't affected
 * by the turn. In bamboo, all leaves keep their root at 0, -22, and a turn of 60 swings a leaf
 * that hangs down to the lower left.
 */
const turned = (turn: number, x: number, y: number, drawing: string): string =>
  `<g transform="translate(${x} ${y}) rotate(${turn})">${drawing}</g>`

/**
 * CLOUD is declared further down, which works because this function is first called while
 * ORNAMENTS is built, after that constant has its value. Moving ORNAMENTS above CLOUD would throw
 * an error as the module loads.
 */
const cloud = (colour: string, line: string): string =>
  shape(CLOUD, colour, 4) + stroke('M-22 4q0-12 12-10M6 2q4-16 20-8', line, 4)
/**
 * The root is at 0, 0 and the tip at 0, 52, so that turned swings the leaf about its root. The
 * willow draws it at .76, about 40 long.
 */
const LONG_LEAF = 'M0 0C-13 12-12 34 0 52C12 34 13 12 0 0Z'
/**
 * Shared by both clouds and by dawn, which flattens it to .9 by .6 in front of its half sun. A new
 * outline changes all three.
 */
const CLOUD = 'M-36 16C-52-4-32-24-16-14C-10-40 26-38 26-14C50-18 52 14 32 18Z'

/**
 * All drawings are made once, when the module loads, and within each one the later parts cover the
 * earlier. That is why crystal lists its turn of 0 last: the pale middle crystal then stands in
 * front of the other two. Firefly fills its circle with url(#glow), and no entry here defines that
 * gradient, so the picture that takes it in must have one with this id, or the circle stays
 * without a fill.
 */
export const ORNAMENTS = {
  armillary:
    `<g fill="none"><ellipse rx="36" ry="15" stroke="${INK}" stroke-width="13"/><ellipse rx="15" ry="36" stroke="${INK}" stroke-width="13"/><ellipse rx="36" ry="15" stroke="#f4c64c" stroke-width="6"/><ellipse rx="15" ry="36" stroke="#ffe28a" stroke-width="6"/></g>` +
    dot(0, 0, 10, '#8fd6ff'),
  bamboo: [60, 10, -40]
    .map((turn) =>
      turned(turn, 0, -22, shape('M0 0C-14 18-10 46 2 66C14 44 14 16 0 0Z', turn === 10 ? '#a4d36a' : '#5f9a52', 4)),
    )
    .join(''),
  bell:
    shape('M-26 22C-18 8-24-26 0-30C24-26 18 8 26 22Q0 34-26 22Z', '#ffd25a', 4) +
    dot(0, 30, 7, '#e0453a') +
    dot(0, -34, 6, '#f4c64c'),
  bow:
    shape('M0 0C-18-32-46-30-44 0C-46 28-18 28 0 0C18 28 46 28 44 0C46-30 18-32 0 0Z', '#e0453a', 4) +
    inked('M-5 10Q-12 34-26 46M5 10Q12 34 24 50', '#e0453a', 6) +
    dot(0, 0, 9, '#f4c64c'),
  cloud: cloud('#fffaf0', '#c9b8a0'),
  eveningCloud: cloud('#ffb45e', '#e2502f'),
  comb:
    shape('M-40 20C-38-22 38-22 40 20L28 14L14 22L0 14L-14 22L-28 14Z', GOLD, 4) +
    dot(-26, -10, 11, '#fffdf8') +
    dot(0, -20, 14, '#fffdf8') +
    dot(26, -10, 11, '#fffdf8'),
  crystal: [-34, 34, 0]
    .map((turn) => turned(turn, 0, 24, shape('M-11 0L-13-36L0-56L13-36L11 0Z', turn ? '#a9dcf5' : '#eafaff', 4)))
    .join(''),
  dawn:
    [-72, -36, 0, 36, 72].map((turn) => turned(turn, 0, 8, inked('M0-34V-44', '#ffd25a', 6))).join('') +
    shape('M-26 8A26 26 0 0 1 26 8Z', '#ff9a5a', 4) +
    turned(0, 0, 14, `<g transform="scale(.9 .6)">${shape(CLOUD, '#fffaf0', 5)}</g>`),
  feather:
    shape('M-26 36C-46-2-22-42 26-56C34-10 12 24-26 36Z', '#fffdf6', 4) +
    shape('M26-56C4-50-14-40-24-26Q8-22 27-34C28-42 28-50 26-56Z', '#3a3448', 3) +
    stroke('M-26 36Q-8-2 14-34', '#8f9db4', 4),
  fern: inked('M-20 38C-36 4-20-32 10-30C36-26 32 10 10 8C-6 6-4-12 8-12', '#6fae4e', 9),
  firefly:
    '<circle r="44" fill="url(#glow)"/>' +
    [-60, 60]
      .map((turn) => turned(turn, 0, -6, shape('M0 0C-14-14-12-36 0-42C12-36 14-14 0 0Z', '#eafaff', 4)))
      .join('') +
    shape('M-12-10Q0-24 12-10L10 12Q0 34-10 12Z', '#ffe14a', 4),
  fish:
    shape('M34 0C16-30-14-26-24-4L-46-24Q-40 0-46 26L-24 8C-12 28 18 26 34 0Z', '#ff8a4a', 4) +
    stroke('M6-16Q-4 0 6 16', '#fff0c4', 5) +
    `<circle cx="18" cy="-4" r="4" fill="${INK}"/>`,
  jadeFlower: around(6, shape('M0 0C-18-14-14-38 0-44C14-38 18-14 0 0Z', '#f1fff4', 4)) + dot(0, 0, 9, '#86e8bd'),
  leaf:
    shape('M-30 34C-52 0-24-44 34-46C44 6 12 42-30 34Z', '#7fbf5a', 4) +
    stroke('M-34 40Q-4 10 22-30M-10 16L-16-10M6 0L26-2', '#2f6a3a', 4),
  maple: shape(
    'M0 38L4 18L26 26L22 8L44-2L24-12L26-32L10-22L0-48L-10-22L-26-32L-24-12L-44-2L-22 8L-26 26L-4 18Z',
    '#e2502f',
    4,
  ),
  moon: shape('M14-40A38 38 0 1 0 38 20A30 30 0 1 1 14-40Z', '#fff0a8', 4),
  peony:
    around(7, `<ellipse cy="-26" rx="16" ry="17" fill="#f0527c" stroke="${INK}" stroke-width="4"/>`) +
    around(5, `<ellipse cy="-12" rx="11" ry="12" fill="#ffb3c9" stroke="${INK}" stroke-width="3"/>`) +
    dot(0, 0, 6, '#ffd25a'),
  plum:
    inked('M-34 36Q-8 10 30-42M2-2L34 4', '#7a4a3a', 5) +
    [
      [-14, 14],
      [14, -20],
      [32, 6],
    ]
      .map(([x = 0, y = 0]) =>
        turned(
          0,
          x,
          y,
          around(5, '<circle cy="-9" r="8" fill="#ff5a7a" stroke="#2a1a26" stroke-width="2.500"/>') +
            dot(0, 0, 4, '#ffe28a'),
        ),
      )
      .join(''),
  shell:
    shape('M0 32C-20 26-44-2-34-22Q-24-42 0-42Q24-42 34-22C44-2 20 26 0 32Z', '#ffd9c2', 4) +
    stroke('M0 28V-34M-4 26L-20-30M4 26L20-30', '#d98a6a', 4),
  snow:
    around(3, inked('M0-40V40M-11-32L0-22L11-32M-11 32L0 22L11 32', '#ffffff', 5)) +
    around(3, stroke('M0-38V38', '#ffffff', 5)),
  star:
    shape('M0-46Q6-8 44 0Q6 8 0 46Q-6 8-44 0Q-6-8 0-46Z', '#ffe98a', 4) +
    dot(28, -30, 6, '#ffffff') +
    dot(-28, 28, 5, '#ffffff'),
  sun:
    around(8, shape('M-9-24L0-46L9-24Z', '#ff9a3a', 3.5)) +
    dot(0, 0, 25, '#ffd25a') +
    '<circle r="13" fill="#fff3b8"/>',
  wave:
    shape('M-42 30C-40-12-10-44 26-36C46-30 46-2 26 0C32-14 18-20 10-10C0 6 20 22 44 24Q0 42-42 30Z', '#7fd0ee', 4) +
    stroke('M-26 24C-22-4-6-22 14-26', '#ffffff', 5),
  willow:
    inked('M-22-34Q22-30 14 50', '#8a6a3a', 4) +
    [
      [60, -6, -26],
      [-50, 14, -14],
      [46, 14, 2],
      [-46, 15, 18],
      [20, 14, 30],
    ]
      .map(([turn = 0, x = 0, y = 0]) =>
        turned(turn, x, y, `<g transform="scale(.76)">${shape(LONG_LEAF, '#a8d35a', 5)}</g>`),
      )
      .join(''),
} as const satisfies Record<string, string>

/**
 * Follows the keys above, which satisfies leaves as exact names. A new drawing extends this type
 * by itself, and a removed or renamed one becomes a type error wherever its name is still written.
 */
export type Ornament = keyof typeof ORNAMENTS
