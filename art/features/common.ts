// Small signs that many screens share.

import { BAG_TYPE } from '../../src/items/BagEnum'
import { LUCK } from '../../world/tables/home/amass'
import { composed, type Drawing, type Pictures } from '../drawing'
import { defs, linear } from '../kit/svg'
import { flag } from '../signs'
import { filled, ids } from '../values'
import { WRITTEN } from '../words'

const ARROW = 'M10 27V19H42V10L60 23L42 36V27Z'

/** Draws two arrows for an exchange. */
function exchange(): Drawing {
  const arrow = (way: string, colour: string) =>
    `<path d="${ARROW}" transform="${way}" fill="url(#${colour})" stroke="#22343c" stroke-width="3.500" stroke-linejoin="round"/>`
  return composed(72, 72, () => [
    defs(linear('there', ['#fff0b0', '#f2a93c']), linear('back', ['#c8f4d8', '#3fa57c'])),
    arrow('translate(0 -2)', 'there'),
    arrow('rotate(180 36 36) translate(0 -2)', 'back'),
  ])
}

export const pictures: Pictures = [
  [/^common1#btn_change$/, exchange],
  [/^common1_zh#img_suipian$/, () => flag('碎片', 60, 28)],
]

/** numbers of the hints on the home page's tabs */
const TAGS = WRITTEN.flatMap((part) => /^tsjb_(\d+)$/.exec(part)?.[1] ?? [])

export const names = [
  ...filled('bag1_zh#icon_*', Object.values(BAG_TYPE).map(String)),
  ...filled('common1_attr#*_*', ['attr', 'stat'], ids('Attribute')),
  ...filled(
    'common1_zh#*times',
    LUCK.map(([, times]) => String(times).replace('.', 'x')),
  ),
  ...filled('common1_zh#tsjb_*', TAGS),
  ...filled('recharge1_zh#img_viph_*', ['0', ...ids('Vip')]),
  ...filled('login2#server_*', ['new', 'state2', 'state3', 'state5']),
]
