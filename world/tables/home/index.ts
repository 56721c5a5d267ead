import { JADE, LING_QI } from '../../../src/app/items/things'
import { table, tablesOf } from '../../table'
import { opensAfter, uiidOf } from '../../views'
import { companionStages } from '../companions/road'
import { amassTables } from './amass'
import { calmTables } from './calm'
import { foretellTables } from './foretells'
import { guideTables } from './guide'
import { lampStage, lotteryTables } from './lottery'
import { mansionTables } from './mansion'
import { torchTables } from './torches'

/** messages of the home page's windows */
const TIPS: { readonly [id: number]: string } = {
  900119: '设置已保存',
  900133: '所需物品不足',
  901403: '{0}已点燃，可燃{1}',
  901406: `长明灯可令薪火长明，首充豪礼与第${lampStage}关通关奖励中皆有`,
  901407: '已开启精简战斗',
  901408: '已关闭精简战斗',
}

export const homeTables = [
  ...torchTables,
  ...mansionTables,
  ...amassTables,
  ...lotteryTables,
  table(
    'Tips',
    'Tips',
    Object.entries(TIPS).map(([id, dec]) => ({ id: Number(id), tips_type: [1], dec })),
  ),
  ...guideTables,
  ...calmTables,
  table('Systemopen', 'SystemOpen', [
    opensAfter('PartnerPage', 0),
    opensAfter('CopyPage', 4),
    opensAfter('FarmPage', 6),
    opensAfter('GuildMainPage', 10),
    opensAfter('GuildEnterPage', 10),
    opensAfter('GodtonInfoPage', companionStages.power),
    opensAfter('MyInfoWin', 0),
    opensAfter('PartnerTuJianPage', 0),
    opensAfter('JulingWin', 6),
    opensAfter('PowerSavingSettingWin', 3),
  ]),
  // the ways to grow that a player is shown after a defeat
  ...tablesOf({
    Fight: {
      Config: {
        fail_jump: [
          { jump: uiidOf('PartnerPage'), icon: 'btn_yishou' },
          { jump: uiidOf('EquipPage'), icon: 'btn_zhuangbei' },
        ],
      },
    },
  }),
  table('Systemopen', 'Icon', [
    { id: 301, name: '榜单', open: uiidOf('RankPage'), icon_pos: 2, sort: 1 },
    { id: 302, name: '邮件', open: uiidOf('MailPage'), icon_pos: 2, sort: 2, red_dot: 7010 },
    { id: 303, name: '好友', open: uiidOf('FriendMainWin'), icon_pos: 2, sort: 3, red_dot: 7013 },
    { id: 126, name: '客服', open: uiidOf('WeiChatKeFuWin'), icon_pos: 2, sort: 6 },
    { id: 1407, name: '平台活动', open: uiidOf('QQFloatActWin'), icon_pos: 7, sort: 4 },
    { id: 1051, name: '设置', open: uiidOf('SettingWin'), icon_pos: 7, sort: 1 },
    { id: 1052, name: '省电', open: uiidOf('PowerSavingSettingWin'), icon_pos: 7, sort: 2 },
    { id: 4504, name: '天阙日历', open: uiidOf('HeavenCalendarWin'), icon_pos: 8, sort: 1 },
    { id: 304, name: '福利', open: uiidOf('WelfarePage'), icon_pos: 6, sort: 1, red_dot: 702003 },
    { id: 2912, name: '合服', open: uiidOf('ServerMergerMainWin'), icon_pos: 4, sort: 90, red_dot: 70202501 },
    // shows the gift that can be claimed, or the next opening
    { id: 208, name: '功能预告', open: uiidOf('ExpForetellWin'), icon_pos: 2, sort: 5, red_dot: 702501 },
  ]),
  ...foretellTables,
  ...tablesOf({ City: { Config: { tips_stay: 4 } } }),
  table('Systemopen', 'SystemCurrency', [
    { id: String(uiidOf('ExplorePage')), currency: [JADE, LING_QI] },
    { id: String(uiidOf('FarmPage')), currency: [JADE, LING_QI] },
  ]),
  // badges of the tabs and of the income while the player is away; those of the features are below them
  ...tablesOf({
    RedDot: {
      RedDot: [
        ...[7002, 7003, 7005, 7006, 7014].map((id) => ({ id })),
        ...[701401, 701402, 701403].map((id) => ({ id, parent: [7014] })),
        // the drawer lights up for its contents
        { id: 7000 },
        { id: 7018 },
        // the present quest, gifts for openings, the letter about a merge
        ...[7022, 702501, 70202501].map((id) => ({ id })),
        ...[701801, 701804, 701811].map((id) => ({ id, parent: [7018] })),
        { id: 701406 },
        { id: 701407, parent: [7000] },
      ],
    },
  }),
]
