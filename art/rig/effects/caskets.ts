// Chests and the tripod, in two pieces each. Light shines through their gaps.
import { defs, linear, mirrored, radial, stroke, times } from '../../kit/svg'
import type { Piece } from './kind'

/** draws a part and its mirror image */
const both = (part: string): string => part + mirrored(part, 0)
const GOLD = ['#fff3c0', '#f6cd6a', '#c9852a', '#8a4f14'] as const
/** the light comes from the upper left at every place of the piece */
const lit = (id: string, colours: readonly string[], [x, y, r]: readonly [number, number, number]) =>
  radial(id, colours, `gradientUnits="userSpaceOnUse" cx="${x}" cy="${y}" r="${r}"`)
const across = (id: string, colours: readonly string[], from: number, to: number) =>
  linear(id, colours, `gradientUnits="userSpaceOnUse" x1="0" y1="${from}" x2="0" y2="${to}"`)

/** a curled cloud as a pattern in metal */
const cloud = (x: number, y: number, size: number, colour: string, width = 4): string =>
  `<path transform="translate(${x} ${y}) scale(${size})" d="M-20 8Q-26 -8 -12 -9Q-8 -20 4 -15Q16 -16 15 -4Q26 -2 20 8ZM-4 -2Q2 -9 7 -3Q8 3 2 3" fill="none" stroke="${colour}" stroke-width="${width / size}" stroke-linecap="round" stroke-linejoin="round"/>`

const rivets = (points: readonly (readonly [number, number])[], edge: string): string =>
  points
    .map(
      ([x, y]) =>
        `<circle cx="${x}" cy="${y}" r="5.500" fill="#c9852a" stroke="${edge}" stroke-width="2"/><circle cx="${x - 1.5}" cy="${y - 1.5}" r="2" fill="#fff6cc"/>`,
    )
    .join('')

// ---------------------------------------------------------------- chests

/** colours of a material: light, body, shade and outline */
export type Stuff = readonly [light: string, body: string, shade: string, edge: string]
export const WOOD: Stuff = ['#e08a5c', '#a8452c', '#64201a', '#34100c']
export const BRONZE: Stuff = ['#a6e0c0', '#4a9478', '#1d5148', '#0d2a26']

/** a band over the front, with rivets */
const strap = (path: string, edge: string, gold: string): string =>
  `<path d="${path}" fill="url(#${gold})" stroke="${edge}" stroke-width="4" stroke-linejoin="round"/>`

export const chestBox = ([light, body, shade, edge]: Stuff): Piece => ({
  name: 'box',
  size: [320, 190],
  draw: () =>
    [
      defs(
        lit('boxBody', [light, body, shade], [-60, -70, 250]),
        across('boxGold', GOLD, -84, 90),
        across('boxRim', GOLD, -86, -62),
        across('boxFoot', GOLD, 62, 88),
        across('boxDark', [`${edge}aa`, `${edge}00`], -70, -30),
        lit('boxGem', ['#eafff4', '#3fd0a8', '#0f6a5c'], [-4, -30, 20]),
      ),
      `<path d="M-146 -76H146L134 82H-134Z" fill="url(#boxBody)" stroke="${edge}" stroke-width="7" stroke-linejoin="round"/>`,
      `<path d="M-142 -22H142M-138 30H138" stroke="${edge}" stroke-width="3" opacity=".45"/><path d="M-141 -18H141M-137 34H137" stroke="${light}" stroke-width="2.500" opacity=".4"/>`,
      '<path d="M-143 -70H143V-30H-143Z" fill="url(#boxDark)"/>',
      both(cloud(-62, 6, 1.25, light, 4) + cloud(-58, 52, 0.8, light, 3)),
      both(strap('M-124 -74H-98L-90 80H-114Z', edge, 'boxGold')),
      both(`<path d="M-141 44Q-116 52 -108 82H-134Z" fill="#c9852a" stroke="${edge}" stroke-width="3.500"/>`),
      strap('M-140 66H140L138 86H-138Z', edge, 'boxFoot'),
      strap('M-152 -86H152V-66H-152Z', edge, 'boxRim'),
      both(
        rivets(
          [
            [-109, -46],
            [-106, 0],
            [-103, 46],
            [-64, 76],
            [-22, 76],
          ],
          edge,
        ),
      ),
      `<path d="M0 -92Q18 -92 24 -78Q46 -78 44 -54Q42 -34 24 -30Q18 -8 0 2Q-18 -8 -24 -30Q-42 -34 -44 -54Q-46 -78 -24 -78Q-18 -92 0 -92Z" fill="url(#boxGold)" stroke="${edge}" stroke-width="5" stroke-linejoin="round"/>`,
      stroke('M-34 -58Q-34 -70 -20 -70Q-14 -84 0 -84', '#fff8dc', 3.5, 0.9),
      `<circle cy="-50" r="17" fill="url(#boxGem)" stroke="${edge}" stroke-width="4"/><path d="M0 -56V-42" stroke="${edge}" stroke-width="6" stroke-linecap="round"/><circle cy="-56" r="5" fill="${edge}"/>`,
    ].join(''),
})

export const chestLid = ([light, body, shade, edge]: Stuff): Piece => ({
  name: 'lid',
  size: [330, 140],
  draw: () =>
    [
      defs(
        lit('lidBody', [light, body, shade], [-66, -40, 230]),
        across('lidGold', GOLD, -60, 62),
        across('lidRim', GOLD, 40, 64),
      ),
      `<path d="M-150 56V10Q-140 -58 0 -58Q140 -58 150 10V56Z" fill="url(#lidBody)" stroke="${edge}" stroke-width="7" stroke-linejoin="round"/>`,
      `<path d="M-146 14Q-80 -2 0 -2Q80 -2 146 14" fill="none" stroke="${edge}" stroke-width="3" opacity=".4"/>`,
      both(cloud(-54, 22, 1.15, light, 4) + cloud(-44, -26, 0.8, light, 3)),
      both(strap('M-126 50V2Q-122 -32 -104 -42L-82 -50Q-98 -28 -100 2V50Z', edge, 'lidGold')),
      both(
        rivets(
          [
            [-112, 28],
            [-111, 2],
            [-102, -26],
          ],
          edge,
        ),
      ),
      `<path d="M0 -46L22 -18L0 10L-22 -18Z" fill="url(#lidGold)" stroke="${edge}" stroke-width="4" stroke-linejoin="round"/><path d="M0 -34L12 -18L0 -2L-12 -18Z" fill="#e0503c" stroke="${edge}" stroke-width="2.500"/><path d="M0 -31L-9 -18H0Z" fill="#ffc8a8"/>`,
      stroke('M-138 6Q-122 -42 -36 -50', '#fff8dc', 5, 0.55),
      strap('M-154 42H154V62H-154Z', edge, 'lidRim'),
    ].join(''),
})

// ---------------------------------------------------------------- the tripod

const LINE = '#3c1c08'
const CAST = ['#fff0b4', '#eab852', '#b06c22', '#6a3510'] as const
const JADE = ['#e6fff4', '#43c8a4', '#0d5c54'] as const

/** a raised band with a square pattern */
const signs = (y: number): string => {
  const line = (down: number, colour: string) =>
    times(
      9,
      (i) =>
        `<path transform="translate(${-108 + i * 27} ${y + down})" d="M-9 7V-7H9V4H-2V-1" fill="none" stroke="${colour}" stroke-width="3.500"/>`,
    )
  return line(1.5, '#ffe6a0') + line(0, LINE)
}
/** the guardian's face: horns, brows, eyes of jade, fangs */
const mask = [
  both(
    [
      `<path d="M-10 -4Q-40 -22 -74 -6Q-100 8 -86 32Q-74 44 -64 30Q-60 18 -72 16" fill="none" stroke="${LINE}" stroke-width="14" stroke-linecap="round"/>`,
      '<path d="M-10 -4Q-40 -22 -74 -6Q-100 8 -86 32Q-74 44 -64 30Q-60 18 -72 16" fill="none" stroke="#f6cd6a" stroke-width="7" stroke-linecap="round"/>',
      `<path d="M-54 22Q-34 4 -14 24Q-32 40 -54 22Z" fill="url(#boxJade)" stroke="${LINE}" stroke-width="4" stroke-linejoin="round"/><circle cx="-32" cy="22" r="5" fill="${LINE}"/><circle cx="-36" cy="18" r="3" fill="#fff"/>`,
      `<path d="M-8 56Q-34 64 -46 50L-40 70L-28 62L-22 76L-8 62Z" fill="#fff3cc" stroke="${LINE}" stroke-width="3.500" stroke-linejoin="round"/>`,
    ].join(''),
  ),
  `<path d="M0 -20L12 -4L7 30Q20 38 12 50Q0 56 -12 50Q-20 38 -7 30L-12 -4Z" fill="#f6cd6a" stroke="${LINE}" stroke-width="4" stroke-linejoin="round"/><circle cy="2" r="6" fill="#e0503c" stroke="${LINE}" stroke-width="2.500"/>`,
].join('')

const EAR = 'M-136 -70Q-168 -72 -164 -38Q-162 -12 -132 -14'

export const TRIPOD: Piece = {
  name: 'box',
  size: [350, 270],
  draw: () =>
    [
      defs(
        lit('boxBody', CAST, [-58, -42, 240]),
        across('boxRim', GOLD, -88, -64),
        across('boxLeg', ['#c9852a', '#8a4f14', '#e0a040'], 50, 130),
        lit('boxJade', JADE, [-38, 14, 30]),
      ),
      both(
        `<path d="M-104 50Q-134 88 -112 108Q-124 130 -106 130H-78Q-66 126 -76 108Q-86 92 -52 74Z" fill="url(#boxLeg)" stroke="${LINE}" stroke-width="5" stroke-linejoin="round"/>${cloud(-96, 88, 0.6, '#ffe6a0', 3)}`,
      ),
      `<path d="M-24 80Q-28 104 -18 112Q-30 131 -14 131H14Q30 131 18 112Q28 104 24 80Z" fill="url(#boxLeg)" stroke="${LINE}" stroke-width="5" stroke-linejoin="round"/>`,
      both(stroke(EAR, LINE, 22) + stroke(EAR, '#c9852a', 13) + stroke(EAR, '#ffe6a0', 4, 0.8)),
      `<path d="M-146 -76H146Q150 20 96 66Q50 96 0 96Q-50 96 -96 66Q-150 20 -146 -76Z" fill="url(#boxBody)" stroke="${LINE}" stroke-width="6" stroke-linejoin="round"/>`,
      `<path d="M-142 -54H142L140 -24H-140Z" fill="#8a4f14" opacity=".5"/>${signs(-39)}`,
      stroke('M-141 -22H141', '#ffe6a0', 3, 0.8),
      `<g transform="translate(0 14) scale(.86)">${mask}</g>`,
      stroke('M134 -10Q130 26 90 60', '#ffcf80', 5, 0.55),
      stroke('M-132 -14Q-128 26 -96 54', '#fffbe4', 6, 0.8),
      `<rect x="-154" y="-88" width="308" height="24" rx="11" fill="url(#boxRim)" stroke="${LINE}" stroke-width="5"/>`,
    ].join(''),
}

/** an opening in the shape of a cloud, with light behind it */
const opening = (x: number, y: number, size: number): string =>
  `<path transform="translate(${x} ${y}) scale(${size})" d="M-24 10Q-32 -4 -16 -8Q-12 -22 2 -17Q18 -20 17 -6Q32 -4 24 10Z" fill="url(#lidLight)" stroke="${LINE}" stroke-width="${4 / size}" stroke-linejoin="round"/>`

export const DOME: Piece = {
  name: 'lid',
  size: [330, 190],
  draw: () =>
    [
      defs(
        lit('lidBody', CAST, [-60, -22, 220]),
        across('lidRim', GOLD, 38, 64),
        lit('lidJade', JADE, [-7, -72, 30]),
        linear('lidLight', ['#fffde8', '#ffd45e', '#ff9a3c']),
      ),
      `<path d="M-142 56Q-136 -46 0 -50Q136 -46 142 56Z" fill="url(#lidBody)" stroke="${LINE}" stroke-width="6" stroke-linejoin="round"/>`,
      both(opening(-78, 12, 0.95)) + opening(0, -4, 1.15),
      both(cloud(-40, 30, 0.6, LINE, 3) + cloud(-114, 32, 0.5, LINE, 3)),
      stroke('M-122 20Q-104 -24 -44 -38', '#fffbe4', 6, 0.8),
      both(
        `<path d="M0 -42Q-40 -40 -36 -58Q-20 -54 0 -42Z" fill="#f6cd6a" stroke="${LINE}" stroke-width="4" stroke-linejoin="round"/>`,
      ),
      `<circle cy="-66" r="22" fill="url(#lidJade)" stroke="${LINE}" stroke-width="5"/><path d="M-11 -72Q-8 -80 0 -80" fill="none" stroke="#fff" stroke-width="4" stroke-linecap="round"/>`,
      `<rect x="-152" y="40" width="304" height="22" rx="10" fill="url(#lidRim)" stroke="${LINE}" stroke-width="5"/>`,
    ].join(''),
}
