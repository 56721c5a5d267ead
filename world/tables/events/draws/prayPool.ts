// The pool of prayers: nine prizes, none of which is put back.
import { BREAK_PILL, FRUIT, JADE, PILL, SAND } from '../../../../src/app/items/things'
import { PrizeClass } from '../../../../src/events/draws/tables'
import { actTable, type TablePart } from '../../../table'
import { hours } from '../../items/hours'
import { FLAME, GLASS, GOLDEN } from '../../welfare/things'
import { announce } from '../announce'
import { afloat, drawToken, odds, prizes, tokenOf } from './pools'

export const POOL = 1005601
const CAULDRON = 12401100
const CONSUME = [1, 1, 2, 2, 3, 4, 5, 6, 8]

const pool = prizes([
  [[CAULDRON, 3], 4, { radio: PrizeClass.biggest }],
  [hours(PILL, 1), 16],
  [[GOLDEN, 3], 10],
  [[GLASS, 2], 16],
  [hours(SAND, 1), 8],
  [hours(FRUIT, 1), 10],
  [[FLAME, 6], 12],
  [hours(BREAK_PILL, 1), 14],
  [[JADE, 80], 10],
])

const explain = [
  `每次祈愿从灵池取走一件奖品，取出不再放回。池中第一至第九次祈愿依次消耗${CONSUME.join('、')}枚莲灯，活动期间每日首次登录赠十二枚。`,
  '全部祈愿可一次取尽余下奖品。多出的乾坤鼎化为其碎片。得大奖后可重置灵池，奖品重新入池，消耗从头计算。',
  `池满时各奖品概率：<br/>${odds(pool.map((row) => ({ ...row, ...(row.award === CAULDRON && { name: '乾坤鼎' }) })))}`,
].join('<br/>')

export const poolTables: readonly TablePart[] = [
  ...announce([{ id: POOL, name: '祈福灵池', explain, costs: [JADE, tokenOf(56)] }]),
  ...drawToken(POOL, { name: '莲灯', dec: '一盏随波，万愿同流。', price: 60 }),
  actTable(POOL, 'Config', {
    prop: tokenOf(56),
    effect: 1,
    consume: CONSUME,
    phase: [[1, 99_999]],
    explain_1: explain,
    model_show_1: [CAULDRON],
    position_show_1: [0, 0],
    model_scale_1: 1,
    time_1: 3,
    ...afloat(pool.length),
  }),
  actTable(POOL, 'Befall1', pool),
]
