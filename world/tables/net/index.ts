import { JADE, LING_QI } from '../../../src/app/items/things'
import { nameOf, type TablePart, table, valueIn } from '../../table'
import { BAODI, MERGED, WISH_BOARD } from '../events/draws/wishBoard'
import { hours } from '../items/hours'
import { GOAT_EGG } from '../welfare/things'

const LETTER = [
  '诸位道友：',
  '本服不日合服。自合服之日起：',
  `神通可升至${valueIn('Beauty.Config.restrict.1')}星，仙侣可升至${valueIn('Fairy.Config.restrict.1')}星；`,
  `仙市添售${nameOf(GOAT_EGG)}，VIP礼包另有庆礼；`,
  `${WISH_BOARD}开启时，至多第${MERGED}次必得心愿，不必再等到第${BAODI}次。`,
  '合服之前，谨以薄礼相赠。',
].join('<br/>')

/** The awards of a server's first merge, shares, and points of the statistics. */
export const netTables: readonly TablePart[] = [
  table('Systemopen', 'MergeForetell', [
    {
      id: 1,
      cid: 1,
      type: 1,
      award: [[JADE, 300], hours(LING_QI, 1)],
      tes: LETTER,
    },
    { id: 1, cid: 2, type: 2, award: [[JADE, 200]] },
    { id: 1, cid: 3, type: 2 },
  ]),
  table('Share', 'Share', [
    { id: 1, dec: '云海之上，灵兽初醒，快来与我一起修行！' },
    { id: 2, dec: '仙途漫漫，道友可愿同行？' },
    { id: 3, dec: '助我一臂之力，让我多挂机一会儿！' },
  ]),
  table('DaDian', 'dot', [{ id: 1, oversea_dot: 'tutorial_begin' }]),
]
