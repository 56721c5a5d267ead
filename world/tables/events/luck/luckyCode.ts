// Cheap packs that contain lottery codes, and the prizes of each round.

import type { ChargeConfigRow, ItemPair } from '../../../../src/app/cfg/rows'
import { YunActId } from '../../../../src/app/events/YunyingConst'
import { BREAK_PILL, FRUIT, JADE, PILL, SAND } from '../../../../src/app/items/things'
import { HOUR } from '../../../../src/app/spans'
import { Period } from '../../../handlers/counts'
import { actTable, type TablePart, table } from '../../../table'
import { hours } from '../../items/hours'
import { BEST_EGG, CRIMSON, FLAME, GOLDEN } from '../../welfare/things'
import { announce } from '../announce'
import { ownOf } from '../own'

/**
 * Builds the table parts of an event that sells the same four packs in four rounds a day and lists
 * prizes that differ by day. Rounds, prize rows and charge ids come from places in WINDOWS, PRIZES
 * and PACKS, so reordering those lists renumbers the data. The charge rows and packsOf both take
 * their ids from chargeOf, which keeps them in step.
 */
export const CODES = YunActId.OneYUanGift
const FIRST_CHARGE = 231_000

/** the rounds follow each other; the last one leaves time for showing its winners */
const WINDOWS = [
  [0, 10 * HOUR],
  [10 * HOUR, 14 * HOUR],
  [14 * HOUR, 18 * HOUR],
  [18 * HOUR, 23.5 * HOUR],
] as const

export const ROUNDS = WINDOWS.map((_, at) => at + 1)

/** packs that can be bought once in each round */
const PACKS: readonly Omit<ChargeConfigRow, 'id'>[] = [
  { name: '一元锦囊', money: 1, props: [[JADE, 60]] },
  { name: '灵玉锦囊', type: 1, currency: [JADE, 30], props: [hours(PILL, 1)] },
  { name: '破境锦囊', money: 1, props: [hours(BREAK_PILL, 1)] },
  { name: '薪火锦囊', money: 3, props: [[FLAME, 15]] },
]
/**
 * Ten ids belong to a round: round 1 sells 231011 to 231014, round 4 sells 231041 to 231044. An
 * eleventh pack would get the first id of the next round.
 */
const chargeOf = (round: number, at: number): number => FIRST_CHARGE + 10 * round + at + 1

/** Charges of a round, from 1. */
export const packsOf = (round: number): readonly number[] => PACKS.map((_, at) => chargeOf(round, at))

/** days take turns */
const PRIZES: readonly (readonly ItemPair[])[] = [
  [[CRIMSON, 20], [GOLDEN, 30], hours(SAND, 20), [BEST_EGG, 3]],
  [hours(FRUIT, 5), [BEST_EGG, 2], [CRIMSON, 15], ownOf(CODES)],
]

/**
 * The number of rounds and the limit of one are written by hand, so they must follow WINDOWS and
 * buy_time.
 */
const explain = [
  '购买任一锦囊，即得一枚幸运码；每轮每种锦囊限购一份。',
  '每日四轮，每轮截止时开奖：每八位参与者产生一位锦鲤，大奖以邮件送达。',
].join('<br/>')

const tips = [
  { id: 900201, dec: '此刻不在售卖时段', tips_type: [1] },
  { id: 901732, dec: '一元锦鲤第{0}轮已开启', tips_type: [1] },
]

/**
 * The charge rows allow one purchase a day; a pack can still be bought again in the next round,
 * because it has another id there.
 */
export const codeTables: readonly TablePart[] = [
  ...announce([{ id: CODES, name: '一元锦鲤', explain }]),
  actTable(CODES, 'Config', { active_time: WINDOWS }),
  actTable(
    CODES,
    'Koi',
    PRIZES.flatMap((prizes, day) => prizes.map((prize, at) => ({ id: day + 1, cid: at + 1, reward: [prize] }))),
  ),
  table(
    'Charge',
    'ChargeConfig',
    WINDOWS.flatMap((_, round) =>
      PACKS.map((pack, at) => ({
        ...pack,
        id: chargeOf(round + 1, at),
        buy_time: 1,
        recharge_limit_type: Period.day,
      })),
    ),
  ),
  table('Tips', 'Tips', tips),
]
