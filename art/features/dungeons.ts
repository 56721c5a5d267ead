// Pictures of the dungeons.
import { composed, type Drawing, type Folders, type Pictures, part, place, skin, stretched } from '../drawing'
import type { IconName } from '../kit/icons'
import type { SiteName } from '../kit/land/sites'
import { defs, linear } from '../kit/svg'
import { letters } from '../letters'
import { figureFor } from '../people'
import { figure, flag, iconOn, stamp } from '../signs'
import { column, filled, upTo } from '../values'

interface Mode {
  readonly site: SiteName
  /** who is met there */
  readonly who: string
}
/** the hub's cards */
const MODES: { readonly [id: string]: Mode | undefined } = {
  1001: { site: 'tower', who: '12035200' },
  1002: { site: 'camp', who: '12013100' },
  1003: { site: 'ring', who: '12000500' },
  1004: { site: 'snowPass', who: '12055300' },
  1005: { site: 'lava', who: '12000700' },
  1006: { site: 'ruins', who: '12034100' },
  1007: { site: 'cave', who: '12000300' },
  1008: { site: 'stars', who: '' },
  1009: { site: 'lotus', who: '12023200' },
  1010: { site: 'furnace', who: '12000600' },
  1011: { site: 'worldTree', who: '12025100' },
  1012: { site: 'waterfall', who: '12000400' },
  1013: { site: 'gate', who: '12045100' },
  1014: { site: 'library', who: '12024100' },
  1015: { site: 'pines', who: '12054100' },
  1016: { site: 'ring', who: '12033200' },
  1017: { site: 'palace', who: '12044100' },
  1018: { site: 'isles', who: '12014200' },
  1019: { site: 'bamboo', who: '12044100' },
}
const WIDTH = 332
const HEIGHT = 186
const EDGE = `<rect x="4" y="4" width="${WIDTH - 8}" height="${HEIGHT - 8}" rx="18"`

/** the name is read on it, whatever the land */
const SHADE = defs(linear('shade', ['#10222cd9', '#10222c00'], 'x1="0" y1="0" x2="0.62" y2="1"'))

function modeCard(id: string) {
  const { site, who } = MODES[id] ?? (MODES[1001] as Mode)
  const land = place(`mode${id}`, WIDTH, HEIGHT, site, 0.74)
  const one = who ? figure(figureFor(who), 136) : null
  return composed(WIDTH, HEIGHT, () => [
    SHADE,
    `<clipPath id="card">${EDGE}/></clipPath><g clip-path="url(#card)">`,
    part(land, { x: 0, y: 0 }),
    `<rect width="${WIDTH}" height="84" fill="url(#shade)"/>`,
    one ? part(one, { x: WIDTH - 86 - one.width / 2, y: HEIGHT - 34 - 136 }) : '',
    '</g>',
    `${EDGE} fill="none" stroke="#e8b550" stroke-width="5"/>`,
  ])
}

const light = () => composed(WIDTH, HEIGHT, () => [`${EDGE} fill="#fff6c8" fill-opacity=".28"/>`])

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
const SOUL_LANDS: readonly SiteName[] = ['lava', 'lake', 'desert', 'ruins', 'bamboo']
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
