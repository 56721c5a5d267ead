import { AdType, AdVal } from '../../../src/app/items/AdVal'
import { JADE, LING_QI } from '../../../src/app/items/things'
import { MINUTE } from '../../../src/app/spans'
import { RoleVal } from '../../../src/role/RoleVal'
import { AD_FREE_CARD, WelfareVal } from '../../../src/welfare/WelfareVal'
import { table, tablesOf } from '../../table'
import { opensAfter, uiidOf } from '../../views'
import { hang } from '../items/badges'
import { dutyTables } from './duties'
import { goalTables } from './goals'
import { offerTables } from './offers'
import { MERIT, TICKET } from './things'

const { Red } = AdVal
const { zhoucard, yuecard, zhongshencard } = WelfareVal.ActId
/** badge of the tab with gifts for ads */
const ADS_TAB = 701202
const HIGHEST_VIP = 15

/** [place, ads a day, seconds between two, badge] */
const ADS = [
  [AdType.Explore, 3, 5 * MINUTE, Red.Explore],
  [AdType.XianFu, 3, 0, Red.XianFu],
  [AdType.ShopRefresh, 3, 0, 0],
  [AdType.JuLing, 3, 5 * MINUTE, Red.JuLing],
  [AdType.AdGift, 5, 0, Red.Movie],
  [AdType.MiningT, 2, 0, 0],
  [AdType.MiningD, 2, 0, 0],
  [AdType.MiningZ, 2, 0, 0],
  [AdType.DayGift, 1, 0, 0],
  [AdType.TianMoRebirth, 3, 0, 0],
  [AdType.TanBao, 1, 0, 0],
  [AdType.CangBao, 1, 0, 0],
  [AdType.XunXian, 1, 0, 0],
  [AdType.SignAgain, 1, 0, 0],
  [AdType.Hook, 3, 0, 0],
  [AdType.GuildTask, 1, 0, 0],
] as const

/** [card, name, price, addition to the idle income in percent] */
const CARDS = [
  [zhoucard, '周卡', 12, 15],
  [yuecard, '月卡', 30, 25],
] as const
const LIFE_CARDS = [
  [zhongshencard, '终身卡', 98, 30],
  [AD_FREE_CARD, '至尊终身卡', 128, 40],
] as const
type Card = (typeof CARDS | typeof LIFE_CARDS)[number]

const chargeOf = ([id, name, money]: Card) => ({ id, name, money, props: [[JADE, 10 * money]] as const })

const COIN = 1001

const TIPS = Object.entries({
  900115: '最多只能选择这么多项',
  900116: '感谢你的作答',
  900144: '礼包码有误',
  900142: '此礼包码已使用过',
  900130: '今日已领取',
  900205: '时候未到，请改日再来',
  900206: '活动开启数日后方可购买',
  900207: '已达最高等级',
  901315: '持有至尊终身卡方可领取',
}).map(([id, dec]) => ({ id: Number(id), tips_type: [1], dec }))

export const welfareTables = [
  table(
    'Video',
    'Advertisement',
    ADS.map(([id, times, cd, red_id]) => ({ id, times, ...(cd && { cd }), ...(red_id && { red_id }) })),
  ),
  ...offerTables,
  ...dutyTables,
  ...goalTables,
  ...tablesOf({
    Prop: {
      Prop: [
        { id: MERIT, name: '问道值', quality: 4, dec: '完成七日目标所得，积满即有厚赠。', mark: COIN, icon: MERIT },
        {
          id: TICKET,
          name: '观影券',
          quality: 3,
          dec: '领取观影有礼的礼物时，可代替观看一次广告。',
          mark: COIN,
          icon: TICKET,
        },
      ],
    },
    RedDot: {
      RedDot: [
        { id: Red.Explore, parent: [7014] },
        ...hang(
          702003,
          [
            70200301, 7020030101, 70200303, 7020030301, 7020030302, 70200305, 70200306, 70200308, 70200309, 70200310,
            70200311,
          ],
        ),
        { id: RoleVal.Red.gift, parent: [702003] },
        // gifts for ads count for their tab, too
        { id: ADS_TAB },
        { id: Red.Movie, parent: [ADS_TAB] },
        { id: Red.NoAdMoie, parent: [ADS_TAB] },
        ...hang(7009, [700901, 700902, 700903, 700904]),
        ...hang(702008, [70200801, 7020080101, 7020080102, 70200802, 70200803]),
        ...[702007, 70005, 70006].map((id) => ({ id })),
      ],
    },
  }),
  table('Systemopen', 'SystemOpen', [
    opensAfter('WelfarePage', 0),
    opensAfter('TaskWin', 2),
    opensAfter('SevenDayPage', 0),
    opensAfter('SevenGoalPage', 3),
    opensAfter('EvaluateScoreWin', 20),
  ]),
  table('Systemopen', 'Icon', [
    { id: 2200, name: '任务', open: uiidOf('TaskWin'), icon_pos: 2, sort: 0, red_dot: 7009 },
    { id: 2205, name: '七日签到', open: uiidOf('SevenDayPage'), icon_pos: 3, sort: 1, red_dot: 702007 },
    { id: 2201, name: '七日目标', open: uiidOf('SevenGoalPage'), icon_pos: 3, sort: 2, red_dot: 70200801 },
    { id: 2202, name: '七日礼包', open: `${uiidOf('SevenGoalPage')}#1`, icon_pos: 3, sort: 3 },
    { id: 2203, name: '七日累充', open: `${uiidOf('SevenGoalPage')}#2`, icon_pos: 3, sort: 4 },
    { id: 2204, name: '礼包码', open: uiidOf('GiftCodeWin'), icon_pos: 7, sort: 3 },
    { id: 5800, name: '评分', open: uiidOf('EvaluateScoreWin'), icon_pos: 7, sort: 9 },
  ]),
  table(
    'Systemopen',
    'SystemCurrency',
    (['WelfarePage', 'SevenGoalPage'] as const).map((page) => ({
      id: String(uiidOf(page)),
      currency: [JADE, LING_QI],
    })),
  ),
  table('Tips', 'Tips', TIPS),
  table('Charge', 'ChargeConfig', [
    ...CARDS.map(chargeOf),
    ...LIFE_CARDS.map((card) => ({ ...chargeOf(card), buy_time: 1 })),
  ]),
  table(
    'Privilege',
    'Privilege',
    CARDS.map(([id, , , percent]) => ({ id, earnings: [[LING_QI, percent]] as const })),
  ),
  table(
    'Privilege',
    'lifelong',
    LIFE_CARDS.map(([id, , , percent], at) => ({
      id,
      earnings: [[LING_QI, percent]] as const,
      ...(at > 0 && { unlock_up: LIFE_CARDS[0][0] }),
    })),
  ),
  table(
    'Vip',
    'Vip',
    Array.from({ length: HIGHEST_VIP }, (_, at) => ({ id: at + 1, explore: 0.02 * (at + 1) })),
  ),
]
