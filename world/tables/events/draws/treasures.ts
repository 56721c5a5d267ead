// The treasures of a phase.
import { JADE, PILL, SAND } from '../../../../src/app/items/things'
import { PrizeClass } from '../../../../src/events/draws/tables'
import { actTable, type TablePart } from '../../../table'
import { hours } from '../../items/hours'
import { CRIMSON, GOLDEN } from '../../welfare/things'
import { announce } from '../announce'
import { ownOf } from '../own'
import { afloat, drawToken, EACH_ROUND, odds, prizes, targetsFor, tokenOf } from './pools'

export const TREASURES = 1003901
const [CAULDRON, YIN_YANG, PAGODA] = [12401100, 12401200, 12401300]
const big = { radio: PrizeClass.big }

/** draws until a treasure is sure -> which ones of its kind that holds for */
const SURE = { 60: [1, 1], 90: [2, 4], 120: [5, 999] } as const

/** several chips at once, because a shop sells the same chips one by one */
const pool = prizes([
  [[PAGODA, 8], 4, { radio: PrizeClass.biggest }],
  [[YIN_YANG, 7], 5, big],
  [[CAULDRON, 6], 6, { ...big, left_num: 5 }],
  [[CRIMSON, 2], 45],
  [[GOLDEN, 3], 70],
  [hours(SAND, 1), 90],
  [[JADE, 30], 280],
  [hours(PILL, 1), 500],
]).map((row) => ({ ...row, cid: row.id, id: 1 }))

const NAMES: { readonly [code: number]: string } = { [PAGODA]: '混元塔', [YIN_YANG]: '太极图', [CAULDRON]: '乾坤鼎' }
const sure = Object.entries(SURE).map(([draws, [first, last]]) =>
  last > 99
    ? `第${first}件起${draws}次`
    : first === last
      ? `第${first}件${draws}次`
      : `第${first}至${last}件${draws}次`,
)
const explain = [
  '每次寻宝消耗一枚寻珍罗盘，活动期间每日首次登录赠十二枚。',
  `各异宝共用一个计次，得任一异宝后从头计起；${EACH_ROUND}`,
  `计次达到异宝的保底次数时，该次必得此异宝，数件同时达到时随机得其一。同一异宝的保底次数：${sure.join('，')}。`,
  '多出的与已有的异宝，皆化为其碎片。',
  `各奖品概率：<br/>${odds(pool.map((row) => ({ ...row, ...(NAMES[row.award] && { name: NAMES[row.award] }) })))}`,
].join('<br/>')

const targets = targetsFor('寻宝', ownOf(TREASURES)).map((row) => ({ ...row, id: 1 }))

export const treasureTables: readonly TablePart[] = [
  ...announce([{ id: TREASURES, name: '异宝寻珍', explain, costs: [JADE, tokenOf(39)] }]),
  ...drawToken(TREASURES, { name: '寻珍罗盘', dec: '盘针所向，异宝所藏。', price: 60 }),
  actTable(TREASURES, 'Config', {
    prop: tokenOf(39),
    button: 50,
    effect: 1,
    phase: [[1, 99_999]],
    explain_1: explain,
    baodi_phase_1: SURE,
    ...afloat(pool.length),
    model_show_1: [PAGODA, YIN_YANG, CAULDRON],
    position_show_1: [0, 0],
    model_scale_1: 1,
    time_1: 3,
  }),
  actTable(TREASURES, 'Befall1', pool),
  actTable(TREASURES, 'Achieve1', targets),
]
