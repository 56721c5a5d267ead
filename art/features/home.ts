// Pictures around the idle battle.
import { cfg } from '../../world/config'
import { composed, type Drawing, type Folders, icon, type Pictures, reduced, skin, stretched } from '../drawing'
import { emblemOr } from '../emblems'
import { itemPicture } from '../items'
import type { IconName } from '../kit/icons'
import { defs, linear } from '../kit/svg'
import { nameOfEntry, nameOfEvent } from '../named'
import { button, flag, iconOn } from '../signs'
import { column, filled, ids, upTo } from '../values'

const TO_LIGHT = ['点薪火', '点赤阳火', '点太虚火', '火把'] as const
const TORCHES: readonly IconName[] = ['flameRed', 'flameGold', 'flameViolet']
const ANY: readonly IconName[] = ['lotus', 'yinYang', 'gourd', 'scroll', 'knot', 'paperLantern', 'wheel', 'drum']

/** the largest size in any view: the home page shows eighty of them at a time */
const ENTRY = 72
/** icons on the maps of fairs, which are larger because there are few */
const ON_MAPS = column('MapSkin.type')

/** Draws the round icons of the home page, by their names in the tables. */
export function entryIcon(picture: string): Drawing {
  const id = picture.replace(/_\w+$/, '')
  const name = nameOfEntry(id) ?? nameOfEvent(id) ?? ''
  const drawing = emblemOr(ANY, name || picture, 128)
  return ON_MAPS.includes(id) ? drawing : reduced(drawing, ENTRY)
}

/** Draws a thing that opens later: a page by its icon, an item by its code. */
function foretold(name: string): Drawing {
  const [code = ''] = name.split('_')
  return /^\d{8}$/.test(code) ? reduced(itemPicture(code), ENTRY) : entryIcon(`foretell/${name}`)
}

/** icons of the home page's notices: a new client, or a lost place */
const hintIcon = (name: string): Drawing => iconOn('medal', name === 'hint_1' ? 'scroll' : 'heavenGate', 96)

/** the day of the week on the button of the calendar */
const weekday = (day: string): Drawing =>
  flag(['', '一', '二', '三', '四', '五', '六', '日'][Number(day)] ?? '', 40, 28)

/** icons without a name in the tables: ways into the game from a host, and questionnaires */
const OTHER_DOORS: { readonly [name: string]: IconName | undefined } = {
  douyin: 'bag',
  taobao: 'shop',
  shortcut: 'tabHome',
  survey: 'secretBook',
}

export function functionIcon(name: string): Drawing {
  const door = OTHER_DOORS[name]
  if (door) {
    return reduced(icon(door, 128), ENTRY)
  }
  const [kind = '', number = ''] = name.split('_')
  return kind === 'hint' ? hintIcon(name) : kind === 'rili' ? weekday(number) : entryIcon(name)
}

/** Draws a board with a golden edge. */
function lacquer(colours: readonly string[]): Drawing {
  return composed(640, 132, () => [
    defs(linear('lacquer', colours)),
    '<rect x="2" y="2" width="636" height="128" rx="22" fill="url(#lacquer)" stroke="#e8b550" stroke-width="4"/>',
    '<rect x="9" y="9" width="622" height="114" rx="16" fill="none" stroke="#ffe9a8" stroke-opacity=".4" stroke-width="2"/>',
  ])
}

export const pictures: Pictures = [
  // notices that an activity begins
  [/^common2#img_yxts(\d)/, ([, kind]) => lacquer(kind === '1' ? ['#8c2a20', '#4a1210'] : ['#1f4c5c', '#102a36'])],
  [/^common1#btn_(gm|4)$/, ([, look]) => stretched(skin(look === 'gm' ? 'button-gold' : 'button-jade'), 148, 72)],
  // buttons to pages where the player can get stronger
  [/^clear2_zh#btn_yishou$/, () => button('异兽', 'gold', 104, 74)],
  [/^clear2_zh#btn_zhuangbei$/, () => button('装备', 'gold', 104, 74)],
  [/^clear2_zh#btn_(?:schl|czhl)$/, () => button('好礼', 'red', 104, 74)],
  // levels of the idle income: the reached one, and the others
  [/^explore2#level_(big|small)/, ([, look]) => skin(look === 'big' ? 'tabOn' : 'tabOff')],
  // above the hero: the torch that he can light, or only a hint at the torches
  [/^explore1_zh#icon_xianfu0([1-8])/, ([, torch]) => flag(TO_LIGHT[(Number(torch) - 1) % 4] ?? '', 108, 36)],
  // speed of the battle with torches, in tenths
  [
    /^explore1_zh#beisu_(\d+)/,
    ([, tenths]) => flag(`${Number(tenths) / 10}倍`, 64, 30),
    column('Torch.speed').map((speed) => String(Math.round(10 * Number(speed)))),
  ],
  // torches, in both editions
  [/^explore3#(?:icon|img_dan)_([123])/, ([, torch]) => icon(TORCHES[Number(torch) - 1] ?? 'flameRed', 96)],
  // quality of the phone's network
  [/^explore7#(wifi|xinhao)_([123])$/, ([, kind, level]) => signal(kind === 'wifi', Number(level))],
  [/^explore1#img_guajisy_(\d)/, ([, look]) => icon(look === '2' ? 'chestGold' : 'chestWood', 96)],
]

/** Draws the signal of a wireless network, or of a phone's network. */
function signal(isWireless: boolean, level: number): Drawing {
  const parts = [1, 2, 3].map((step) => {
    const colour = step <= level ? '#c9dbd6' : '#3a4a50'
    return isWireless
      ? `<path d="M${16 - 4 * step} ${24 - 5 * step}Q16 ${18 - 7 * step} ${16 + 4 * step} ${24 - 5 * step}" fill="none" stroke="${colour}" stroke-width="3" stroke-linecap="round"/>`
      : `<rect x="${8 * step - 4}" y="${26 - 7 * step}" width="6" height="${7 * step}" rx="1" fill="${colour}"/>`
  })
  return composed(32, 32, () => [
    ...parts,
    ...(isWireless ? ['<circle cx="16" cy="26" r="2.500" fill="#c9dbd6"/>'] : []),
  ])
}

export const folders: Folders = {
  functionicon: functionIcon,
  foretell: foretold,
}

export const names = [
  ...filled(
    'picture@foretell/**',
    cfg
      .get('Systemopen')
      .get('Foretell')
      .values.map(({ icon, system }) => String(icon ?? system)),
    ['', '_zh'],
  ),
  ...filled('picture@functionicon/*', [...ids('Icon', 'WeeklyCalendar'), ...column('MapSkin.type')]),
  ...filled('picture@functionicon/*', ['208', '308_s', ...Object.keys(OTHER_DOORS)]),
  ...filled('picture@functionicon/way*', ids('GetWay')),
  ...filled('picture@functionicon/rili_*', upTo(7)),
  ...filled('picture@functionicon/hint_*', upTo(2)),
  ...filled('picture@title/*', column('SystemCurrency.title')),
]
