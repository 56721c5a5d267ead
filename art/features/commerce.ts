// Pictures of what is sold: VIP levels, packs, offers.
import { composed, type Drawing, type Pictures, skin, stretched } from '../drawing'
import { letters } from '../letters'
import { tab } from '../signs'

const TAB = { width: 138, height: 168 } as const

/** a lacquer tablet with three letters, under which a level stands */
function vipMark(isSuper: boolean): Drawing {
  const silk = isSuper ? '#6a2a8c' : '#a6242a'
  return composed(96, 76, () => [
    `<path d="M6 12H90V48L48 72L6 48Z" fill="${silk}" stroke="#f2c25c" stroke-width="4" stroke-linejoin="round"/>`,
    letters(isSuper ? 'SVIP' : 'VIP', 48, 22, { size: 24, fill: '#fff6dc', outline: '#3a0a10' }, 70),
  ])
}

/** a plain ribbon for a few words */
const ribbon = (colour: string): Drawing =>
  composed(126, 34, () => [
    `<path d="M3 2H123L114 17L123 32H3L12 17Z" fill="${colour}" stroke="#e8b550" stroke-width="2" stroke-linejoin="round"/>`,
  ])

export const pictures: Pictures = [
  [/^recharge1#(s?)vip_di$/, ([, isSuper]) => vipMark(isSuper === 's')],
  [/^recharge1#label_([12])$/, ([, look]) => stretched(skin(look === '1' ? 'tabOn' : 'tabOff'), TAB.width, TAB.height)],
  [/^recharge1#img_zx([la])$/, ([, look]) => ribbon(look === 'l' ? '#8c3a14' : '#23424c')],
  [/^recharge1#icon_xuanz_0([12])$/, ([, look]) => ribbon(look === '1' ? '#a6242a' : '#1b3640')],
  [/^shop#btn_yq_(.+)([12])$/, ([, words, look]) => tab(words, look === '2')],
]
