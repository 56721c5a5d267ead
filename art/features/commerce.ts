// Pictures of VIP levels, packs and offers.
import { leaveToChance } from '../chance'
import { composed, type Drawing, type Folders, type Pictures, part, skin, stretched } from '../drawing'
import { eventTab } from '../events'
import type { IconName } from '../kit/icons'
import type { Mood } from '../kit/land/light'
import { letters } from '../letters'
import { figureFor } from '../people'
import { banner, figure, flag, GOLDEN, tab, title } from '../signs'
import { drawnThing } from '../things'
import { filled, ids } from '../values'

const TAB = { width: 138, height: 168 } as const

/** Draws a lacquer tablet with three letters and room for a level below them. */
function vipMark(isSuper: boolean): Drawing {
  const silk = isSuper ? '#6a2a8c' : '#a6242a'
  return composed(96, 76, () => [
    `<path d="M6 12H90V48L48 72L6 48Z" fill="${silk}" stroke="#f2c25c" stroke-width="4" stroke-linejoin="round"/>`,
    letters(isSuper ? 'SVIP' : 'VIP', 48, 22, { size: 24, fill: '#fff6dc', outline: '#3a0a10' }, 70),
  ])
}

/** draws a plain ribbon for a few words */
const ribbon = (colour: string): Drawing =>
  composed(126, 34, () => [
    `<path d="M3 2H123L114 17L123 32H3L12 17Z" fill="${colour}" stroke="#e8b550" stroke-width="2" stroke-linejoin="round"/>`,
  ])

/** tab for the price of a tier */
const tier = (isChosen: boolean): Drawing => tab(undefined, isChosen)

// ---------------------------------------------------------------- limited offers

const BOX = { width: 576, height: 250 } as const
/** backgrounds of offers: their light and words */
const BOXES: { readonly [name: string]: readonly [mood: Mood, words?: string] | undefined } = {
  img_lihui_01: ['dawn', '开服盛典'],
  img_lihui_02: ['night', 'VIP专享'],
  img_lihui_03: ['jade', '急时好礼'],
  img_lihui_04: ['demon', '东山再起'],
  img_lihui_05: ['dusk'],
  bg_bubanli_1: ['jade', '神兵初现'],
  bg_bubanli_2: ['night', '破劫筑基'],
}
/** packs of newly opened functions */
const SYSTEMS: readonly (readonly [words: string, sign: IconName])[] = [
  ['神兵', 'weapon'],
  ['破劫', 'lightning'],
]
/** figures or things beside offers */
const GUESTS: { readonly [name: string]: string | undefined } = {
  img_vipkf: '12025100',
  img_xiaogou_1: '12000700',
  img_xiaogou_2: '12055300',
}
/** main thing and further things of the packs, by their names */
const THINGS: { readonly [name: string]: readonly [main: string, more: string] | undefined } = {
  img_cailiao_1: ['破境丹', '破境丹'],
  img_cailiao_2: ['玄铁精', '太虚砂'],
  img_cailiao_3: ['天元果', '薪火'],
  img_fuhuodan: ['聚灵丹', '聚灵丹'],
}

const HOST = '12035200'

/** draws the goods in a wreath of light */
const goods = (names: readonly string[]): Drawing =>
  composed(210, 220, () => {
    const [main, more] = names.map((name) => drawnThing(name, 160))
    return [
      part(skin('rays'), { x: 0, y: 5, width: 210, height: 210 }),
      more === undefined ? '' : part(more, { x: 108, y: 30, width: 92, height: 92 }),
      main === undefined ? '' : part(main, { x: 16, y: 56, width: 150, height: 150 }),
    ]
  })

/** `name`: within the folder "welfare" of the pictures */
export function offerPicture(name: string): Drawing {
  const [, look, place] = /^tab_jueban_([hl])_(\d+)$/.exec(name) ?? []
  if (look) {
    const [words, sign] = SYSTEMS[Number(place) - 1] ?? ['好礼', 'gift']
    return eventTab(words, sign, look === 'l')
  }
  const [guest, things, box] = [GUESTS[name], THINGS[name], BOXES[name]]
  if (guest !== undefined) {
    return figure(figureFor(guest), 220)
  }
  if (things !== undefined) {
    return goods(things)
  }
  if (box === undefined) {
    leaveToChance()
  }
  const [mood, words] = box ?? []
  // a picture without words gets a title on one half, and its figure stands on the other half
  return words ? headlined(name, words, mood) : banner(name, { ...BOX, mood, who: figureFor(HOST) })
}

/** Draws the words with room for the figure beside them. */
function headlined(name: string, words: string, mood?: Mood): Drawing {
  const style = { size: 76, fill: 'url(#golden)', outline: '#7a1c10', rim: '#ffe9a8' }
  return composed(BOX.width, BOX.height, () => [
    GOLDEN,
    part(banner(name, { ...BOX, mood }), { x: 0, y: 0 }),
    letters(words, 190, 104, style, 320),
  ])
}

function firstScene(isValue: boolean): Drawing {
  const who = figureFor(isValue ? '12055300' : '12025100')
  const words = isValue ? '超值豪礼' : '最强白蛟'
  return banner(words, { width: 592, height: 270, mood: isValue ? 'dusk' : 'dawn', who, words })
}

export const pictures: Pictures = [
  // marks of packs that are worth their price
  [/^welfare11#img_(bm|cz)$/, ([, mark]) => flag(mark === 'bm' ? '必买' : '超值')],
  [/^recharge1#(s?)vip_di$/, ([, isSuper]) => vipMark(isSuper === 's')],
  [/^recharge1#label_([12])$/, ([, look]) => stretched(skin(look === '1' ? 'tabOn' : 'tabOff'), TAB.width, TAB.height)],
  [/^recharge1#img_zx([la])$/, ([, look]) => ribbon(look === 'l' ? '#8c3a14' : '#23424c')],
  [/^recharge1#icon_xuanz_0([12])$/, ([, look]) => ribbon(look === '1' ? '#a6242a' : '#1b3640')],
  [/^welfare1#btn_xzyq(2?)$/, ([, look]) => tier(look === '2')],
  [/^welfare17#btn_jiageyq0([12])$/, ([, look]) => tier(look === '2')],
  [/^firstcharge#bg_shouchong_(zuiqiang|chaozhi)$/, ([, page]) => firstScene(page === 'chaozhi')],
  [
    /^firstcharge#(img|off)_(schl|czhl)$/,
    ([, look, page]) => plate(page === 'schl' ? '首充好礼' : '超值好礼', look === 'img'),
  ],
  [/^firstcharge#img_(ylq|lq)$/, ([, state]) => title(state === 'lq' ? '领取' : '已领取', 46)],
  [/firstcharge#img_(qungong|dantiao)$/, ([, way]) => flag(way === 'qungong' ? '群攻' : '单挑', 120, 50)],
  [/^common1#img_sqtds$/, () => flag('超值')],
  [/^welfare10#img_(tgcz|djzl|xdkk)$/, ([, name = '']) => title(TITLES[name] ?? '', 72)],
]
/** draws a tab of the first charge: its words on a lacquer plate */
const plate = (words: string, isOn: boolean): Drawing => tab(words, isOn, 220, 70)

const TITLES: { readonly [name: string]: string | undefined } = {
  tgcz: '通关嘉礼',
  djzl: '境界之礼',
  xdkk: '血蛋之礼',
}

export const folders: Folders = {
  welfare: offerPicture,
}

export const names = [
  ...filled('picture@welfare/*_*', ['tab_jueban_h', 'tab_jueban_l', 'bg_bubanli', 'img_xiaogou'], ids('LimitedPack')),
  ...filled('picture@welfare/*', [BOXES, THINGS, GUESTS].flatMap(Object.keys)),
]
