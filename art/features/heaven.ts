// The heaven city from above: its gate, the avenue between the statues, the square with the fire, and gardens in the clouds.
import { MAP, PONDS, STATUE_PLACES } from '../../src/social/heaven_city/scene/map'
import { modes } from '../../world/tables/names'
import { composed, type Drawing, type Folders, landscape, type Pictures, part, skin, stretched } from '../drawing'
import { feast } from '../kit/feast'
import type { IconName } from '../kit/icons'
import { cloudShape } from '../kit/land/hills'
import type { Mood } from '../kit/land/light'
import { stage } from '../kit/stage'
import { blur, defs, linear, radial, randomFrom, stroke, times } from '../kit/svg'
import { letters, lettersSize } from '../letters'
import { figureFor } from '../people'
import { figure, iconOn } from '../signs'
import { filled, ids } from '../values'
import { fencers } from './duel'

const { width, height, scale } = MAP
const [WIDTH, HEIGHT] = [width * scale, height * scale]
/** convert the plan's units to places in the picture */
const X = (x: number): number => Math.round((x + width / 2) * scale)
const Y = (y: number): number => Math.round((height / 2 - y) * scale)
const EDGE = '#5c4a3a'

const PAINTS = defs(
  radial('sky', ['#f6fbf2', '#c6e4e2', '#8cc3cf'], 'cx="50%" cy="50%" r="72%"'),
  linear('grass', ['#bfdba0', '#8fbd86']),
  linear('stone', ['#f7ecd2', '#dcc8a0']),
  linear('cliff', ['#b59a78', '#6a5a58']),
  linear('water', ['#bdeaf0', '#4fa6bd']),
  linear('tiles', ['#4fa09f', '#1d5360']),
  linear('gold', ['#ffe9a0', '#c98a24']),
  blur('soft', 8),
)

/** Draws an island above the clouds, with rock at its lower edge. */
function island(): string {
  const [left, right, top, bottom] = [X(-384), X(384), Y(372), Y(-366)]
  const round = 240
  const shape = (down: number) =>
    `M${left + round} ${top + down}H${right - round}Q${right} ${top + down} ${right} ${top + round + down}V${bottom - round + down}Q${right} ${bottom + down} ${right - round} ${bottom + down}H${left + round}Q${left} ${bottom + down} ${left} ${bottom - round + down}V${top + round + down}Q${left} ${top + down} ${left + round} ${top + down}Z`
  return [
    `<path d="${shape(46)}" fill="#2c5a68" opacity=".3" filter="url(#soft)"/>`,
    `<path d="${shape(26)}" fill="url(#cliff)"/>`,
    `<path d="${shape(0)}" fill="url(#grass)" stroke="#eef6da" stroke-width="8"/>`,
  ].join('')
}

/** Draws the slabs of the avenue, between kerbs. */
function avenue(): string {
  const [left, right, top, bottom] = [X(-68), X(68), Y(318), Y(-60)]
  const joints = times(15, (at) => stroke(`M${left} ${top + at * 56}H${right}`, EDGE, 2, 0.28))
  const middle = [-34, 0, 34].map((x) => stroke(`M${X(x)} ${top}V${bottom}`, EDGE, 2, 0.2)).join('')
  const kerb = (x: number) =>
    `<rect x="${x - 7}" y="${top}" width="14" height="${bottom - top}" fill="#fffaf0" stroke="${EDGE}" stroke-width="2.500" stroke-opacity=".6"/>`
  const floor = `<rect x="${left}" y="${top}" width="${right - left}" height="${bottom - top}" fill="url(#stone)"/>`
  return floor + joints + middle + kerb(left) + kerb(right)
}

/** Draws the round square of the fire. */
function square(): string {
  const [x, y] = [X(0), Y(-172)]
  const ring = (r: number, line: number, dash = '') =>
    `<ellipse cx="${x}" cy="${y}" rx="${r}" ry="${r * 0.58}" fill="none" stroke="${EDGE}" stroke-opacity=".35" stroke-width="${line}"${dash && ` stroke-dasharray="${dash}"`}/>`
  const rays = times(24, (at) => {
    const angle = (at * Math.PI) / 12
    const point = (r: number) =>
      `${(x + r * Math.cos(angle)).toFixed(1)} ${(y + 0.58 * r * Math.sin(angle)).toFixed(1)}`
    return stroke(`M${point(250)}L${point(540)}`, EDGE, 2, 0.22)
  })
  return [
    `<ellipse cx="${x}" cy="${y + 14}" rx="572" ry="334" fill="#6a7a58" opacity=".5"/>`,
    `<ellipse cx="${x}" cy="${y}" rx="570" ry="330" fill="url(#stone)" stroke="#fffaf0" stroke-width="12"/>`,
    rays,
    ring(552, 3),
    ring(400, 20, '64 14 14 14'),
    ring(250, 4),
    // stones around the fire
    `<ellipse cx="${X(0)}" cy="${Y(-132)}" rx="104" ry="50" fill="#c7b48e" stroke="${EDGE}" stroke-width="4"/>`,
    `<ellipse cx="${X(0)}" cy="${Y(-132)}" rx="70" ry="32" fill="#4a342c" stroke="#8a7252" stroke-width="10" stroke-dasharray="26 6"/>`,
  ].join('')
}

const paths = (): string =>
  [-1, 1]
    .map((side) => {
      const way = `M${X(side * 66)} ${Y(90)}Q${X(side * 180)} ${Y(100)} ${X(side * 236)} ${Y(40)}T${X(side * 200)} ${Y(-90)}`
      return stroke(way, '#fffaf0', 92) + stroke(way, '#ead9b4', 78)
    })
    .join('')

/** bases of the statues */
const terraces = (): string =>
  STATUE_PLACES.map(
    ([x, y]) =>
      `<ellipse cx="${X(x)}" cy="${Y(y) + 2}" rx="112" ry="50" fill="#fffaf0" stroke="${EDGE}" stroke-opacity=".5" stroke-width="3"/><ellipse cx="${X(x)}" cy="${Y(y) - 2}" rx="98" ry="42" fill="url(#stone)"/>`,
  ).join('')

const lotus = (x: number, y: number): string =>
  `<g transform="translate(${x} ${y})"><ellipse rx="34" ry="13" fill="#5fae84" stroke="#2f7a5c" stroke-width="3"/><path d="M-14-4Q-18-22-4-26Q0-34 4-26Q18-22 14-4Z" fill="#ffd0dc" stroke="#d8708e" stroke-width="2.500"/></g>`

const ponds = (): string =>
  PONDS.map(({ x, y, width: across, height: along }) => {
    const [rx, ry] = [(across / 2) * scale, (along / 2) * scale]
    const at = `cx="${X(x)}" cy="${Y(y)}"`
    const leaves = [
      [-60, -70],
      [48, -20],
      [-30, 62],
      [60, 84],
    ] as const
    return [
      `<ellipse ${at} rx="${rx + 10}" ry="${ry + 10}" fill="#f4ead0" stroke="${EDGE}" stroke-opacity=".45" stroke-width="3"/>`,
      `<ellipse ${at} rx="${rx}" ry="${ry}" fill="url(#water)"/>`,
      ...leaves.map(([dx, dy]) => lotus(X(x) + dx, Y(y) + dy)),
    ].join('')
  }).join('')

/** Draws a tree in blossom. */
function tree(x: number, y: number, size: number, tones: readonly [string, string]): string {
  const blobs = [
    [0, -128, 52],
    [-44, -96, 42],
    [44, -98, 44],
    [0, -84, 48],
  ] as const
  const crown = (fill: string, shrink: number) =>
    blobs.map(([dx, dy, r]) => `<circle cx="${dx}" cy="${dy - (1 - shrink) * 30}" r="${r * shrink}" fill="${fill}"/>`)
  return [
    `<g transform="translate(${X(x)} ${Y(y)}) scale(${size})">`,
    '<ellipse cy="2" rx="56" ry="14" fill="#3c5a44" opacity=".35"/>',
    '<path d="M-9 0Q-4-40-12-70H12Q5-40 10 0Z" fill="#7a5238"/>',
    ...crown(tones[1], 1),
    ...crown(tones[0], 0.78),
    '</g>',
  ].join('')
}

const PINK = ['#ffdfe8', '#f09cb4'] as const
const GREEN = ['#b4dc9a', '#5c9a70'] as const

const trees = (): string =>
  [
    [-190, 300, 1, PINK],
    [190, 300, 1, PINK],
    [-372, 290, 0.9, GREEN],
    [372, 290, 0.9, GREEN],
    [-352, 60, 1, GREEN],
    [352, 60, 1, GREEN],
    [-176, 70, 0.8, PINK],
    [176, 70, 0.8, PINK],
    [-346, -110, 1, PINK],
    [346, -110, 1, PINK],
    [-330, -310, 1.1, GREEN],
    [330, -310, 1.1, GREEN],
  ]
    .map(([x, y, size, tones]) => tree(x as number, y as number, size as number, tones as typeof PINK))
    .join('')

/** Draws the hall at the end of the avenue: two roofs over red pillars. */
function gate(): string {
  const [x, y] = [X(0), Y(318)]
  const roof = (half: number, up: number, rise: number) =>
    `<path d="M${x - half} ${y - up}Q${x - half * 0.82} ${y - up - 14} ${x - half * 0.62} ${y - up - rise}H${x + half * 0.62}Q${x + half * 0.82} ${y - up - 14} ${x + half} ${y - up}Q${x} ${y - up - 18} ${x - half} ${y - up}Z" fill="url(#tiles)" stroke="#14262e" stroke-width="5" stroke-linejoin="round"/><path d="M${x - half * 0.64} ${y - up - rise}H${x + half * 0.64}" stroke="url(#gold)" stroke-width="12" stroke-linecap="round"/>`
  const pillars = [-250, -170, -86, 86, 170, 250].map(
    (dx) =>
      `<rect x="${x + dx - 10}" y="${y - 92}" width="20" height="92" fill="#c0402e" stroke="#5a1610" stroke-width="3"/>`,
  )
  return [
    `<path d="M${x - 330} ${y + 16}L${x - 300} ${y - 8}H${x + 300}L${x + 330} ${y + 16}Z" fill="#fffaf0" stroke="${EDGE}" stroke-width="4"/>`,
    `<rect x="${x - 272}" y="${y - 96}" width="544" height="90" fill="#fbeed2" stroke="#14262e" stroke-width="4"/>`,
    `<path d="M${x - 60} ${y - 6}V${y - 64}Q${x} ${y - 104} ${x + 60} ${y - 64}V${y - 6}Z" fill="#7a2a20" stroke="url(#gold)" stroke-width="7"/>`,
    ...pillars,
    roof(338, 84, 46),
    `<rect x="${x - 150}" y="${y - 158}" width="300" height="32" fill="#fbeed2" stroke="#14262e" stroke-width="3"/>`,
    roof(216, 146, 44),
    letters('天阙', x, y - 142, { size: 30, fill: '#b8322a' }, 80),
  ].join('')
}

function clouds(): string {
  const random = randomFrom('heaven city')
  const around = (count: number, place: (at: number) => readonly [number, number]) =>
    times(count, (at) => {
      const [x, y] = place((at + 0.5) / count)
      return cloudShape(
        x + random() * 40 - 20,
        y + random() * 30 - 15,
        0.8 + random() * 0.5,
        '#ffffff',
        '#8fb8c4',
        0.95,
      )
    })
  return [
    around(7, (at) => [at * WIDTH, HEIGHT - 4]),
    around(6, (at) => [4, at * HEIGHT]),
    around(6, (at) => [WIDTH - 4, at * HEIGHT]),
    around(6, (at) => [at * WIDTH, 6]),
  ].join('')
}

const city = (): string =>
  [
    PAINTS,
    `<rect width="${WIDTH}" height="${HEIGHT}" fill="url(#sky)"/>`,
    ...[island, ponds, paths, avenue, square].map((draw) => draw()),
    feast(X(0), Y(-172), Y(-172) - Y(-132)),
    ...[terraces, gate, trees, clouds].map((draw) => draw()),
  ].join('')

/** Draws a quarter of the picture, because phones don't like larger pictures. */
function quarter(number: number): Drawing {
  const [across, along] = [Math.ceil(WIDTH / 2), Math.ceil(HEIGHT / 2)]
  const [x, y] = [number % 2 === 0 ? WIDTH - across : 0, number > 2 ? HEIGHT - along : 0]
  return composed(across, along, () => [`<g transform="translate(${-x} ${-y})">${city()}</g>`])
}

/** round plates under the figures that open a view */
export function heavenPicture(name: string): Drawing {
  const [, number] = /^bg(\d?)$/.exec(name) ?? []
  return number === undefined ? stretched(skin('pill'), 150, 44) : quarter(Number(number || 1))
}

// ---------------------------------------------------------------- activities

interface Activity {
  readonly name: string
  readonly sign: IconName
  readonly mood: Mood
}

const ACTIVITIES: { readonly [id: string]: Activity | undefined } = {
  1: { name: modes.quiz, sign: 'chat', mood: 'jade' },
  2: { name: '天阙篝火', sign: 'woodPile', mood: 'dusk' },
  6: { name: modes.peakDuel, sign: 'crown', mood: 'demon' },
  7: { name: modes.topDuel, sign: 'cauldron', mood: 'night' },
  9: { name: '跨服护宝', sign: 'chestGold', mood: 'dawn' },
}
const SOMETHING: Activity = { name: '盛会', sign: 'firework', mood: 'dawn' }

/** Draws an activity's name in front of a land that fades into paper. */
function board({ name, sign, mood }: Activity): Drawing {
  const [across, along, size] = [640, 150, 38]
  const land = landscape(`board ${name}`, across, along, { mood, ground: 'clouds', horizon: 0.7 })
  const middle = 124 + (lettersSize(name).width * size) / 2
  return composed(across, along, () => [
    '<clipPath id="board"><rect x="4" y="4" width="632" height="142" rx="16"/></clipPath>',
    defs(linear('fade', ['#fbf1d8', '#fbf1d8', '#fbf1d800'], 'x1="0" y1="0" x2="1" y2="0"')),
    `<g clip-path="url(#board)">${part(land, { x: 0, y: 0 })}<rect width="640" height="150" fill="url(#fade)"/></g>`,
    '<rect x="4" y="4" width="632" height="142" rx="16" fill="none" stroke="#c98a24" stroke-width="4"/>',
    part(iconOn('medal', sign, 96), { x: 18, y: 27 }),
    letters(name, middle, 40, { size, fill: '#8a2a1c' }),
  ])
}

export function weekPicture(name: string): Drawing {
  const [kind = '', , id = ''] = /^(tag|img_diban)(_)(\d+)/.exec(name)?.slice(1) ?? []
  const activity = ACTIVITIES[id] ?? SOMETHING
  return kind === 'tag' ? iconOn('medal', activity.sign, 96) : board(activity)
}

/** light of the city: noon for games, dusk for fights */
const HOURS: readonly Mood[] = ['noon', 'dusk']

/** Draws the gate of the city, so high that a short phone shows its whole roof below the bar. */
function gateAt(mood: Mood): Drawing {
  const [across, along, horizon] = [720, 1680, 0.432]
  const land = landscape('gate of the heaven city', across, along, { mood, ground: 'clouds', site: 'gate', horizon })
  return composed(across, along, () => [
    part(land, { x: 0, y: 0 }),
    letters('天阙', across / 2, along * horizon - 242, { size: 52, fill: '#ffd978', outline: '#14262e' }),
  ])
}

/** Draws the host of an activity in front of the gate. */
function host(who: string): Drawing {
  const guide = figure(figureFor(who), 440)
  return composed(688, 500, () => [
    part({ svg: stage(480, 192), width: 480, height: 192 }, { x: 134, y: 342, width: 420, height: 158 }),
    part(guide, { x: 344 - guide.width / 2, y: 0 }),
  ])
}

/** two fighters with crossed swords under the gate's board */
const contest = (): Drawing =>
  composed(688, 500, () => [
    part({ svg: stage(480, 192), width: 480, height: 192 }, { x: 12, y: 318, width: 664, height: 182 }),
    part(fencers(), { x: 0, y: 10, width: 688, height: 411 }),
  ])

export const pictures: Pictures = [
  [/^heavenscene\/img#bg_1$/, () => host('12013100')],
  [/^heavenscene\/img#bg_2$/, () => contest()],
  [/^heavenscene#gate_(\d)$/, ([, kind]) => gateAt(HOURS[Number(kind) - 1] ?? 'dawn')],
]

export const folders: Folders = {
  heaven: heavenPicture,
  week: weekPicture,
}

export const names = [
  ...filled('picture@week/*_*', ['tag', 'img_diban'], ids('WeeklyCalendar')),
  ...filled('picture@heaven/*', ['bg', 'bg2', 'bg3', 'bg4', 'plate']),
]
