import type { ItemPair } from '../../../src/app/cfg/rows'
import { BREAK_PILL, JADE, PILL } from '../../../src/app/items/things'
import { table } from '../../table'
import { ATTACK, fromTo, HP } from '../gear/growth'
import { PORTIONS_A_LEVEL } from '../home/amass'
import { hours } from '../items/hours'
import { looksFor } from './looks'

const HIGHEST = 15
const SUPER = 10
const SIGNS = [JADE, PILL, BREAK_PILL] as const

/** the mark of a line in a level's list of privileges */
const Mark = { none: 0, isNew: 1, isMore: 2 } as const

/** The texts about a level's privileges. The numbers come from the rows of the features that apply them. */
function words(level: number): [text: string, mark: number][] {
  const isNew = level === 1 ? Mark.isNew : Mark.isMore
  return [
    [`全体异兽气血+${200 * level}`, isNew],
    [`全体异兽攻击+${20 * level}`, isNew],
    [`挂机收益+${2 * level}%`, isNew],
    [`每日聚灵次数+${PORTIONS_A_LEVEL * level}`, isNew],
    [`云游商人换货次数+${level}`, isNew],
    ...(level === SUPER ? [['成为SVIP', Mark.isNew] as [string, number]] : []),
    ['可购买本级VIP礼包', Mark.none],
  ]
}

/** before the first level: an outlook on the privileges */
const PROMISES: readonly (readonly [text: string, mark: number])[] = [
  ['可免费领取一份见面礼', Mark.isNew],
  ['每充值一元，得十点VIP经验', Mark.none],
  ['VIP1起，全体异兽气血与攻击提升', Mark.none],
  ['等级越高，挂机收益与聚灵次数越多', Mark.none],
]

const gift = (level: number): ItemPair[] => [
  [JADE, 60 * level],
  hours(PILL, level),
  hours(BREAK_PILL, level),
  ...looksFor('vip', level),
]

/** a gift for players who haven't paid yet */
const WELCOME: readonly ItemPair[] = [[JADE, 50], hours(PILL, 1)]

/** the picture of a level is the best thing in its gift */
const signOf = (level: number): number => looksFor('vip', level)[0]?.[0] ?? SIGNS[level % SIGNS.length] ?? JADE

export const vipTables = [
  table(
    'Vip',
    'Vip',
    fromTo(0, HIGHEST).map((level) => ({
      id: level,
      exp: 60 * (level + 1) * (level + 2),
      // high levels are only shown when the player is near them
      ...(level > SUPER && { show: level - 3 }),
      tag: signOf(level),
      ...(level === 0 && { privilege_award: WELCOME, dec: PROMISES }),
      ...(level > 0 && {
        attribute: { [HP]: 200 * level, [ATTACK]: 20 * level },
        privilege_price: [JADE, 100 * level] as const,
        privilege_award: gift(level),
        dec: words(level),
      }),
    })),
  ),
  table('Vip', 'Config', { radius_vip: SUPER }),
]
