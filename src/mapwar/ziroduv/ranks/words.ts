/**
 * Holds the Chinese texts of the ranking and report windows by key. The declaration at the end
 * adds these keys to the app's Words, so a new entry needs no second declaration; {0} marks the
 * place of the first value passed to localized.
 */
export const words = {
  'ziroduvmeet.ranking': '赛季排行',
  'ziroduvmeet.zongmenA': '宗门',
  'ziroduvmeet.gerenA': '个人',
  'ziroduvmeet.guildScore': '宗门积分',
  'ziroduvmeet.roleScore': '个人积分',
  'ziroduvmeet.player': '玩家',
  'ziroduvmeet.place': '名次',
  'ziroduvmeet.noRanks': '尚无人上榜',
  'ziroduvmeet.guildReports': '宗门战报',
  'ziroduvmeet.jishacishu': '击杀次数：{0}',
  'ziroduvmeet.gongchengcishu': '攻城次数：{0}',
  'ziroduvmeet.detail': '详情',
  'ziroduvmeet.noMembers': '宗门尚无人参战',
  'ziroduvmeet.memberFights': '战报详情',
  'ziroduvmeet.noFights': '此人尚无战报',
  'ziroduvmeet.watch': '观战',
} as const

type OwnWords = { [key in keyof typeof words]: true }

declare module '../../../app/registry' {
  interface Words extends OwnWords {}
}
