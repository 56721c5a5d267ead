// Pictures of the dungeons.
import { composed, type Drawing, type Folders, type Pictures, part, place, skin, stretched } from '../drawing'
import type { IconName } from '../kit/icons'
import type { SiteName } from '../kit/land/sites'
import { defs, linear } from '../kit/svg'
import { letters } from '../letters'
import { flag, iconOn, stamp } from '../signs'
import { column, filled, upTo } from '../values'
import { fairylandRoad } from './expeditions'
import { wholeRock } from './mineRock'
import { grotto } from './wonderland'

interface Cut {
  /** a land, or what is drawn for that page alone */
  readonly site: SiteName | (() => Drawing)
  /** where the cut begins, in a land of 720 x 400, and how wide it is; a land may be mirrored */
  readonly from: readonly [x: number, y: number]
  readonly wide?: number
  readonly mirrored?: true
}
/** the hub's cards: each shows what its own place is known by */
const MODES: { readonly [id: string]: Cut | undefined } = {
  1001: { site: 'tower', from: [170, 62] },
  1002: { site: 'camp', from: [180, 128] },
  1003: { site: 'ring', from: [20, 56], wide: 700 },
  1004: { site: 'snowPass', from: [160, 92], wide: 520 },
  1005: { site: 'lava', from: [120, 20], wide: 560 },
  1006: { site: 'ruins', from: [170, 134] },
  1007: { site: 'cave', from: [240, 138] },
  1008: { site: 'stars', from: [0, 150], wide: 420 },
  1009: { site: grotto, from: [130, 176], wide: 500 },
  1010: { site: wholeRock, from: [134, 24], wide: 500 },
  1011: { site: 'worldTree', from: [20, 0], wide: 620 },
  1012: { site: 'waterfall', from: [120, 104] },
  1013: { site: 'gate', from: [40, 0], wide: 600 },
  1014: { site: 'library', from: [120, 30], wide: 600 },
  1015: { site: 'pines', from: [230, 14], mirrored: true },
  1016: { site: 'maples', from: [200, 124] },
  1017: { site: 'palace', from: [40, 70], wide: 600 },
  1018: { site: 'isles', from: [236, 112] },
  1019: { site: fairylandRoad, from: [110, 1050], wide: 610, mirrored: true },
}
const LAND = { width: 720, height: 400 } as const
/** the right end of a card; its left end fades into the card's lacquer */
const WIDTH = 406
const HEIGHT = 146
const SHAPE = `M0 0H${WIDTH - 12}Q${WIDTH} 0 ${WIDTH} 12V${HEIGHT - 12}Q${WIDTH} ${HEIGHT} ${WIDTH - 12} ${HEIGHT}H0Z`

/** white steps that rise out of the clouds, each higher one smaller */
const ladder = () =>
  Array.from({ length: 9 }, (_, at) => {
    const [x, y, size] = [150 + at * 15 + (at % 2) * 10, 132 - at * 14.5, 1 - at * 0.075]
    return `<g transform="translate(${x} ${y}) scale(${size.toFixed(2)})"><path d="M-44 0H44L36 11H-36Z" fill="#8fb4cc"/><rect x="-48" y="-7" width="96" height="9" rx="3" fill="#f4fbff"/></g>`
  }).join('')

function modeCard(id: string) {
  const { site, from, wide = 480, mirrored } = MODES[id] ?? (MODES[1001] as Cut)
  const land = typeof site === 'string' ? place(`mode${site}`, LAND.width, LAND.height, site, 0.8) : site()
  const size = WIDTH / wide
  const turned = mirrored ? `translate(${LAND.width} 0) scale(-1 1)` : ''
  return composed(WIDTH, HEIGHT, () => [
    defs(linear('fade', ['#fff0', '#fffc', '#fff', '#fff'], 'x1="0" y1="0" x2="1" y2="0"')),
    `<mask id="cut"><path d="${SHAPE}" fill="url(#fade)"/></mask><g mask="url(#cut)">`,
    `<g transform="scale(${size.toFixed(3)}) translate(${-from[0]} ${-from[1]}) ${turned}">${part(land, { x: 0, y: 0 })}</g>`,
    id === '1008' ? ladder() : '',
    '</g>',
  ])
}

const light = () => composed(64, 64, () => ['<rect width="64" height="64" rx="12" fill="#fff6c8" fill-opacity=".28"/>'])

/** the list's signs, by what its rows call them */
const SIGNS: { readonly [name: string]: IconName | undefined } = {
  fyt: 'tower',
  zmsy: 'mountain',
  dft: 'arena',
  kljd: 'mountain',
  tmtz: 'skull',
  tgyj: 'map',
  ywbk: 'chestGold',
  yjdf: 'arena',
  sjzc: 'worldTree',
  xswb: 'forge',
}

/** by type: each soul area, and each place of resources */
const SOUL_LANDS: readonly SiteName[] = ['lava', 'lake', 'desert', 'waterfall', 'bamboo']
const TREASURIES: readonly SiteName[] = ['cave', 'furnace', 'waterfall', 'lava', 'library', 'garden']
const soulLand = (type: string) => place(`souls${type}`, 720, 1680, SOUL_LANDS[Number(type) - 1] ?? 'ruins')
const treasury = (type: string) => place(`treasury${type}`, 720, 1680, TREASURIES[Number(type) - 1] ?? 'cave', 0.4)

/** by type: the colour behind the number of a floor */
const SOUL_COLOURS = ['#a23e24', '#294c81', '#815a23', '#593774', '#266443'] as const
/** a list entry whose left end bears the colour of its area */
const soulFloor = (type: string): Drawing =>
  composed(660, 154, () => [
    part(stretched(skin('row'), 660, 154), { x: 0, y: 0 }),
    `<path d="M20 7H104V145H20L7 132V20Z" fill="${SOUL_COLOURS[Number(type) - 1] ?? SOUL_COLOURS[0]}" fill-opacity=".82"/>`,
    '<path d="M104 7V145" stroke="#c9a566" stroke-width="3"/>',
  ])

/** folder "soularea": the land, what lies behind the days, and behind a floor */
export function soulPicture(name: string): Drawing {
  const type = name.slice(-1)
  if (name.startsWith('bg_xinxi')) {
    return stretched(skin('glass'), 680, 84)
  }
  return name.startsWith('img_liebiao') ? soulFloor(type) : soulLand(type)
}
/** folder "treasury" */
export const treasuryPicture = (name: string): Drawing => treasury(name.slice(-1))

/** two upright letters beside things */
const ribbon = (words: string): Drawing =>
  composed(34, 78, () => [
    `<path d="M2 2H32V76L17 66L2 76Z" fill="${words === '首通' ? '#b5281e' : '#1d7a52'}" stroke="#ffd98a" stroke-width="3" stroke-linejoin="round"/>`,
    letters(words, 17, 34, { size: 25, fill: '#fff6dc', upright: true }),
  ])

export const pictures: Pictures = [
  [/^copy1#mode_(\d+)$/, ([, id = '']) => modeCard(id)],
  [/^copy1#img_passed$/, () => stamp('已通关', '#1d7a52')],
  [/^treasury1#img_pt$/, () => flag('首通', 52, 28)],
  [/^treasury1#img_jb$/, () => flag('几率', 52, 28)],
  [/^treasury1#img_(saodang|shoutong)$/, ([, kind]) => ribbon(kind === 'saodang' ? '扫荡' : '首通')],
  [/^copy1#mode_press$/, () => light()],
  [
    /^copy1#img_(\w+)_([12])$/,
    ([, name = '', state]) => iconOn(state === '1' ? 'select' : 'medal', SIGNS[name] ?? 'tower', 60),
  ],
]

export const folders: Folders = {
  soularea: soulPicture,
  treasury: treasuryPicture,
}

export const names = [
  ...filled('copy1#img_*_*', Object.keys(SIGNS), upTo(2)),
  ...filled('picture@soularea/**', ['bg_', 'bg_xinxi_di', 'img_liebiao'], column('SoulArea.type')),
  ...filled('picture@treasury/bg*', column('Barrier.type')),
]
