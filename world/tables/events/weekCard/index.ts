// The card of a week with its three charges, and a letter that brings a gift.

import { YunActId } from '../../../../src/app/events/YunyingConst'
import { BREAK_PILL, JADE, LING_QI } from '../../../../src/app/items/things'
import type { WeekConfig } from '../../../../src/events/weekCard/WeeklyCardModel'
import type { Envelope } from '../../../../src/events/weekCard/Yunying50Model'
import { actTable, type TablePart, table } from '../../../table'
import { hours } from '../../items/hours'
import { GOLDEN } from '../../welfare/things'
import { announce } from '../announce'
import { ownOf } from '../own'

export const WEEK_CARD = YunActId.WeeklyCard
export const LETTER = 1205001

/** the charge for which the home page shows an icon */
const CARD = 340401
const [UPGRADE, LONGER] = [230501, 230502]

/**
 * The three charge ids are the same constants as in the Charge rows below, which keeps the card
 * and its prices joined. Awards are set for the first two charges only.
 */
const week: WeekConfig = {
  recharge_id_1: CARD,
  recharge_id_2: UPGRADE,
  recharge_id_3: LONGER,
  award_1: [[JADE, 220], hours(LING_QI, 6), hours(BREAK_PILL, 3)],
  award_2: [
    [JADE, 400],
    [GOLDEN, 5],
  ],
}

/**
 * The letter speaks of the dragon boat and the palace, so its text belongs with those events.
 * Double line breaks in tes part its paragraphs.
 */
const envelope: Envelope = {
  tes: '仙友亲启：\n\n东海龙王设宴，邀四方仙友共赴龙舟盛会。鼓声将起，龙舟待发，龙宫宝阁亦为君而开。\n\n薄礼一份，聊表心意，盼君早至。',
  award: [ownOf(LETTER), [JADE, 188]],
}

/**
 * The map gives all three charges a buy_time of 1 and a recharge_limit_type of 4 after the spread,
 * so a single row cannot set its own.
 */
export const weekCardTables: readonly TablePart[] = [
  ...announce([
    { id: WEEK_CARD, name: '仙缘周卡' },
    { id: LETTER, name: '龙宫锦书' },
  ]),
  table(
    'Charge',
    'ChargeConfig',
    [
      { id: CARD, name: '仙缘周卡', money: 12 },
      { id: UPGRADE, name: '周卡升级', money: 18 },
      { id: LONGER, name: '周卡续期', money: 25 },
    ].map((row) => ({ ...row, buy_time: 1, recharge_limit_type: 4 })),
  ),
  actTable(WEEK_CARD, 'Week', week),
  actTable(LETTER, 'Envelope', envelope),
]
