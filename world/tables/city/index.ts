import type { ItemPair } from '../../../src/app/cfg/rows'
import { BREAK_PILL, JADE, LING_QI, PILL } from '../../../src/app/items/things'
import { WEEKDAYS } from '../../../src/app/spans'
import { RankEnum } from '../../../src/ranks/RankEnum'
import { ChatChannelEnum } from '../../../src/social/chat/channels'
import { HeavenCityVal } from '../../../src/social/heaven_city/HeavenCityVal'
import { fields, table, tablesOf, valueIn } from '../../table'
import { opensAfter, uiidOf } from '../../views'
import { QUIZ_AWARDS } from '../chat/questions'
import { hours } from '../items/hours'
import { modes } from '../names'
import { DUEL_AWARDS } from '../pvp/peakDuel'

const { Type } = RankEnum
/** possible awards of the bonfire: jade, or materials of so many minutes, because there are many awards in an evening */
const WARMTH: readonly ItemPair[] = [
  [LING_QI, 6],
  [PILL, 6],
  [JADE, 5],
  [BREAK_PILL, 6],
]
const OPENS_AFTER = 12

/** ranking, title of its leader, and the text about him */
const LEADERS = [
  [Type.Combat, 60310008, '力压群雄，战力冠绝当世'],
  [Type.Explore, 60310005, '行万里路，关山皆在身后'],
  [Type.TrialTower, 60310007, '登塔问道，群妖莫敢仰视'],
  [Type.FusangTree, 60310004, '攀扶桑而上，与金乌为邻'],
  [Type.Kunlun, 60310003, '独闯昆仑，禁地如履平川'],
  [Type.TierMatch, 60310002, '论剑天下，胜者名动四方'],
] as const

const shop = (id: number) => `${uiidOf('ShopWin')}#${id}`

/** Figures on the square; those on the right look to the left. */
const FIGURES = [
  ['榜单', 12000100, [-236, -40], uiidOf('RankPage')],
  ['天阙阁', 12013100, [236, -40], shop(9016)],
  ['宗门', 12000600, [-262, -190], uiidOf('GuildMainPage')],
  ['竞技阁', 12035200, [262, -190], shop(9017)],
  ['拍卖行', 12023200, [-170, -318], uiidOf('AuctionPage')],
  [modes.topDuel, 12025100, [170, -318], uiidOf('TopDuelPage')],
] as const

const RULES = [
  '<title>天阙城</title>',
  '1. 两服修士同聚一城，拖动屏幕即可行走。',
  '2. 城中所立皆为各榜之首，每日可各瞻仰一次，均有奖励。',
  '3. 众人在跨服频道所言，会浮现于其头顶。',
  '<title>盛会</title>',
  '日历列出本周盛会，点击「前往」即可参与。',
]
const FIRE = [
  '<title>篝火</title>',
  '每日19:30至20:00，篝火燃于广场。',
  `在城中停留，每隔${valueIn('City.Config.bonfire_award.0')}秒可得一份奖励，每日至多${valueIn('City.Config.bonfire_award_num')}份。`,
]

/** Refuses a bonfire award that is claimed too early. The scene asks again by itself, so this tip isn't shown. */
export const TOO_EARLY = 901190

export const cityTables = [
  fields('City', 'Config', {
    bonfire_time: [193000, 200000],
    bonfire_award: [30, ...WARMTH],
    bonfire_award_num: 40,
    bonfire_explain: FIRE.join('\\n'),
    worship_award: [1, [JADE, 20]],
    show_chat: [3, 6],
    week_text: '天阙城中，日日有盛会。',
  }),
  table('City', 'WeeklyCalendar', [
    {
      id: 1,
      name: modes.quiz,
      type: 1,
      time: [123000, 124000],
      day: WEEKDAYS,
      module: `${uiidOf('ChatWin')}#${ChatChannelEnum.cross}`,
      reward_show: [...QUIZ_AWARDS, hours(LING_QI, 1)],
    },
    {
      id: 2,
      name: '天阙篝火',
      type: 1,
      time: [193000, 200000],
      day: WEEKDAYS,
      module: uiidOf('HeavenSceneWin'),
      reward_show: WARMTH,
    },
    {
      id: 6,
      name: modes.peakDuel,
      type: 2,
      // from the first matches to the end of the final
      time: [120000, 210000],
      day: WEEKDAYS,
      module: uiidOf('PeakDuelPage'),
      reward_show: DUEL_AWARDS.map((code): ItemPair => [code, 1]),
    },
  ]),
  table(
    'City',
    'ShowModle',
    LEADERS.map(([rank_type, title_id, desc], at) => ({ id: at + 1, order: at + 1, rank_type, title_id, desc })),
  ),
  table(
    'City',
    'Module',
    FIGURES.map(([name, model_id, pos, module], at) => ({
      id: at + 1,
      name,
      model_id,
      pos,
      module: String(module),
      img_name: 'plate',
    })),
  ),
  table('Systemopen', 'SystemOpen', [
    opensAfter('HeavenSceneWin', OPENS_AFTER),
    opensAfter('HeavenActivityPage', OPENS_AFTER),
    opensAfter('HeavenCalendarWin', OPENS_AFTER),
  ]),
  ...tablesOf({
    Systemopen: {
      Icon: [
        { id: 1980, name: '天阙城', open: uiidOf('HeavenSceneWin'), icon_pos: 6, sort: 2, red_dot: 7030 },
        // today's activities in the corner of the home page
        { id: 1991, name: modes.quiz, open: `${uiidOf('ChatWin')}#${ChatChannelEnum.cross}`, icon_pos: 9, sort: 1 },
        { id: 1992, name: '天阙篝火', open: uiidOf('HeavenSceneWin'), icon_pos: 9, sort: 2 },
        { id: 1996, name: modes.peakDuel, open: uiidOf('PeakDuelPage'), icon_pos: 9, sort: 3 },
        { id: 1997, name: modes.topDuel, open: uiidOf('TopDuelPage'), icon_pos: 9, sort: 4 },
      ],
      SystemExplain: [{ id: 4504, name: '天阙城', dec: RULES.join('\\n') }],
    },
    RedDot: { RedDot: [{ id: HeavenCityVal.Red.worship }] },
    Tips: { Tips: [{ id: TOO_EARLY, tips_type: [], dec: '篝火正旺，稍候片刻' }] },
  }),
]
