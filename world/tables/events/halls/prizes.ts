// The prizes of the halls: possible wishes, the chance of each prize, and the tokens.
import { BREAK_PILL, FRUIT, JADE, PILL, SAND } from '../../../../src/app/items/things'
import type { HallPrize } from '../../../../src/events/themed/halls/tables'
import { HallPrizeClass } from '../../../../src/events/themed/halls/tables'
import { hours } from '../../items/hours'
import { FLAME, GLASS, GOLDEN } from '../../welfare/things'
import { EACH_ROUND, odds, prizes } from '../draws/pools'

export const [MONKEY_TOKEN, FAIRY_TOKEN] = [20303101, 20303102]
export const SURE_AFTER = 50

/** [number of pieces of the wished thing, weight] */
const NORMAL = [
  [1, 60],
  [3, 25],
  [6, 10],
] as const
const BIG = { count: 30, weight: 5, limit: 8 } as const

export const hallPrizes = (wish: number): readonly (HallPrize & { readonly weight: number })[] => [
  ...NORMAL.map(([count, weight], at) => ({
    id: at + 1,
    radio: HallPrizeClass.normal,
    weight,
    award: [[wish, count]] as const,
  })),
  {
    id: NORMAL.length + 1,
    radio: HallPrizeClass.big,
    weight: BIG.weight,
    left_num: BIG.limit,
    award: [[wish, BIG.count]],
  },
]

/** the prizes besides the wish */
export const consolation = prizes([
  [[GOLDEN, 1], 60],
  [hours(SAND, 1), 100],
  [hours(FRUIT, 1), 120],
  [[FLAME, 2], 130],
  [[JADE, 20], 140],
  [hours(BREAK_PILL, 1), 150],
  [hours(PILL, 1), 150],
  [[GLASS, 1], 150],
])

/** The rules of a hall, with the same chances by which it draws. */
export function rulesFor(token: string): string {
  const wished = hallPrizes(0).map(({ id, weight, award, left_num }) => ({
    id,
    weight,
    name: '心愿碎片',
    award_num: award[0]?.[1] ?? 1,
    ...(left_num && { left_num }),
  }))
  return [
    `先选定心愿，再以${token}抽取。活动期间每日首次登录赠十二枚。`,
    `每抽满${SURE_AFTER}次，该次必得大奖，大奖抽尽后不再出现；${EACH_ROUND}`,
    `各奖品概率：<br/>${odds([...wished, ...consolation])}`,
  ].join('<br/>')
}
