/**
 * Holds texts by key for the themed events and adds their keys to the `Words` interface. Numbers
 * in braces, such as `{0}`, mark the places of values.
 */
export const words = {
  'themed.star': '福星来临',
  'yunying.huodongkaiqi': '活动第{0}天开启',
  'act.day_num': '第{0}日',
  'yunying.djtkgm': '第{0}天开放购买',
  'yunying.qgmtglb': '请先购买同购礼包',
  'yunying.dayPack': '同购礼包',
  'yunying.together': '全服同购赠礼',
  'yunying.allBought': '全服已购',
  'yunying.groupRule': '购得礼包者，全服份数达成即可领取',
  'yunying.ownSide': '我方',
  'yunying.otherSide': '敌方',
  'yunying.snowballs': '雪球：',
  'yunying.snowOwned': '拥有雪球：',
  'yunying.campOf': '{0}阵营：',
  'yunying.camps': '阵营分布',
  'yunying.oddServers': '单数区服',
  'yunying.evenServers': '双数区服',
  'yunying.tapToClose': '点击收起',
  'yunying.snowAwards': '胜负奖励',
  'yunying.handIn': '上交雪球',
  'yunying.yueri': '{0}月{1}日',
  'yunying.snowballend': '今日胜负已定，请明日再来',
  'yunying.snowawardtip': '你属于{0}阵营，每日{1}结算，当日交过雪球即可获奖',
  'yunying.pass': '战令',
} as const

declare module '../../app/registry' {
  // The merge adds names only, each with the type `true`, and nothing at run time.
  interface Words extends Record<keyof typeof words, true> {}
}
