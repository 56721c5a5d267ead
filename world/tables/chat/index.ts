import { JADE, LING_QI } from '../../../src/app/items/things'
import { BAG_TYPE } from '../../../src/items/BagEnum'
import { ChatRankVal } from '../../../src/social/chat/ChatRankModel'
import { ChatChannelEnum } from '../../../src/social/chat/channels'
import { MOST_LETTERS } from '../../../src/social/chat/rules'
import { table, tablesOf } from '../../table'
import { opensAfter, uiidOf } from '../../views'
import { hours } from '../items/hours'
import { QUIZ_AWARDS, questions } from './questions'

/** unlocks a big emote */
export const CHARM = 20707201
const FIRST_EMOTE = 6050001
/** the number of emotes that all players have */
const FREE = 4
const EMOTES = ['开心', '点赞', '疑惑', '加油', '大哭', '生气', '害羞', '得意'] as const

const { world, cross, guild, system } = ChatChannelEnum
const quiz = opensAfter('ChatQuiz', 6)

/** rankings whose first three players can be liked, in the order of their types */
export const LIKED = { stages: 1, power: 2 } as const

/** cards whose buyers are announced to all players, with the tips for it and the tabs that sell them */
export const CARDS = [
  [210103, 901742, 11],
  [210104, 901743, 12],
] as const

/** announces a player who has come far */
export const FAR = 901741

const TIPS: { readonly [id: number]: string } = {
  900125: '还没有与任何人私聊，长按头像或查看玩家信息即可结识道友',
  900131: '传音需要调息，请{0}秒后再试',
  900140: '{0}后开启传音',
  900149: '此言不宜外传',
  901731: '福利答题第{0}题已经公布，速来作答！',
  901741: '恭喜<color=#b0470e>{0}</color>登临第{1}关，一览众山小！',
  901742: '恭喜<color=#b0470e>{0}</color>购得月卡，修行事半功倍！',
  901743: '恭喜<color=#b0470e>{0}</color>购得终身卡，仙缘长伴！',
}

export const chatTables = [
  table('Systemopen', 'SystemOpen', [
    opensAfter('ChatWin', 2),
    quiz,
    // the channel of the quiz opens earlier; this opens its announcement
    { ...quiz, id: `${uiidOf('ChatWin')}#${cross}` },
    opensAfter('ChatServerName', 6),
    { id: '1920', open_explore: 2 },
  ]),
  table(
    'Tips',
    'Tips',
    Object.entries(TIPS).map(([id, dec]) => ({ id: Number(id), tips_type: [1], dec })),
  ),
  table('Tips', 'ChatConfig', {
    word_limit: MOST_LETTERS,
    send_time: 5,
    impose_end_time: 233000,
    hint_text: '谨防受骗，切勿透露账号与钱财',
    initial_chat_1: ['传音使', '欢迎来到传音阁，与四海道友畅谈'],
    initial_chat_2: ['传音使', '长按头像可@道友，长按话语可复制引用'],
    channel_name: { [cross]: '跨服频道', [guild]: '宗门频道', [world]: '世界频道', [system]: '系统频道' },
    push_channel: { [LIKED.stages]: world, [LIKED.power]: cross },
    show_head: 60012012,
    title_dec_1: '山海历练前三名',
    title_dec_2: '战力榜前三名',
  }),
  table('Tips', 'Assistant', [
    {
      id: 1,
      keyword_dec: '你会什么',
      answer_dec: '贫道知晓充值、区服、开服时间与福利答题时间。写下关键字，便有提示可选。',
    },
    { id: 2, type: 1, keyword_dec: '我充值了多少', answer_dec: '道友累计充值{0}元，今日充值{1}元。' },
    { id: 3, type: 1, keyword_dec: '累计充值', answer_dec: '道友累计充值{0}元。' },
    { id: 4, type: 1, keyword_dec: '今日充值', answer_dec: '道友今日充值{0}元。' },
    { id: 5, type: 1, keyword_dec: '我在哪个区服', answer_dec: '道友身处{0}，最新的区服是{1}。' },
    { id: 6, type: 1, keyword_dec: '开服时间', answer_dec: '本服于{0}开启，今天是第{1}天。' },
    { id: 7, type: 1, keyword_dec: '互通的区服有哪些', answer_dec: '与本服互通的有：{0}。' },
    {
      id: 8,
      type: 1,
      keyword_dec: '福利答题时间',
      answer_dec: '每日12:30在跨服频道答题，写出答案即可得奖。',
    },
    { id: 9, type: 1, keyword_dec: '怎样提升战力', answer_dec: '升级异兽、打造装备、修炼境界，三管齐下。' },
    { id: 10, type: 1, keyword_dec: '怎样解锁表情', answer_dec: '持有传音符时，点选带锁的大表情即可解锁。' },
  ]),
  table(
    'Image',
    'Emoji',
    EMOTES.map((name, at) => ({
      id: FIRST_EMOTE + at,
      name,
      ...(at >= FREE && { condition: CHARM, dec: `消耗一枚传音符，解锁大表情「${name}」` }),
    })),
  ),
  ...tablesOf({
    Prop: {
      Prop: [
        {
          id: CHARM,
          name: '传音符',
          quality: 4,
          icon: CHARM,
          mark: BAG_TYPE.SURFACE,
          dec: '可解锁一个传音大表情，全部解锁后自动化为灵玉。福利答题累计答对可得。',
          // there are more of them than emotes
          return_prop: [JADE, 30],
        },
      ],
    },
    Charge: {
      ChargeConfig: CARDS.map(([id, broadcast_id, tab]) => {
        return { id, broadcast_id, system_id: `${uiidOf('PrivilegePage')}#${tab}` }
      }),
    },
    RedDot: { RedDot: [{ id: ChatRankVal.Red.like }] },
    City: {
      Config: {
        answer_time: ['12:30:00', '12:40:00'],
        answer_detail: [10, 60],
        answer_reward: QUIZ_AWARDS,
        answer_reward1: {
          3: [[JADE, 30], hours(LING_QI, 1)],
          6: [[JADE, 60], hours(LING_QI, 1)],
          10: [[CHARM, 1], hours(LING_QI, 1)],
        },
        answer_explain:
          '每日12:30至12:40，跨服频道连出十题，每题一分钟。<br/>在跨服频道写出答案即算作答，每题只计一次。<br/>累计答对足够题数，另有奖励。',
      },
      Answer: questions.map(([question], at) => ({ id: at + 1, question })),
    },
  }),
]
