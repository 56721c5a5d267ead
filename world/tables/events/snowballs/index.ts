// Two camps that collect snowballs, each named after a partner.
import { BREAK_PILL, FRUIT, JADE, PILL } from '../../../../src/app/items/things'
import type { SnowConfig } from '../../../../src/events/themed/snowballs/SnowBallModel'
import { actTable, type TablePart, table } from '../../../table'
import { hours } from '../../items/hours'
import { GOLDEN } from '../../welfare/things'
import { announce } from '../announce'
import { drawToken, tokenOf } from '../draws/pools'
import { ownOf } from '../own'

export const SNOWBALLS = 200701
export const SNOWBALL = tokenOf(7)
/** the number of snowballs on each day of the event */
export const SNOWBALLS_A_DAY = 60
/** the refusal from half past eleven in the evening on */
export const SNOW_IS_COUNTED = 902501

const config: SnowConfig = {
  factions: [12000500, 12035200],
  property: SNOWBALL,
  submit_max: 50,
  activity_reward: {
    1: [[ownOf(SNOWBALLS)[0], 1], [JADE, 120], [GOLDEN, 3], hours(FRUIT, 1)],
    2: [[JADE, 60], hours(BREAK_PILL, 1)],
    3: [[JADE, 90], [GOLDEN, 1], hours(PILL, 1)],
  },
  explain: [
    '单数区服与双数区服各成一营，上交雪球为本营助阵，一次至多五十个。',
    `活动期间每日登录赠${SNOWBALLS_A_DAY}个雪球，亦可以灵玉购得。`,
    '每日23:30结算，雪球多者胜。当日交过雪球的仙友皆得奖励，以邮件送达；次日零点重新开始。',
  ].join('<br/>'),
}

export const snowballTables: readonly TablePart[] = [
  ...announce([{ id: SNOWBALLS, name: '玉雪争锋', explain: config.explain, costs: [JADE, SNOWBALL] }]),
  ...drawToken(SNOWBALLS, { name: '雪球', dec: '新雪团成，掷之有声。', quality: 3, price: 5 }),
  actTable(SNOWBALLS, 'Config', config),
  table('Tips', 'Tips', [{ id: SNOW_IS_COUNTED, tips_type: [1], dec: '今日胜负已定，请明日再来' }]),
]
