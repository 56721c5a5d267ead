// Pictures of souls and their skills: drawers of the pool, buttons that begin and end something, plates by quality.
import { qualityOf } from '../../src/ui/theme'
import { composed, type Drawing, type Pictures, part, skin, stretched } from '../drawing'
import { defs, linear } from '../kit/svg'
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

/** under the name of a skill; the digit counts qualities from green */
function plate(digit: number): Drawing {
  const { middle, dark, rim } = qualityOf(digit + 2)
  return {
    ...composed(120, 34, () => [
      defs(linear('silk', [middle, dark])),
      `<rect x="1.500" y="1.500" width="117" height="31" rx="8" fill="url(#silk)" stroke="${rim}" stroke-opacity=".7" stroke-width="2"/>`,
    ]),
    insets: [10, 12, 10, 12],
  }
}

export const pictures: Pictures = [
  [/^equip5#img_(gongji|fangyu|gongneng|hunhuo2)/, ([, name = '']) => ribbon(DRAWERS[name] ?? '')],
  [/^equip5#btn_zdcz/, () => skin('button-blue')],
  [/^equip5#btn_qxzd/, () => skin('button-red')],
  [/^equip1_tz#img_lv(\d)/, ([, digit]) => plate(Number(digit))],
  [/^friend2#btn_yeqian_01/, () => skin('tabOn')],
  [/^friend2#btn_yeqian_02/, () => skin('tabOff')],
]
