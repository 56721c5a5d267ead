// The treasure hunt and the treasure page: where their vessels stand, and the tabs that lead there.
import { told } from '../chance'
import { composed, type Drawing, icon, landscape, type Pictures, part } from '../drawing'
import type { Ground, Mood } from '../kit/scenery'
import { defs, linear, radial, times } from '../kit/svg'
import { banner, flag, iconOn, tab } from '../signs'
import { drawnThing } from '../things'

interface Place {
  readonly name: string
  readonly mood: Mood
  readonly ground: Ground
}
const HALL: Place = { name: '探宝阁', mood: 'dusk', ground: 'terrace' }
const PLACES: { readonly [place: string]: Place | undefined } = {
  tbg: HALL,
  zbd: { name: '珍宝阁', mood: 'night', ground: 'terrace' },
  xxg: { name: '寻仙谷', mood: 'jade', ground: 'clouds' },
}
const [WIDTH, HEIGHT] = [720, 1680] as const

/** light falls between two rows of pillars, whose feet stand above the buttons of a short phone */
function hall(place: string): Drawing {
  const { name, mood, ground } = PLACES[place] ?? HALL
  const pillar = (x: number, width: number, top: number, foot: number) =>
    `<rect x="${x}" y="${top}" width="${width}" height="${foot - top}" fill="url(#pillar)"/><rect x="${x - 8}" y="${top - 20}" width="${width + 16}" height="26" rx="6" fill="#e8b550"/><rect x="${x - 10}" y="${foot - 14}" width="${width + 20}" height="34" rx="8" fill="#5a3a4a"/>`
  const hasPillars = ground === 'terrace'
  return composed(WIDTH, HEIGHT, () => [
    part(landscape(name, WIDTH, HEIGHT, { mood, ground, horizon: 0.5 }), { x: 0, y: 0 }),
    defs(
      radial('shine', ['#fff3c4cc', '#fff3c400'], 'cx="50%" cy="50%" r="50%"'),
      linear('pillar', ['#8a3a3e', '#4a1c2c']),
    ),
    '<circle cx="360" cy="540" r="440" fill="url(#shine)"/>',
    hasPillars
      ? [
          pillar(-14, 62, 150, 872),
          pillar(672, 62, 150, 872),
          pillar(78, 34, 300, 850),
          pillar(608, 34, 300, 850),
        ].join('')
      : '',
  ])
}

/** round steps, and light above them */
const altar = (): Drawing =>
  composed(440, 440, () => [
    defs(
      radial('light', ['#fff6d0', '#ffe08a55', '#ffe08a00'], 'cx="50%" cy="50%" r="50%"'),
      linear('stone', ['#e4d8c4', '#8a7a72']),
    ),
    '<circle cx="220" cy="200" r="200" fill="url(#light)" opacity=".8"/>',
    ...[
      [204, 46, 374],
      [164, 36, 348],
      [126, 27, 326],
    ].map(
      ([rx = 0, ry = 0, y = 0]) =>
        `<path d="M${220 - rx} ${y}V${y + 16}A${rx} ${ry} 0 0 0 ${220 + rx} ${y + 16}V${y}Z" fill="#6a5c5a"/><ellipse cx="220" cy="${y}" rx="${rx}" ry="${ry}" fill="url(#stone)" stroke="#4a3c40" stroke-width="4"/>`,
    ),
    times(
      8,
      (i) =>
        `<circle cx="${(220 + 146 * Math.cos((i * Math.PI) / 4 + 0.4)).toFixed(0)}" cy="${(350 + 31 * Math.sin((i * Math.PI) / 4 + 0.4)).toFixed(0)}" r="5" fill="#f2c25c" stroke="#7a4a14" stroke-width="2"/>`,
    ),
  ])

type Doors = { readonly [place: string]: readonly [words: string, thing: string] | undefined }
/** of the hunt: for artifacts, divine powers and fairies */
const HUNTS: Doors = { tbg: ['寻宝', '寻宝罗盘'], zbd: ['藏宝', '藏宝图'], xxg: ['寻仙', '寻仙玉简'] }
/** of the pavilion, where artifacts wait on shelves */
const ROOMS: Doors = { tbg: ['探宝阁', '山河鼎'], zbd: ['珍宝阁', '昆仑神钟'] }

const door = (doors: Doors, place: string, isOn: boolean): Drawing => {
  const [words, thing] = doors[place] ?? ['寻宝', '寻宝罗盘']
  return composed(104, 98, () => [
    isOn ? '<circle cx="52" cy="44" r="46" fill="#ffe08a" opacity=".55"/>' : '',
    part(iconOn('medal', drawnThing(thing, 160) ?? 'chestGold', 80), { x: 12, y: 2, opacity: isOn ? 1 : 0.75 }),
    part(flag(words, 100, 32), { x: 2, y: 64 }),
  ])
}

// ---------------------------------------------------------------- the pavilion

const ON_SHELVES = ['混元幡', '昆仑钟', '九霄琴'] as const
const [NICHE, SHELF_GAP] = [130, 12] as const

/** what was found before stands on a shelf, over a lattice that leaves the middle to the vessel */
function cabinet(): Drawing {
  const [width, height, shelf] = [470, 700, 84] as const
  const left = (width - 3 * NICHE - 2 * SHELF_GAP) / 2
  const lattice = times(
    7,
    (row) =>
      `<path d="M30 ${262 + row * 58}H440M${64 + row * 86} 236V${height}" stroke="#c9822a" stroke-width="5" opacity=".55"/>`,
  )
  return composed(width, height, () => [
    defs(
      linear('lacquer', ['#a8402f', '#5e1c1c']),
      linear('niche', ['#4a2a20', '#8a5a34']),
      radial('lamp', ['#ffe9a8cc', '#ffcf6a00'], 'cx="50%" cy="60%" r="50%"'),
    ),
    `<path d="M14 56H456V${height}H14Z" fill="url(#lacquer)" stroke="#2a0e0e" stroke-width="6"/>`,
    lattice,
    '<path d="M235 2Q270 26 340 30Q430 34 468 16Q462 62 436 72H34Q8 62 2 16Q40 34 130 30Q200 26 235 2Z" fill="#e8b550" stroke="#2a0e0e" stroke-width="6" stroke-linejoin="round"/>',
    ...ON_SHELVES.map((name, at) => {
      const x = left + at * (NICHE + SHELF_GAP)
      const thing = drawnThing(name, 160)
      return [
        `<rect x="${x}" y="${shelf}" width="${NICHE}" height="${NICHE}" rx="10" fill="url(#niche)" stroke="#e8b550" stroke-width="4"/>`,
        `<rect x="${x + 4}" y="${shelf + 4}" width="${NICHE - 8}" height="${NICHE - 8}" fill="url(#lamp)"/>`,
        thing === undefined ? '' : part(thing, { x: x + 15, y: shelf + 15, width: 100, height: 100 }),
      ].join('')
    }),
  ])
}

const SALES: { readonly [name: string]: readonly [words: string, mood: Mood] | undefined } = {
  xunbao: ['寻宝礼包', 'dusk'],
  cangbao: ['藏宝礼包', 'night'],
  xunxian: ['寻仙礼包', 'jade'],
  gift: ['神器礼包', 'dawn'],
  grab: ['法宝出世', 'dawn'],
}
const sale = (name: string): Drawing => {
  const [words, mood] = SALES[name] ?? ['礼包', 'dusk' as const]
  return banner(words, { width: 640, height: 220, mood, words })
}

const line = (): Drawing =>
  composed(540, 8, () => [
    defs(linear('fading', ['#f2c25c00', '#f2c25c', '#f2c25c00'], 'x1="0" y1="0" x2="1" y2="0"')),
    '<rect y="2" width="540" height="3" fill="url(#fading)"/><path d="M270 0L276 4L270 8L264 4Z" fill="#ffe9a8"/>',
  ])

const TASKS: { readonly [name: string]: string | undefined } = {
  meizhoudabiaov: '每周达标',
  canbaorenwu: '藏宝任务',
  xunxianrenwu: '寻仙任务',
}

export const pictures: Pictures = [
  [/findbaby1_bg#bg_(tbg|zbd|xxg)$/, ([, place = '']) => hall(place)],
  [/findbaby1_bg#bg_(\w+)$/, ([, name = '']) => sale(name)],
  [/findbaby1#altar$/, altar],
  [/findbaby1#line$/, line],
  [/findbaby1#btn_change$/, () => icon('brush', 64)],
  [/findbaby1#btn_xunbaoyq0([12])$/, ([, look]) => tab(undefined, look === '1')],
  [/findbaby1_zh#tab_(\w+?)(2?)$/, ([, place = '', on]) => door(ROOMS, place, on === '2')],
  [/findbaby1_bg#tab_(\w+?)(2?)$/, ([, place = '', on]) => door(HUNTS, place, on === '2')],
  [/findbaby1#cabinet$/, cabinet],
  [/findbaby1_zh#icon_(\w+)$/, ([, name = '']) => flag(told(TASKS, name, '任务'), 112, 34)],
]
