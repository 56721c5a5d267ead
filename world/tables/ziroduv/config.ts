import { FRUIT, JADE } from '../../../src/app/items/things'
import { HOUR, MINUTE } from '../../../src/app/spans'
import type { ZiroDuvConfig } from '../../../src/mapwar/ziroduv/tables'
import { hours } from '../items/hours'
import { HASTE, REVIVAL, SIGIL } from './items'
import { ZiroDuvTip } from './tips'

/** the time after midnight at which sign-up begins, and the pause between its end and the line-up of teams */
export const [BEGINS, PAUSE] = [30 * MINUTE, 5 * MINUTE] as const

/** HP that a building regains in a minute without an attack */
export const REPAIR = 5

/** Every day: guilds sign up until noon, and fight until half past eleven in the evening. */
export const config: ZiroDuvConfig = {
  weekday: { 1: 1, 2: 1, 3: 1, 4: 1, 5: 1, 6: 1, 7: 1 },
  challenge_start_time: '12:05:00',
  apply_continue_time: 11.5 * HOUR,
  ready_time: 5 * MINUTE,
  safe_time: 30 * MINUTE,
  fight_time: 10 * HOUR + 55 * MINUTE,
  end_time: 120,

  min_member_count: 5,
  min_sign_count: 5,
  min_power: 20_000,
  show_item: [SIGIL, JADE, hours(FRUIT, 1)[0]],

  vit: 100,
  monster_vit: 1,
  role_vit: 2,
  monster_time: 8,
  way_time: 30,
  speed_up_time: 0.5,
  speed_up_cost: [HASTE, 1],
  speed_up_min_time: 10,
  revive_item: [REVIVAL, 1],
  revive_time: 60,
  lives: 10,

  tips_dec_1: '占领期间，宗门每分钟获得{0}积分',
  tips_dec_2: '行军至此处所需的时间，途经他宗或无主的建筑便会停下',
  tips_dec_3: `击败守卫可削减气血，归零即可占领；无人进攻时每分钟恢复${REPAIR}点`,
  tips_dec_4: '战队的活力：攻打守卫消耗1点，攻打战队消耗2点，复活或重生后恢复',
  tips_1: ZiroDuvTip.tired,
  tips_2: ZiroDuvTip.out,
  tips_3: ZiroDuvTip.nearlyThere,
  tips_4: ZiroDuvTip.notResting,
  tips_5: ZiroDuvTip.notNow,
  tips_6: ZiroDuvTip.noAttack,
  tips_7: ZiroDuvTip.noWay,
  tips_8: ZiroDuvTip.elsewhere,
  tips_10: ZiroDuvTip.needsLineUp,
  tips_13: ZiroDuvTip.safeHome,
  tips_15: ZiroDuvTip.officersOnly,
  tips_16: ZiroDuvTip.guarded,
  tips_17: ZiroDuvTip.wrongStage,
  tips_18: ZiroDuvTip.requirements,
  tips_19: ZiroDuvTip.cannotEnter,
}

/** Times of the day, as clocks show them. */
const clock = (seconds: number): string =>
  [seconds / HOUR, (seconds % HOUR) / MINUTE].map((part) => String(Math.floor(part)).padStart(2, '0')).join(':')
const signUpEnds = BEGINS + config.apply_continue_time
export const warHours = {
  signUpBegins: clock(BEGINS),
  signUpEnds: clock(signUpEnds),
  ends: clock(signUpEnds + PAUSE + config.safe_time + config.fight_time),
} as const
