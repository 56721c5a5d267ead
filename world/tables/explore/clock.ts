/*
 * Builds six charges, three for jade and then three for money, and lists their ids in the Explore
 * config in that same order.
 */
import { JADE } from '../../../src/app/items/things'
import { table } from '../../table'

const FIRST_STEP = 208801
/**
 * Another jade step would move the ids of the money steps, now 208804 to 208806, up by one.
 */
const BY_JADE = [100, 200, 400]
const BY_MONEY = [6, 12, 30]

/** Steps by which the idle store grows, one after the other. */
const steps = [
  ...BY_JADE.map((count) => ({ name: '挂机沙漏', currency: [JADE, count] as const })),
  ...BY_MONEY.map((money) => ({ name: '挂机宝漏', money })),
].map((row, at) => ({ id: FIRST_STEP + at, buy_time: 1, ...row }))

export const clockTables = [
  table('Charge', 'ChargeConfig', steps),
  table('Explore', 'Config', { tap_default: 1, add_forever_recharge: steps.map(({ id }) => id) }),
]
