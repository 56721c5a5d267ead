// Words of the mails that the game sends.
import { WASH_DEW } from '../../../src/app/items/things'
import { PAID_AGAIN } from '../../../src/guild/boss/rules'
import { nameOf } from '../../table'
import { awayRules } from '../explore/away'
import { modes } from '../names'

/**
 * Ids of the rows in MailConfig below, where every name here has one row. The rows don't stand in
 * the order of these numbers (bossAgain, 10, comes before due, 9), so a mail has to be found by
 * its id and not by its place in the list.
 */
export const MAILS = {
  welcome: 1,
  tidings: 2,
  notice: 3,
  contacts: 4,
  places: 5,
  guild: 6,
  prize: 7,
  boss: 8,
  due: 9,
  bossAgain: 10,
  relearnt: 11,
  huntsOver: 12,
} as const

/** the names of contests, for mails with their prizes */
export const CONTESTS = {
  divinity: modes.divinity,
  realms: '诸界争锋个人榜',
  realmsGuild: '诸界争锋宗门榜',
  arena: `${modes.arena}赛季`,
  ladder: `${modes.ladder}赛季`,
  tierMatch: `${modes.tierMatch}赛季`,
  peakDuel: modes.peakDuel,
  peakGuess: `${modes.peakDuel}竞猜`,
  topDuel: modes.topDuel,
  escort: '护宝个人榜',
  escortGuild: '护宝宗门榜',
  fishing: modes.fishing,
  luckyCode: '一元锦鲤',
  bosses: '镇魔榜',
  rush: '灯会夺魁榜',
  grab: '九霄夺宝榜',
  week: '本周论道榜',
  loops: '冲榜',
  freePk: '宗门自由切磋',
  freePkGuild: '宗门切磋榜',
  guildWar: modes.guildWar,
  ziroduv: `${modes.ziroduv}个人榜`,
  ziroduvGuild: `${modes.ziroduv}宗门榜`,
  god: modes.gods,
  godOfSeason: modes.seasonGod,
  godOfGuild: `${modes.seasonGod}宗门榜`,
  snowballs: '玉雪争锋',
} as const

/**
 * Each text opens with {99}; {0} and {1} are places for the values of a single mail. In prize and
 * due, {0} stands in the title as well as in the text, so one value has to read well in both. The
 * boss mails share their order: {0} for the boss, {1} for the player's place. In contacts and
 * huntsOver {0} comes last, so an empty value leaves a whole sentence. Texts in backticks take
 * their ${} values once, when the module loads, while {0} and {99} stay in them as plain
 * characters.
 */
export const mailTables = {
  // days; a player who is away for a week or two loses no mail
  Config: { mail_expire_time: 15 },
  MailConfig: [
    {
      id: MAILS.welcome,
      type: 1,
      name: '初入仙山',
      content: '{99}：\n云海之上，灵兽初醒。薄礼一份，愿助仙友早日得道。\n\n云海仙山 敬上',
    },
    {
      id: MAILS.tidings,
      type: 1,
      name: '修行须知',
      content: '{99}：\n异兽随等级而强，随星级而变。挂机收益装满便不再增，记得常来领取。',
    },
    {
      id: MAILS.notice,
      type: 2,
      name: '仙山告示',
      content: '{99}：\n仙山每日子时更新诸般任务，另有诸多好礼，莫忘前来领取。',
    },
    {
      id: MAILS.contacts,
      type: 2,
      name: '结伴同行',
      content: '{99}：\n独行不如众行，仙友可入群与众人共论修行之道。{0}',
    },
    {
      id: MAILS.places,
      type: 1,
      name: '战力榜日赏',
      content: '{99}：\n昨日战力榜上，仙友位列第{0}名，特奉薄礼。',
      rank_key: 0,
    },
    {
      id: MAILS.guild,
      type: 1,
      name: '宗门来信',
      content: '{99}：\n{0}\n\n{1} 敬上',
    },
    {
      id: MAILS.prize,
      type: 1,
      name: '{0}奖励',
      content: '{99}：\n{0}已见分晓，特奉仙友应得之赏。',
    },
    {
      id: MAILS.boss,
      type: 1,
      name: '首领已除',
      content: '{99}：\n宗门合力击败{0}，仙友伤害位列第{1}名，特奉谢礼。',
    },
    {
      id: MAILS.bossAgain,
      type: 1,
      name: '首领已除',
      content: `{99}：\n宗门合力击败{0}，仙友伤害位列第{1}名。${PAID_AGAIN}日内仙友已在别的宗门领过此首领之赏，故此番只报喜讯。`,
    },
    {
      id: MAILS.due,
      type: 1,
      name: '{0}',
      content: '{99}：\n{0}已为仙友妥善收好，随信奉上，请查收。',
    },
    {
      id: MAILS.relearnt,
      type: 1,
      name: '异火新解',
      content: `{99}：\n异火、专精、兽魂套装与族类光环所悟之理，今有新解：或克一职，或御一职，或令灼毒难侵，各有所长。所示战力亦依新法重算，或略有增减。\n随信奉上${nameOf(WASH_DEW)}，若旧火不合心意，不妨重洗。`,
    },
    {
      id: MAILS.huntsOver,
      type: 1,
      name: '离线狩猎圆满',
      content: `{99}：\n仙友已抵达第${awayRules.offline_explore_max}关，离线狩猎就此圆满，往后不再开启。离线历练与挂机收益一如往常。{0}`,
    },
  ],
}
