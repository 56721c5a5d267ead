import { JADE, LING_QI } from '../../../src/app/items/things'
import { type TablePart, table } from '../../table'
import { hours } from '../items/hours'

/** What the first merge of a server brings, shares, and points of the statistics. */
export const netTables: readonly TablePart[] = [
  table('Systemopen', 'MergeForetell', [
    {
      id: 1,
      cid: 1,
      type: 1,
      award: [[JADE, 300], hours(LING_QI, 1)],
      tes: '诸位道友：<br/>天机已至，本服不日将与邻近仙山合为一界。旧友新朋，同登云海，共争仙缘。合服之前，谨以薄礼相赠。',
    },
    { id: 1, cid: 2, type: 2, award: [[JADE, 200]] },
    { id: 1, cid: 3 },
  ]),
  table('Share', 'Share', [
    { id: 1, dec: '云海之上，灵兽初醒，快来与我一起修行！' },
    { id: 2, dec: '仙途漫漫，道友可愿同行？' },
    { id: 3, dec: '助我一臂之力，让我多挂机一会儿！' },
  ]),
  table('DaDian', 'dot', [{ id: 1, oversea_dot: 'tutorial_begin' }]),
]
