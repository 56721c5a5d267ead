/**
 * Holds the texts of the war's windows and adds their keys to the app's `Words`, so that a
 * misspelt key fails to compile. `{0}` is filled from the list given with the key: season 13 turns
 * `S{0}赛季` into `S13赛季`.
 */
export const words = {
  'ziroduvmeet.title': '天道大会',
  'ziroduvmeet.season': 'S{0}赛季',
  'ziroduvmeet.seasonRank': 'S{0}赛季排行',
  'ziroduvmeet.seasonRivals': 'S{0}赛季对手',
  'ziroduvmeet.seasonOver': 'S{0}赛季已经结束',
  'ziroduvmeet.notSigned': '宗门未报名参加该赛季',
  'ziroduvmeet.guildRank': '宗门排行',
  'ziroduvmeet.opensLater': '未开启',
  'ziroduvmeet.opensOn': '天道大会将于{0}开展',
  'ziroduvmeet.over': '赛季结束',

  'ziroduvmeet.signUp': '报名',
  'ziroduvmeet.signed': '已报名',
  'ziroduvmeet.guildSigned': '你所在的宗门已经报名',
  'ziroduvmeet.alreadySigned': '已经报名',
  'ziroduvmeet.signUpOver': '报名已结束',
  'ziroduvmeet.enter': '进入战场',
  'ziroduvmeet.autoSign': '自动报名',
  'ziroduvmeet.autoLater': '报名开始后自动报名',
  'ziroduvmeet.members': '宗门人数达到',
  'ziroduvmeet.signIns': '宗门周累计签到次数',
  'ziroduvmeet.guildMight': '宗门总战力',
  'ziroduvmeet.needs': '报名条件',
  'ziroduvmeet.untilBattle': '距离开战倒计时还有：',
  'ziroduvmeet.untilSigned': '距离报名结束还有：',
  'ziroduvmeet.untilStart': '距离赛季战斗开始：',
  'ziroduvmeet.untilMelee': '距离安全模式结束还有：',
  'ziroduvmeet.untilEnd': '距离赛季结束还有：',
  'ziroduvmeet.untilSignUp': '距离报名开始还有：',
  'ziroduvmeet.notice': '战事提醒',
  'ziroduvmeet.noGuilds': '尚无宗门上榜',

  'ziroduvmeet.leader': '宗主:{0}',
  'ziroduvmeet.noName': '无名',
  'ziroduvmeet.guildPower': '总战力:{0}',

  'ziroduvmeet.calls': '天道大会开启',
  'ziroduvmeet.callSignUp': '距离报名结束剩余：',
  'ziroduvmeet.callStart': '距离玩法开始剩余：',
  'ziroduvmeet.callEnd': '距离玩法结束剩余：',
  'ziroduvmeet.goSignUp': '前往报名',
  'ziroduvmeet.goFight': '前往比赛',
  'ziroduvmeet.mayWin': '可得奖励',
  'ziroduvmeet.signUpDone': '报名成功',
  'ziroduvmeet.signUpHint': '静候开战，届时可进入战场',
  'ziroduvmeet.settled': '赛季落幕',
  'ziroduvmeet.clanPlace': '宗族排行: {0}',
  'ziroduvmeet.ownPlace': '个人排行: {0}',
} as const

/**
 * Only the keys matter to `Words`, so each gets the type `true`. As they are derived from the
 * object, a new text needs no second entry.
 */
type OwnWords = { [key in keyof typeof words]: true }

/**
 * Merges with the interface that the registry declares. The path is relative to this file and must
 * change if the file moves.
 */
declare module '../../../app/registry' {
  interface Words extends OwnWords {}
}
