// The lucky cat: its ring of coins, the light that runs over them, and the cat itself.
import { composed, type Drawing, icon, type Pictures, part } from '../drawing'
import { defs, linear, radial, times } from '../kit/svg'
import { drawnThing } from '../things'

const SLOT = 122
const COINS = ['#c9413a', '#2f7fd0', '#c9413a', '#6a3ab8', '#c9413a', '#2f7fd0', '#c9413a', '#d0841c'] as const

/** a coin in the colour of its value */
const coin = (slot: number): Drawing =>
  composed(SLOT, SLOT, () => [
    defs(linear('rim', ['#fff0a8', '#c9822a'])),
    `<g transform="translate(${SLOT / 2} ${SLOT / 2})"><circle r="58" fill="url(#rim)" stroke="#6a3208" stroke-width="4"/><circle r="46" fill="${COINS[slot] ?? COINS[0]}" stroke="#6a3208" stroke-width="3"/>`,
    times(16, (i) => `<circle transform="rotate(${i * 22.5})" cy="-52" r="2.6" fill="#7a3a10"/>`),
    '<path d="M-34 -22Q0 -48 34 -22" fill="none" stroke="#ffffff" stroke-width="6" stroke-linecap="round" opacity=".35"/></g>',
  ])

const LIGHT = 142
const light = (): Drawing =>
  composed(LIGHT, LIGHT, () => [
    defs(radial('shine', ['#fff6c800', '#fff6c822', '#ffe98add'], 'cx="50%" cy="50%" r="50%"')),
    `<circle cx="71" cy="71" r="68" fill="url(#shine)"/><circle cx="71" cy="71" r="63" fill="none" stroke="#fffbe0" stroke-width="8"/>`,
  ])

/** the cat in the middle of its ring */
const cat = (): Drawing =>
  composed(220, 240, () => [
    '<ellipse cx="110" cy="222" rx="92" ry="16" fill="#1a0c10" opacity=".3"/>',
    part(drawnThing('招财猫', 240) ?? icon('coin', 240), { x: -6, y: 2, width: 232, height: 232 }),
  ])

export const pictures: Pictures = [
  [/^yunying55_1#img_award_(\d)/, ([, slot]) => coin(Number(slot))],
  [/^yunying55_1#img_xuanzhong/, light],
  [/^yunying55_1#img_cat/, cat],
]
