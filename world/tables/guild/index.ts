/*
 * Builds the rows for the basics of guilds, from the costs of founding one to its levels, emblems,
 * log texts and badges, and joins them with the rows for skills and daily tasks into one list.
 * Texts are keyed by the codes that the program uses, while levels, emblems and names get their
 * ids from their places in the lists here. The tables of bosses, escorts, open fights and wars are
 * only passed on: they aren't part of `guildTables`, so whoever gathers the tables must take them
 * separately.
 */
import { JADE } from '../../../src/app/items/things'
import { GuildLog, GuildVal } from '../../../src/guild/GuildVal'
import { ACTIVITIES } from '../../../src/guild/home/activities'
import { tablesOf } from '../../table'
import { uiidOf } from '../../views'
import { guildSkillTables } from './skills'
import { guildTaskTables } from './tasks'

export { bossTables } from './bosses'
export { escortTables } from './escort'
export { freepkTables } from './freepk'
export { warTables } from './war'

/**
 * Each number is the id of a row in Tips, a table to which the other guild modules add rows too:
 * 900533, between these, belongs to the war of guilds. A new code must be free in all of them.
 */
export const GuildTip = {
  unchanged: 900127,
  coolDown: 900501,
  nameTaken: 900502,
  full: 900503,
  tooWeak: 900504,
  noRight: 900505,
  viceLeadersFull: 900506,
  hasGuild: 900507,
  gone: 900508,
  noMoreMails: 900509,
  recruited: 900510,
  unfit: 900511,
  dismissed: 900512,
  dissolved: 900513,
  accepted: 900514,
  vipToEdit: 900538,
  answered: 900539,
} as const

/**
 * The index type accepts any number, so the compiler doesn't notice a code without a text; it
 * would merely get no row. Texts with {0} need a value from whoever shows them.
 */
const TIPS: { readonly [id: number]: string } = {
  [GuildTip.unchanged]: '没有任何修改',
  [GuildTip.coolDown]: '刚离开宗门，{0}后才可加入新的宗门',
  [GuildTip.nameTaken]: '此宗门名称已有人使用',
  [GuildTip.full]: '宗门人数已满',
  [GuildTip.tooWeak]: '战力未达到宗门要求',
  [GuildTip.noRight]: '你的职位无权如此行事',
  [GuildTip.viceLeadersFull]: '副宗主人数已满',
  [GuildTip.hasGuild]: '对方已加入其他宗门',
  [GuildTip.gone]: '宗门已不复存在',
  [GuildTip.noMoreMails]: '今日宗门邮件次数已用完',
  [GuildTip.recruited]: '招募冷却中，请稍后再试',
  [GuildTip.unfit]: '宗门名称或公告不合要求',
  [GuildTip.dismissed]: '你已被{0}请出宗门',
  [GuildTip.dissolved]: '{0}已由宗主解散',
  [GuildTip.accepted]: '{0}已应允你的申请，欢迎入宗',
  [GuildTip.answered]: '已有人处理此申请',
  [GuildTip.vipToEdit]: 'VIP{0}方可自行编辑',
}

/**
 * The order of the values matters to whoever writes an entry: for a dismissal {0} is the member
 * who goes and {1} the one who sent him away. Swapped, the entry would say the opposite.
 */
const LOG: { readonly [line: number]: string } = {
  [GuildLog.founded]: '{0}创立宗门',
  [GuildLog.joined]: '{0}加入宗门',
  [GuildLog.left]: '{0}离开宗门',
  [GuildLog.dismissed]: '{0}被{1}请出宗门',
  [GuildLog.post]: '{0}被任命为{1}',
  [GuildLog.leader]: '{0}将宗主之位传于{1}',
  [GuildLog.level]: '宗门升至{0}级',
  [GuildLog.signed]: '{0}签到，为宗门增添{1}点经验',
}

/** experience in all, and how many people there is room for */
const LEVELS = [
  [0, 20],
  [200, 25],
  [800, 30],
  [2000, 35],
  [4500, 40],
  [9000, 50],
  [16_000, 60],
  [27_000, 70],
  [42_000, 85],
  [65_000, 100],
] as const

const [FLAG, SIGN] = [1, 2]
/**
 * Emblems of each type: ids are 101 to 108 and 201 to 208. With more than 100, the first type
 * would run into the ids of the second.
 */
const COUNT = 8

const NAMES = [
  '凌霄殿',
  '紫薇宫',
  '万剑宗',
  '御兽门',
  '逍遥谷',
  '天机阁',
  '落霞派',
  '玄冰宫',
  '赤焰堂',
  '太虚观',
  '镜花楼',
  '云隐宗',
  '揽月轩',
  '踏雪盟',
  '百草堂',
  '飞鸿会',
  '归元宗',
  '扶摇门',
  '九霄盟',
  '清风寨',
]

const { Red } = GuildVal

/**
 * `Object.entries` turns the codes into strings, hence `Number` for the ids. An activity yields a
 * badge only if it has both a badge id and a page, because the page's id is what the badge waits
 * for.
 */
export const guildTables = [
  ...guildSkillTables,
  ...guildTaskTables,
  ...tablesOf({
    Guild: {
      Config: {
        vice_num: 2,
        out_time: 12,
        announce_text_limit: 50,
        restrict_vip: 1,
        power_require: [5000, 20_000, 50_000, 100_000, 300_000, 1_000_000],
        announcement: '同门同心，共赴仙途。',
        creat_item_cost: [[JADE, 300]],
        rename_cost: [[JADE, 100]],
        recruit: '本宗广纳贤才，诚邀各路仙友同修大道！',
        recruit_text_limit: 40,
        recruit_limit: 1,
        mail_max_daily: 3,
      },
      Level: LEVELS.map(([exp, num], at) => ({ id: at + 1, exp, num })),
      Flag: [FLAG, SIGN].flatMap((type) =>
        Array.from({ length: COUNT }, (_, at) => ({ id: 100 * type + at + 1, type })),
      ),
      AllianceName: NAMES.map((name, at) => ({ id: at + 1, name })),
      LogString: Object.entries(LOG).map(([id, dec]) => ({ id: Number(id), dec })),
    },
    Tips: { Tips: Object.entries(TIPS).map(([id, dec]) => ({ id: Number(id), tips_type: [1], dec })) },
    RedDot: {
      RedDot: [
        ...[Red.hall, Red.apply].map((id) => ({ id, parent: [7006] })),
        { id: Red.sign, parent: [Red.hall] },
        ...[Red.applicants, Red.recruit].map((id) => ({ id, parent: [Red.apply] })),
        // badges of guild activities stay dark until the activity is open to the player
        ...ACTIVITIES.flatMap(({ red: id, view }) => (id && view ? { id, system_id: uiidOf(view) } : [])),
      ],
    },
    Systemopen: {
      SystemCurrency: (['GuildMainPage', 'GuildEnterPage'] as const).map((view) => ({
        id: uiidOf(view),
        currency: [JADE],
      })),
    },
  }),
]
