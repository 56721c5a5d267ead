/*
 * Gathers the tables of the social features: friends and treasures come as finished lists, mails
 * and banner texts are put in under their table names, and small things such as sharing tasks, red
 * dots and icons are written here directly.
 */
import { JADE, LING_QI, PILL } from '../../../src/app/items/things'
import { tablesOf } from '../../table'
import { SIDE_THINGS, uiidOf } from '../../views'
import { hours } from '../items/hours'
import { bannerTips } from './banners'
import { friendTables } from './friends'
import { mailTables } from './mails'
import { treasureTables } from './treasures'

/**
 * Messages that need no placeholders; the banner texts join them in the same Tips table.
 */
const TIPS: { readonly [id: number]: string } = {
  900135: '尚未完成',
  901281: '邀请码无效',
  901282: '不可填写自己的邀请码',
}

/**
 * The icon 1942 shows the red dot 702701, so its id must match the RedDot row. Dots 701503 and
 * 701504 have no parent and therefore light nothing above them in these rows.
 */
export const socialTables = [
  ...friendTables,
  ...treasureTables,
  ...tablesOf({
    Mail: mailTables,
    Share: {
      CircleTask: [
        { id: 1, dec: '加入游戏圈', type: 1, task_number: 1, award: [[JADE, 50]] },
        { id: 2, dec: '为两篇帖子点赞', type: 2, task_number: 2, award: [hours(LING_QI, 1)] },
        { id: 3, dec: '发表一篇帖子', type: 2, task_number: 1, award: [hours(PILL, 1)] },
      ],
    },
    Tips: {
      Tips: [...Object.entries(TIPS).map(([id, dec]) => ({ id: Number(id), tips_type: [1], dec })), ...bannerTips],
    },
    RedDot: {
      RedDot: [
        { id: 7010, parent: [7000] },
        ...[701001, 701002].map((id) => ({ id, parent: [7010] })),
        { id: 702701, parent: [7000], system_id: SIDE_THINGS },
        ...[701503, 701504].map((id) => ({ id })),
        ...[70090401, 70090402, 70090403].map((id) => ({ id, parent: [700904] })),
      ],
    },
    Systemopen: {
      Icon: [
        { id: 1942, name: '山海快报', open: uiidOf('MwlPage'), icon_pos: 2, sort: 30, red_dot: 702701 },
        { id: 1944, name: '游戏圈', open: uiidOf('WxClubPopWin'), icon_pos: 2, sort: 32 },
      ],
    },
  }),
]
