// The shaft: its cells, the objects in them, tools, and the cliff around the shaft.
import { composed, type Drawing, type Folders, icon, landscape, type Pictures, part, skin, stretched } from '../drawing'
import { HAIR, ROBES } from '../kit/dress'
import type { FigureSpec } from '../kit/figures'
import type { IconName } from '../kit/icons'
import { hall } from '../kit/land/halls'
import { lobes, mixed, roof } from '../kit/land/ink'
import { PALETTES } from '../kit/land/light'
import { pineTree } from '../kit/land/woods'
import { tonesOf } from '../kit/scenery'
import { defs, linear, radial, randomFrom, times } from '../kit/svg'
import { letters } from '../letters'
import { figure, iconOn } from '../signs'
import { rockAt } from './mineRock'

const SIDE = 106
const [WIDTH, SECTION] = [720, 742] as const

interface Ground {
  readonly light: string
  readonly middle: string
  readonly dark: string
  /** the visible ore */
  readonly vein?: IconName
}
const GROUNDS: { readonly [name: string]: Ground | undefined } = {
  soil: { light: '#d9a566', middle: '#b57c42', dark: '#6e4220' },
  rock: { light: '#b9c0bd', middle: '#8a9594', dark: '#46525a' },
  ore: { light: '#a9aaa6', middle: '#77797c', dark: '#3a3e48', vein: 'ironOre' },
  crystal: { light: '#9ec3d8', middle: '#5c86a8', dark: '#27405e', vein: 'crystalOre' },
  jade: { light: '#c4b0de', middle: '#8a6cb6', dark: '#43306a', vein: 'immortalJade' },
  wall: { light: '#7b7480', middle: '#4b4654', dark: '#211d2a' },
}
/** hits that break each cell */
const WHOLE: { readonly [name: string]: number | undefined } = {
  soil: 1,
  rock: 2,
  ore: 2,
  crystal: 3,
  jade: 3,
  wall: 5,
}

const CRACKS = [
  'M52 8L44 30L58 44L48 66L60 98',
  'M8 40L34 46L48 66M58 44L82 34L98 42',
  'M20 92L34 74L48 66L76 78L94 72',
  'M30 10L34 46M82 34L78 12M76 78L70 98',
] as const

const pebbles = (name: string, paint: string): string => {
  const random = randomFrom(name)
  return times(7, () => {
    const [x, y, size] = [14 + random() * 78, 16 + random() * 76, 3 + random() * 6]
    return `<ellipse cx="${x.toFixed(1)}" cy="${y.toFixed(1)}" rx="${size.toFixed(1)}" ry="${(size * 0.7).toFixed(1)}" fill="${paint}" opacity=".4"/>`
  })
}

function block(name: string, left: number): Drawing {
  const { light, middle, dark, vein } = GROUNDS[name] as Ground
  const cracks = Math.max(0, (WHOLE[name] ?? left) - left)
  return composed(SIDE, SIDE, () => [
    defs(linear('block', [light, middle])),
    `<rect x="1.500" y="1.500" width="103" height="103" rx="15" fill="${dark}"/>`,
    '<rect x="4" y="3.500" width="98" height="93" rx="13" fill="url(#block)"/>',
    `<path d="M14 10H92" stroke="#fff" stroke-opacity=".45" stroke-width="4" stroke-linecap="round"/>`,
    pebbles(name, dark),
    name === 'wall' ? `<path d="M6 50H100M36 5V50M70 50V95" stroke="${dark}" stroke-width="5"/>` : '',
    vein ? part(icon(vein, 76), { x: 15, y: 12 }) : '',
    CRACKS.slice(0, cracks)
      .map(
        (path) =>
          `<path d="${path}" fill="none" stroke="#1a1014" stroke-width="5" stroke-linejoin="round" stroke-linecap="round"/>`,
      )
      .join(''),
  ])
}

const chest = (): Drawing =>
  composed(SIDE, SIDE, () => [
    '<ellipse cx="53" cy="90" rx="40" ry="10" fill="#000" opacity=".35"/>',
    part(icon('chestGold', 88), { x: 9, y: 6 }),
  ])

const chosen = (colour: string): Drawing =>
  composed(SIDE, SIDE, () => [
    `<rect x="5" y="5" width="96" height="96" rx="14" fill="${colour}" fill-opacity=".26" stroke="${colour}" stroke-width="6"/>`,
    '<rect x="9" y="9" width="88" height="88" rx="10" fill="none" stroke="#fff" stroke-opacity=".6" stroke-width="2"/>',
  ])

// ---------------------------------------------------------------- behind the cells

const TUNNELS: { readonly [name: string]: readonly [string, string] | undefined } = {
  soil: ['#6e4428', '#573420'],
  stone: ['#573a2c', '#4a332e'],
  deep: ['#4a3134', '#3d2a3c'],
  abyss: ['#40284a', '#2f1d42'],
}
/** left edge of the first column */
const LEFT = (WIDTH - 6 * SIDE) / 2
const TIMBER = ['#c98a4c', '#8a5428', '#3a1e10'] as const

/** Draws props between the columns, a beam over each row, and lamps. */
function props(): string {
  const [light, wood, edge] = TIMBER
  const post = (x: number) =>
    `<path d="M${x - 9} 0H${x + 9}V${SECTION}H${x - 9}Z" fill="${wood}" stroke="${edge}" stroke-width="3"/><path d="M${x - 4} 0V${SECTION}" stroke="${light}" stroke-width="3" opacity=".6"/>`
  const beam = (y: number) =>
    `<path d="M0 ${y}H${WIDTH}V${y + 15}H0Z" fill="${wood}" stroke="${edge}" stroke-width="3"/><path d="M0 ${y + 4}H${WIDTH}" stroke="${light}" stroke-width="3" opacity=".7"/>`
  const lamp = (x: number, y: number) =>
    `<path d="M${x} ${y + 14}V${y + 34}" stroke="${edge}" stroke-width="4"/><circle cx="${x}" cy="${y + 50}" r="104" fill="url(#glow)"/><path d="M${x - 14} ${y + 36}H${x + 14}L${x + 18} ${y + 66}H${x - 18}Z" fill="#ffe48a" stroke="${edge}" stroke-width="4" stroke-linejoin="round"/><path d="M${x - 20} ${y + 68}H${x + 20}M${x - 12} ${y + 33}H${x + 12}" stroke="${wood}" stroke-width="7" stroke-linecap="round"/>`
  return [
    times(7, (at) => post(LEFT + at * SIDE)),
    times(7, (row) => beam(row * SIDE)),
    times(7, (row) => [0, 3].map((at) => lamp(LEFT + (((row * 2 + at) % 6) + 0.5) * SIDE, row * SIDE)).join('')),
  ].join('')
}

/** `bare`: only rock, as a ground for words and cells */
function tunnel(name: string, bare = false): Drawing {
  const [above, below] = TUNNELS[name] ?? ['#573a2c', '#4a332e']
  const random = randomFrom(`tunnel ${name}`)
  const stones = times(60, () => {
    const [x, y, size] = [random() * WIDTH, random() * SECTION, 12 + random() * 26]
    return `<path d="M${x} ${y}l${size} ${-size * 0.4}l${size * 0.7} ${size * 0.5}l${-size * 0.5} ${size * 0.6}l${-size} ${-size * 0.1}Z" fill="${random() > 0.5 ? '#fff' : '#000'}" opacity="${(0.05 + random() * 0.07).toFixed(3)}"/>`
  })
  return composed(WIDTH, SECTION, () => [
    defs(
      linear('deep', [above, below]),
      radial('glow', ['#ffd27acc', '#ffae4a55', '#ffa03a00'], 'cx="50%" cy="50%" r="50%"'),
    ),
    `<rect width="${WIDTH}" height="${SECTION}" fill="url(#deep)"/>`,
    stones,
    bare ? '' : props(),
  ])
}

const MINER: FigureSpec = {
  name: 'who digs here',
  cultivator: {
    woman: false,
    age: 'young',
    hairStyle: 'bun',
    hair: HAIR.brown,
    robe: ROBES.earth,
    pose: 'lantern',
    stand: 'ground',
    trait: 'none',
    armour: false,
  },
}
const OX: FigureSpec = { name: 'who pulls the cart', beast: { species: 'ox', coat: 'brown', fierce: false } }

/** Draws the end of the ropes; the last row is the ground. */
function hollow(): Drawing {
  const top = SECTION - SIDE
  const [light, wood, edge] = TIMBER
  const [miner, ox] = [figure(MINER, 330), figure(OX, 210)]
  const wall = (wide: number, colour: string) =>
    `<path d="M0 0H${wide * 1.7}Q${wide} 90 ${wide * 1.15} 210Q${wide * 0.6} 330 ${wide * 0.9} 450Q${wide * 0.5} 560 ${wide * 0.6} ${top}H0Z" fill="${colour}"/>`
  const walls = wall(178, '#5a3c30') + wall(120, '#3f2822')
  const stone = (x: number, long: number) =>
    `<path d="M${x - 34} -4Q${x - 12} ${long * 0.4} ${x} ${long}Q${x + 12} ${long * 0.4} ${x + 34} -4Z" fill="#3f2822"/>`
  const bar = (x: number, y: number, wide: number, high: number) =>
    `<rect x="${x}" y="${y}" width="${wide}" height="${high}" rx="5" fill="${wood}" stroke="${edge}" stroke-width="4"/><path d="M${x + 5} ${y + 5}h${wide - 10}" stroke="${light}" stroke-width="3" opacity=".7"/>`
  return composed(WIDTH, SECTION, () => [
    defs(
      linear('hollow', ['#c09a6c', '#94684a', '#6e4428']),
      radial('gleam', ['#c8fbff99', '#c8fbff00'], 'cx="50%" cy="50%" r="50%"'),
      linear('day', ['#fff6d0ee', '#ffe9a866', '#ffe9a800']),
      radial('glow', ['#ffd27acc', '#ffae4a55', '#ffa03a00'], 'cx="50%" cy="50%" r="50%"'),
    ),
    `<rect width="${WIDTH}" height="${SECTION}" fill="url(#hollow)"/>`,
    `${walls}<g transform="matrix(-1 0 0 1 ${WIDTH} 0)">${walls}</g>`,
    [206, 262, 470, 520].map((x, at) => stone(x, 70 + (at % 3) * 34)).join(''),
    `<path d="M290 0H430L560 ${top}H160Z" fill="url(#day)"/>`,
    `<path d="M308 0V${top - 230}M412 0V${top - 230}" stroke="#e8d09a" stroke-width="6"/>`,
    bar(282, top - 236, 156, 20),
    bar(288, top - 216, 14, 200) + bar(418, top - 216, 14, 200),
    `<circle cx="360" cy="${top - 160}" r="120" fill="url(#glow)"/>`,
    bar(270, top - 20, 180, 20),
    `<g transform="translate(${360 - 98 * 0.86} ${top - 18 - MOUTH * 0.86}) scale(.86)">${cart(98)}</g>`,
    part(miner, { x: 186 - miner.width / 2, y: top - 326 }),
    part(ox, { x: 552 - ox.width / 2, y: top - 206 }),
    `<rect y="${top}" width="${WIDTH}" height="${SIDE}" fill="#4a3022"/>`,
    `<rect y="${top - 4}" width="${WIDTH}" height="14" rx="7" fill="#a8764a" stroke="${edge}" stroke-width="3"/>`,
  ])
}

/** objects left by others */
const RELICS: readonly IconName[] = ['bone', 'lamp', 'mushroom']

const relic = (number: string): Drawing =>
  composed(SIDE, SIDE, () => [part(icon(RELICS[Number(number) - 1] ?? 'bone', 58), { x: 24, y: 40, opacity: 0.6 })])

// ---------------------------------------------------------------- around the shaft

/** height of the page, as high as a tall phone, and the upper edge of the shaft */
const [CLIFF, MOUTH] = [1680, 652] as const

/** Draws a large wheel over the shaft, with ropes that go down. */
function winch(): string {
  const [light, wood, edge] = TIMBER
  const [x, y, r] = [WIDTH / 2, 426, 52] as const
  const bar = (from: readonly [number, number], to: readonly [number, number], width: number) =>
    `<path d="M${from.join(' ')}L${to.join(' ')}" stroke="${edge}" stroke-width="${width + 7}" stroke-linecap="round"/><path d="M${from.join(' ')}L${to.join(' ')}" stroke="${wood}" stroke-width="${width}" stroke-linecap="round"/><path d="M${from[0] - 3} ${from[1]}L${to[0] - 3} ${to[1]}" stroke="${light}" stroke-width="${width * 0.2}" opacity=".7"/>`
  const spokes = times(
    8,
    (at) =>
      `<path transform="rotate(${at * 45} ${x} ${y})" d="M${x} ${y}V${y - r + 8}" stroke="${edge}" stroke-width="9"/>`,
  )
  return [
    bar([x - 70, 372], [x - 214, MOUTH], 20) + bar([x + 70, 372], [x + 214, MOUTH], 20),
    bar([x - 168, 566], [x + 168, 566], 15),
    bar([x - 108, 446], [x - 60, 566], 9) + bar([x + 108, 446], [x + 60, 566], 9),
    `<path d="M${x - r} ${y}V${MOUTH}M${x + r} ${y}V${MOUTH}" stroke="#e8d09a" stroke-width="6"/>`,
    `<circle cx="${x}" cy="${y}" r="${r}" fill="none" stroke="${edge}" stroke-width="24"/><circle cx="${x}" cy="${y}" r="${r}" fill="none" stroke="#e8b550" stroke-width="13"/>`,
    spokes,
    `<circle cx="${x}" cy="${y}" r="17" fill="#f2c25c" stroke="${edge}" stroke-width="6"/>`,
    bar([x - 96, 372], [x + 96, 372], 15),
    roof(x, 372, 156, 50, '#2f5a62', '#f2c25c'),
  ].join('')
}

/** a cart full of ore */
const cart = (x: number): string => {
  const [light, wood, edge] = TIMBER
  const crystal = (dx: number, high: number, colour: string) =>
    `<path d="M${x + dx - 13} ${MOUTH - 58}L${x + dx - 15} ${MOUTH - 58 - high * 0.6}L${x + dx} ${MOUTH - 58 - high}L${x + dx + 15} ${MOUTH - 58 - high * 0.6}L${x + dx + 13} ${MOUTH - 58}Z" fill="${colour}" stroke="${edge}" stroke-width="4" stroke-linejoin="round"/>`
  return [
    `<circle cx="${x}" cy="${MOUTH - 80}" r="100" fill="url(#gleam)"/>`,
    crystal(-34, 40, '#b48ae8') + crystal(32, 44, '#8fe0e8') + crystal(-2, 66, '#a8f0f4'),
    `<path d="M${x - 62} ${MOUTH - 64}H${x + 62}L${x + 48} ${MOUTH - 18}H${x - 48}Z" fill="${wood}" stroke="${edge}" stroke-width="5" stroke-linejoin="round"/>`,
    `<path d="M${x - 54} ${MOUTH - 50}H${x + 54}" stroke="${light}" stroke-width="5"/>`,
    [-30, 30]
      .map(
        (dx) => `<circle cx="${x + dx}" cy="${MOUTH - 14}" r="14" fill="#e8b550" stroke="${edge}" stroke-width="6"/>`,
      )
      .join(''),
  ].join('')
}

function cliff(): Drawing {
  const random = randomFrom('cliff')
  const palette = PALETTES.autumn
  const tones = tonesOf(palette)
  const land = landscape('over the mine', WIDTH, 800, {
    mood: 'autumn',
    ground: 'meadow',
    site: 'fields',
    horizon: 0.78,
  })
  const facets = times(60, () => {
    const [x, y, size] = [random() * WIDTH - 40, MOUTH + 40 + random() * (CLIFF - MOUTH), 30 + random() * 70]
    return `<path d="M${x.toFixed(0)} ${y.toFixed(0)}l${size.toFixed(0)} ${(-size * 0.3).toFixed(0)}l${(size * 0.6).toFixed(0)} ${(size * 0.6).toFixed(0)}l${(-size * 0.7).toFixed(0)} ${(size * 0.5).toFixed(0)}Z" fill="${random() > 0.5 ? '#fff' : '#000'}" opacity="${(0.03 + random() * 0.05).toFixed(3)}"/>`
  })
  return composed(WIDTH, CLIFF, () => [
    defs(
      linear('cliff', ['#6b4a34', '#4a342e', '#2c2233']),
      radial('gleam', ['#c8fbff99', '#c8fbff00'], 'cx="50%" cy="50%" r="50%"'),
    ),
    part(land, { x: 0, y: 0 }),
    lobes(90, MOUTH + 10, 190, 120, 6, mixed(tones.mid, tones.lit, 0.3)),
    lobes(650, MOUTH + 10, 200, 150, 6, mixed(tones.mid, tones.lit, 0.2)),
    lobes(390, MOUTH + 10, 210, 150, 6, mixed(tones.mid, tones.lit, 0.36)),
    `<g transform="translate(636 ${MOUTH - 92}) scale(.62)">${hall(110, 2, tones, '#ffe9a8')}</g>`,
    `<g transform="translate(48 ${MOUTH - 30}) scale(.8)">${pineTree(tones)}</g>`,
    winch(),
    // low enough for the things that cover it on a short phone
    `<g transform="translate(${98 * 0.44} ${MOUTH * 0.44 - 10}) scale(.56)">${cart(98)}</g>`,
    `<rect y="${MOUTH - 4}" width="${WIDTH}" height="${CLIFF}" fill="url(#cliff)"/>`,
    facets,
    `<rect x="-8" y="${MOUTH - 10}" width="${WIDTH + 16}" height="18" rx="9" fill="#8aa850" stroke="#4a5a2c" stroke-width="4"/>`,
  ])
}

/** Draws the beams around the shaft. */
function frame(): Drawing {
  const height = SECTION + 16
  const beam = (x: number) =>
    [
      `<rect x="${x}" width="38" height="${height}" rx="8" fill="url(#wood)" stroke="#3a1c0c" stroke-width="4"/>`,
      times(
        4,
        (i) =>
          `<rect x="${x - 2}" y="${70 + i * 190}" width="42" height="26" rx="5" fill="#e8b550" stroke="#6a3208" stroke-width="3"/>`,
      ),
    ].join('')
  return composed(WIDTH, height, () => [
    defs(linear('wood', ['#7a4a26', '#b0733e', '#7a4a26'], 'x1="0" y1="0" x2="1" y2="0"')),
    beam(2),
    beam(WIDTH - 40),
  ])
}

const wheel = (): Drawing =>
  composed(92, 92, () => [
    defs(radial('hub', ['#ffe9a8', '#c98a2c'])),
    '<circle cx="46" cy="46" r="40" fill="#6a3c1c" stroke="#2f160a" stroke-width="4"/><circle cx="46" cy="46" r="29" fill="#2f1a10"/>',
    times(
      6,
      (i) => `<rect x="42" y="10" width="8" height="72" rx="3" fill="#b0733e" transform="rotate(${i * 30} 46 46)"/>`,
    ),
    '<circle cx="46" cy="46" r="11" fill="url(#hub)" stroke="#2f160a" stroke-width="3"/>',
  ])

const TOOLS: { readonly [number: string]: readonly [IconName, number] | undefined } = {
  1: ['pickaxe', 236],
  2: ['drill', 176],
  3: ['bomb', 176],
}

/** Draws a tool's button: a chosen one shines, and one state offers more tools for an ad. */
function toolButton(number: string, state: string): Drawing {
  const [name, width] = TOOLS[number] ?? ['pickaxe', 236]
  const height = 132
  const isAd = state === '_guanggao'
  const colour = state === '_s' ? 'gold' : state ? 'jade' : 'blue'
  return composed(width, height, () => [
    part(stretched(skin(`button-${colour}`), width, height), { x: 0, y: 0 }),
    part(icon(name, isAd ? 68 : 92), { x: width / 2 - (isAd ? 34 : 46), y: isAd ? 32 : 6 }),
    isAd ? part(icon('ticket', 40), { x: width - 54, y: 44 }) : '',
  ])
}

// ---------------------------------------------------------------- help pages

const LESSONS: {
  readonly [name: string]: readonly [string, ...(readonly [cell: string, x: number, y: number][])] | undefined
} = {
  mining1_2: [
    '点选格子，镐子一格一格地挖',
    ['soil_1', 1, 1],
    ['rock_1', 2, 1],
    ['soil_1', 3, 1],
    ['img_lv_select', 2, 1],
  ],
  mining1_1: ['挖开格子，四周尽现', ['soil_1', 1, 1], ['ore_2', 3, 1], ['seam_6_0', 0, 1], ['seam_6_5', 4, 1]],
  mining2_2: ['钻头通一列，炸弹开九格', ['wall_5', 1, 1], ['wall_2', 2, 1], ['rock_1', 3, 1], ['img_lv_select', 2, 1]],
  mining2_1: ['宝箱直接拾取，灵气集满可兑换', ['chest', 1, 1], ['jade_3', 2, 1], ['crystal_3', 3, 1]],
}

const TAUGHT: { readonly [name: string]: readonly (readonly [IconName, number])[] | undefined } = {
  mining1_2: [['pickaxe', 274]],
  mining2_2: [
    ['drill', 120],
    ['bomb', 330],
  ],
}

/** Draws a help page: a part of the shaft, and its explanation. */
export function lesson(name: string): Drawing | undefined {
  const [words, ...cells] = LESSONS[name] ?? []
  if (!words) {
    return undefined
  }
  const [width, height] = [560, 420]
  const row = Array.from({ length: 5 }, (_, x) => ['soil_1', x, 2] as const)
  // drawn before they are combined, because each drawing numbers its own parts
  const ground = tunnel('soil', true)
  const drawn = [...row, ...cells].map(([cell, x, y]) => [cellPicture(cell), x, y] as const)
  return composed(width, height, () => [
    '<clipPath id="cut"><rect width="560" height="420" rx="18"/></clipPath><g clip-path="url(#cut)">',
    part(ground, { x: -80, y: 0 }),
    ...drawn.map(([cell, x, y]) => part(cell, { x: 15 + x * SIDE, y: 86 + (y - 1) * SIDE })),
    ...(TAUGHT[name] ?? []).map(([tool, x]) => part(icon(tool, 110), { x, y: 4 })),
    '</g>',
    letters(words, width / 2, 352, { size: 40, fill: '#fff6dc', outline: '#3a1c0c' }, width - 50),
  ])
}

function cellPicture(name: string): Drawing {
  const [, row, column] = /^seam_(\d)_(\d)$/.exec(name) ?? []
  if (row && column) {
    return rockAt(Number(row), Number(column))
  }
  const drawn = pictures.find(([pattern]) => pattern.test(`mining#${name}`)) as Pictures[number]
  return drawn[1](drawn[0].exec(`mining#${name}`) as RegExpExecArray, name)
}

export const names = Object.keys(LESSONS).map((name) => `picture@explainImage/${name}`)

export const pictures: Pictures = [
  [/^mining#(soil|rock|ore|crystal|jade|wall)_(\d)$/, ([, name = '', left]) => block(name, Number(left))],
  [/^mining#chest$/, () => chest()],
  [/^mining#img_(lv|hong)_select$/, ([, colour]) => chosen(colour === 'lv' ? '#7df08a' : '#ff5a48')],
  // the score of the shaft, which is no currency elsewhere
  [/^mining#icon_linqi$/, () => icon('dragonPearl', 64)],
  [/^mining#relic_([123])$/, ([, number = '']) => relic(number)],
  [/^mining#btn_([123])(_s|_guanggao)?$/, ([, number = '', state = '']) => toolButton(number, state)],
  [/^mining#btn_rank$/, () => iconOn('medal', 'ranking', 96)],
  [/^mining#btn_card$/, () => iconOn('medal', 'ticket', 96)],
  [/^mining#btn_targets$/, () => iconOn('medal', 'telescope', 96)],
  [/^mining#frame$/, () => frame()],
  [/^mining#wheel$/, () => wheel()],
  [/^mining#cliff$/, () => cliff()],
  [/^bg#hollow$/, () => hollow()],
  [/^bg#(soil|stone|deep|abyss)$/, ([, name = '']) => tunnel(name)],
]

export const folders: Folders = {
  explainImage: lesson,
}
