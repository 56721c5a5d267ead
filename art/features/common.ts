// Small signs that many screens share.

import { composed, type Drawing, type Pictures } from '../drawing'
import { defs, linear } from '../kit/svg'
import { flag, tab } from '../signs'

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
  [/^friend1#btn_yeqian([12])$/, ([, look]) => tab('', look === '2')],
  [/^common1#btn_change$/, exchange],
  [/^common1_zh#img_suipian$/, () => flag('碎片', 60, 28)],
]
