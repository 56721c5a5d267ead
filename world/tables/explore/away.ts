import { HOUR } from '../../../src/app/spans'
import { table } from '../../table'

const HUNT = 2019_01

/** the greatest number of waves that are won in one absence */
export const MOST_WAVES_AWAY = 30

/** The income of the hours without the player. */
export const awayRules = {
  offline_monster: 10,
  offline_time_limit: 4,
  offline_one_time: 2 * HOUR,
  offline_show_icon: [2, 1, 3],
  offline_show_pay: 3,
  offline_explore_max: 500,
  offline_pay: HUNT,
} as const

export const awayTables = [table('Charge', 'ChargeConfig', [{ id: HUNT, name: '离线狩猎', money: 6, type: 1 }])]
