// Pictures of souls and their skills: groups of the pool, and buttons that start and stop something.
import { composed, type Drawing, type Pictures, part, skin, stretched } from '../drawing'
import { letters } from '../letters'

const DRAWERS: { readonly [name: string]: string } = {
  gongji: '攻击',
  fangyu: '防御',
  gongneng: '功能',
  hunhuo2: '魂火',
}

const ribbon = (words: string): Drawing =>
  composed(220, 44, () => [
    part(stretched(skin('nameRibbon'), 220, 44), { x: 0, y: 0 }),
    letters(words, 110, 21, { size: 26, fill: '#fff4c8', outline: '#3a1a0a' }),
  ])

export const pictures: Pictures = [
  [/^equip5#img_(gongji|fangyu|gongneng|hunhuo2)/, ([, name = '']) => ribbon(DRAWERS[name] ?? '')],
  [/^equip5#btn_zdcz/, () => skin('button-blue')],
  [/^equip5#btn_qxzd/, () => skin('button-red')],
  [/^friend2#btn_yeqian_01/, () => skin('tabOn')],
  [/^friend2#btn_yeqian_02/, () => skin('tabOff')],
]
