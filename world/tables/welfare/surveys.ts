// Questionnaires, and codes that are traded for gifts.

import type { ItemPair } from '../../../src/app/cfg/rows'
import { BREAK_PILL, JADE, LING_QI, PILL } from '../../../src/app/items/things'
import { type Problem, QsType } from '../../../src/welfare/research/ResearchModel'
import { hours } from '../items/hours'
import { GOLDEN } from './things'

/** `add_qs`: option -> the question that it opens; sent as JSON within a text */
export interface Survey {
  readonly code: string
  readonly awards: readonly ItemPair[]
  readonly problems: { readonly [index: number]: Problem }
}

export const SURVEYS: readonly Survey[] = [
  {
    code: 'first-days',
    awards: [
      [JADE, 200],
      [GOLDEN, 2],
    ],
    problems: {
      1: {
        qs_type: QsType.single,
        qs_number: 1,
        qs_title: '你从何处得知本游戏？',
        qs_nec: 1,
        number: 1,
        content: ['好友推荐', '应用商店', '广告', '其他'],
      },
      2: {
        qs_type: QsType.multiple,
        qs_number: 2,
        qs_title: '你最喜欢哪些玩法？（至多两项）',
        qs_nec: 1,
        number: 1,
        content: ['挂机闯关', '培养异兽', '主角装扮', '活动与礼包'],
        qs_limit: 2,
        add_qs: [null, 6, null, 7],
      },
      3: {
        qs_type: QsType.list,
        qs_number: 3,
        qs_title: '你每天会玩多久？',
        qs_nec: 1,
        number: 1,
        content: ['不到半小时', '半小时至一小时', '一至两小时', '两小时以上'],
      },
      4: {
        qs_type: QsType.several,
        qs_number: 4,
        qs_title: '哪些地方最应当改进？',
        content: ['画面', '音乐', '战斗节奏', '奖励', '操作'],
      },
      5: {
        qs_type: QsType.text,
        qs_number: 5,
        qs_title: '还有什么想对我们说的？',
        blanks: 1,
      },
      6: {
        qs_type: QsType.single,
        qs_number: 1,
        qs_title: '培养异兽的速度如何？',
        content: ['太慢', '正好', '太快'],
      },
      7: {
        qs_type: QsType.single,
        qs_number: 2,
        qs_title: '活动的奖励如何？',
        content: ['太少', '正好', '很丰厚'],
      },
    },
  },
]

/** each role may use each code once */
export const GIFT_CODES: ReadonlyMap<string, readonly ItemPair[]> = new Map([
  ['WENDAO666', [[JADE, 100], hours(LING_QI, 1)]],
  ['YISHOU888', [hours(PILL, 1), hours(BREAK_PILL, 1)]],
  ['XIANLV2026', [[GOLDEN, 5]]],
])
