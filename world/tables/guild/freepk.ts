// Open fights between guilds: their rules, awards and goods.

import type { ChargeConfigRow, ItemPair } from '../../../src/app/cfg/rows'
import { ShopEnum } from '../../../src/app/items/ShopEnum'
import { FRUIT, JADE, LING_QI, PILL, SAND } from '../../../src/app/items/things'
import { GuildFreepkVal } from '../../../src/guild/freepk/GuildFreepkVal'
import type { MeleeQuest } from '../../../src/guild/freepk/tables'
import { Period } from '../../handlers/counts'
import { tablesOf } from '../../table'
import { opensAfter, uiidOf } from '../../views'
import { goodsFor, VALOUR } from '../commerce/shops'
import { hours } from '../items/hours'

/** items for finding a guild, and for challenging a player */
const [COMPASS, DRUM] = [20110071, 20110072] as const
/**
 * As text, for the `system` column of the two items below.
 */
const PAGE = String(uiidOf('GuildFreePkMain'))
const { Quest, Red } = GuildFreepkVal

/**
 * The numbers become row ids in Tips. The texts for the end of a match hold 900590 and 900596 to
 * 900599 in the same table, so a new tip must avoid those as well.
 */
export const MeleeTip = { closed: 900591, busy: 900592, notOffered: 900593, noBoost: 900594, noGuild: 900595 } as const
const TIPS = {
  [MeleeTip.closed]: '自由切磋每日零时三十分至二十三时三十分开放',
  [MeleeTip.busy]: '已匹配宗门，先分出胜负',
  [MeleeTip.notOffered]: '此人不在应战之列',
  [MeleeTip.noBoost]: '请先擂鼓激励',
  [MeleeTip.noGuild]: '本宗未参与今日切磋',
}
/** the texts for the end of a match, by the number of beaten players */
const ENDINGS = [
  // also for a match that has ended before its first fight
  [900590, '与{0} {1}的切磋已告终，未胜一人', [0, 0]],
  [900596, '与{0} {1}交手，仅胜{2}人，重整旗鼓再来', [1, 2]],
  [900597, '与{0} {1}一番苦战，胜{2}人', [3, 6]],
  [900598, '连挫{0} {1}{2}人，威名远扬', [7, 999]],
  [900599, '全歼{0} {1}，无一人可挡！', [1000]],
] as const

/**
 * Makes one row for each goal, with the target filled into the first {0} of the text. Ids come
 * from the type, the parity of the task and the place in the list: three goals of type 1 get 11,
 * 12, 13 if the task is odd and 16, 17, 18 if it is even. So two tasks of one type must differ in
 * parity, and neither may have more than five goals, or ids would collide.
 */
const quest = (
  type: 1 | 2,
  task: number,
  dec: string,
  goals: readonly (readonly [target: number, award: ItemPair])[],
  link = uiidOf('GuildFreePkMain'),
) =>
  goals.map(([target, award], at) => ({
    type,
    task,
    target,
    award: [award],
    link: String(link),
    dec: dec.replace('{0}', String(target)),
    id: 10 * type + (task % 2 ? at + 1 : at + 6),
  })) satisfies MeleeQuest[]

/**
 * A goal put in the middle of a list moves the ids of those behind it; one added at the end leaves
 * the others as they are. The order of the four calls has no influence on ids.
 */
const quests = [
  ...quest(1, Quest.matches, '与{0}个宗门交手', [
    [1, hours(LING_QI, 1)],
    [3, [JADE, 20]],
    [5, [COMPASS, 1]],
  ]),
  ...quest(1, Quest.beaten, '击败{0}名他宗弟子', [
    [3, hours(PILL, 1)],
    [10, [JADE, 30]],
    [25, [DRUM, 2]],
  ]),
  ...quest(2, Quest.guilds, '全歼{0}个宗门', [
    [1, hours(FRUIT, 1)],
    [2, hours(SAND, 1)],
    [3, [VALOUR, 20]],
  ]),
  ...quest(2, Quest.score, '累计获得{0}积分', [
    [100, hours(LING_QI, 1)],
    [300, [VALOUR, 10]],
    [800, [JADE, 80]],
  ]),
]

const daily = { recharge_limit_type: Period.day }
/**
 * The place in this list gives a pack its id, and both LimitedMall and ChargeConfig count it in
 * the same way, so new packs belong at the end. `tag` goes only to LimitedMall, all else only to
 * ChargeConfig. A pack costs either `currency`, with type 1, or `money`.
 */
const PACKS: readonly (Omit<ChargeConfigRow, 'id'> & { readonly tag?: number })[] = [
  {
    name: '切磋日礼',
    buy_time: 1,
    ...daily,
    props: [[COMPASS, 1], hours(LING_QI, 1)],
  },
  {
    name: '擂鼓邀战',
    type: 1,
    currency: [JADE, 60],
    buy_time: 5,
    ...daily,
    tag: 1,
    props: [[DRUM, 3], hours(PILL, 1)],
  },
  { name: '寻敌之资', type: 1, currency: [JADE, 50], buy_time: 5, ...daily, props: [[COMPASS, 3]] },
  {
    name: '决战厚礼',
    money: 6,
    buy_time: 2,
    ...daily,
    tag: 2,
    props: [
      [COMPASS, 6],
      [DRUM, 6],
      [JADE, 60],
    ],
  },
  {
    name: '宗师之礼',
    money: 30,
    buy_time: 1,
    ...daily,
    props: [[COMPASS, 12], [DRUM, 12], hours(FRUIT, 20), [JADE, 300]],
  },
]
const FIRST_PACK = 212_601
/**
 * The end is exclusive and moves with the list: five packs take 212601 to 212605. Ids of other
 * charges must stay out of this range, also when packs are added.
 */
export const isMeleePack = (charge: number): boolean => charge >= FIRST_PACK && charge < FIRST_PACK + PACKS.length

/** the last place of each band, and the worth of its award: for players, and for all members of a guild */
const BANDS = [
  [1, 100],
  [2, 80],
  [3, 66],
  [10, 50],
  [20, 36],
  [50, 22],
  [99_999, 10],
] as const
/**
 * Id 1 ranks players and id 2 guilds, whose award is about half as large because each member gets
 * it. Fractions are rounded up: the third place, worth 66, brings a player 33 VALOUR and 66 JADE,
 * and a guild's member 17 and 33. A band begins behind the last place of the one before it, so the
 * bands must ascend.
 */
const ranking = [1, 2].flatMap((id) =>
  BANDS.map(([rank, worth], at) => ({
    id,
    cid: at + 1,
    rank,
    rank_award: [
      [VALOUR, Math.ceil(worth / (2 * id))],
      [JADE, Math.ceil(worth / id)],
      hours(PILL, Math.ceil(worth / 100)),
    ] as ItemPair[],
  })),
)

/**
 * The numbers here repeat those of the configuration by hand: three wins and three tenths of HP
 * are `win_recover`. Whoever changes one must change the other.
 */
const RULES = [
  '<title>自由切磋</title>',
  '1. 每日零时三十分开战，二十三时三十分收兵。',
  '2. 匹配一个宗门，逐一击败其弟子；败一场或全歼对方，此战即止。',
  '3. 战后异兽不回血，每战消耗活力；活力越低，全队属性越低。',
  '4. 每连胜三场，未倒下者恢复三成气血。',
  '<title>积分</title>',
  '胜者得分；被击败的宗门，全员扣除积分。',
  '每日收兵后按个人榜与宗门榜发放奖励。',
]

/**
 * The endings are used twice: their texts go to Tips and their ranges of beaten players to
 * `broadcast_2`, under the same id, as 900597 with [3, 6]. The ranges must leave no gap between
 * them. `RULES` is joined with a backslash and an n as two characters, not with a real line break.
 * Both ranking tables share one array, so a change to the awards reaches both.
 */
export const freepkTables = [
  ...tablesOf({
    Melee: {
      Config: {
        vigor_limit: 100,
        vigor_attenuation: [10, 0.1],
        challenge: [5, 7200],
        prop_1: COMPASS,
        prop_2: DRUM,
        challenge_expend: { 1: [0, 2], 2: [3, 5], 3: [6, 9], 5: [10, 9999] },
        initiate_boost: {
          0.1: [[JADE, 0], '一鼓作气'],
          0.3: [[JADE, 40], '声震山河'],
          0.5: [[JADE, 100], '气吞万里'],
        },
        text: [
          '将依次挑战积分最高的对手，不播放战斗过程。',
          '败一场、全歼对方或联络中断时即止。',
          '途中无法布阵，也无法另选对手。',
        ],
        text_1: '活力消耗，全队气血、攻击、防御降低{0}%',
        win_recover: [3, 0.3],
        broadcast_2: Object.fromEntries(ENDINGS.map(([id, , range]) => [id, range])),
      },
      MeleeField: [0, 10, 20, 30, 40, 50].map((points_boost, at) => ({ id: at + 1, points_boost })),
      Quest: quests,
      LimitedMall: PACKS.map(({ tag }, at) => ({ id: FIRST_PACK + at, order: at + 1, ...(tag && { tag }) })),
      Ranking: ranking,
      Ranking_Fly1: ranking,
    },
    Charge: { ChargeConfig: PACKS.map(({ tag: _, ...row }, at) => ({ ...row, id: FIRST_PACK + at })) },
    Prop: {
      Prop: [
        { id: COMPASS, name: '寻敌罗盘', quality: 3, dec: '指针所向，必有可战之宗。', mark: 1002, system: PAGE },
        { id: DRUM, name: '邀战鼓', quality: 4, dec: '鼓声一响，点名邀战，或还以颜色。', mark: 1002, system: PAGE },
      ],
    },
    Tips: {
      Tips: [...Object.entries(TIPS), ...ENDINGS].map(([id, dec]) => ({ id: Number(id), tips_type: [1], dec })),
    },
    RedDot: {
      RedDot: [
        { id: Red.MainId, parent: [7006] },
        ...[Red.CanSearch, Red.ToAct, Red.TaskCanGet, Red.CanGetGift].map((id) => ({ id, parent: [Red.MainId] })),
      ],
    },
    Systemopen: {
      SystemOpen: [opensAfter('GuildFreePkMain', 10)],
      SystemExplain: [{ id: uiidOf('GuildFreePkMain'), name: '规则', dec: RULES.join('\\n') }],
    },
  }),
  goodsFor(
    ShopEnum.ID.Common,
    [
      [COMPASS, 1, [JADE, 20], { limit: 20, reset_type: Period.day }],
      [DRUM, 1, [JADE, 25], { limit: 20, reset_type: Period.day }],
    ],
    61,
  ),
]
