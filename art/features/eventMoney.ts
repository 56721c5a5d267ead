// Events for money: tabs, titles and banners of passes.

import { qualityOf } from '../../src/ui/theme'
import { ORDER, ORDER_GROUPS, PASS_TIERS } from '../../world/tables/events/money/passes'
import { chosen } from '../chance'
import { composed, type Drawing, icon, type Pictures, part, skin, stretched } from '../drawing'
import type { IconName } from '../kit/icon-table'
import { letters } from '../letters'
import { figureFor } from '../people'
import { banner, flag, title } from '../signs'

const [TAB_WIDTH, TAB_HEIGHT] = [170, 68] as const

/** Draws a tab with a sign and a few words. */
function signTab(words: string, sign: IconName, isOn: boolean): Drawing {
  const style = isOn ? { fill: '#fffdf0', outline: '#6a3208' } : { fill: '#fff8e4', outline: '#15262e' }
  return composed(TAB_WIDTH, TAB_HEIGHT, () => [
    part(stretched(skin(isOn ? 'tabOn' : 'tabOff'), TAB_WIDTH, TAB_HEIGHT), { x: 0, y: 0 }),
    part(icon(sign, 46), { x: 10, y: 9 }),
    letters(words, 96, 32, { size: 27, ...style }, 72),
  ])
}

/**
 * In the order of ORDER_GROUPS, like GUESTS below. A group past the third falls back to the gift
 * as its sign and to chosen for its guest.
 */
const GROUP_SIGNS: readonly IconName[] = ['pillGold', 'beastShard', 'flameRed']
const LOOK_SIGNS: { readonly [kind: string]: IconName } = { 601: 'robe', 604: 'feather', 607: 'wing' }
const GUESTS = ['12000800', '12000500', '12000700'] as const

/** `path`: within the folder "yunying"; returns undefined for pictures of other features */
export function moneyPicture(path: string): Drawing | undefined {
  // The numbers change roles: a "bg" of an order has the event first and the group second, while
  // tabs have the place first and the event second. A path that doesn't match leaves empty
  // strings, which pass both branches and find no tier, so the result is undefined.
  const [, what = '', first = '', second = ''] = /^tag\/(tab_[lh]|title_skin|bg)_(\d+)_(\d+)$/.exec(path) ?? []
  const isOn = what === 'tab_l'
  if (what === 'bg' && Number(first) === ORDER) {
    const [name = ''] = ORDER_GROUPS[Number(second) - 1] ?? []
    return banner(`order ${name}`, {
      width: 720,
      height: 300,
      words: `${name}宝令`,
      who: figureFor(GUESTS[Number(second) - 1] ?? chosen(GUESTS, name)),
    })
  }
  if (what.startsWith('tab') && Number(second) === ORDER) {
    const at = Number(first) - 1
    return signTab(ORDER_GROUPS[at]?.[0] ?? '', GROUP_SIGNS[at] ?? 'gift', isOn)
  }
  // Places count from 1, so a first number of 2 reads index 1 of the event's tiers.
  const tier = PASS_TIERS[Number(second)]?.[Number(first) - 1]
  if (!tier) {
    return undefined
  }
  // The first three digits of the look decide the sign: one that starts with 604 gets the feather,
  // an unlisted start the gift.
  const sign = LOOK_SIGNS[String(tier.look[1]).slice(0, 3)] ?? 'gift'
  // A tab has room for little text, so it takes the last two characters of the name, while the
  // title shows it whole.
  return what === 'title_skin' ? title(tier.name, 64) : signTab(tier.name.slice(-2), sign, isOn)
}

/** game qualities count from 1 (green), the kit's from 1 (white) */
const qualitySign = (quality: number): Drawing => flag(qualityOf(quality + 1).name, 84, 40)

export const pictures: Pictures = [
  [/^godton04#img_(\d)/, ([, quality]) => qualitySign(Number(quality))],
  [/^yunying36_1#imgTitle$/, () => title('新颜初现', 92)],
  // packs lie on their own cards
  [/^yunying31_1#bg_diban$/, () => stretched(skin('panel'), 652, 600)],
  [/^yunying31_1#img_zidi$/, () => stretched(skin('rowFirst'), 640, 168)],
]
