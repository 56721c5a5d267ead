/**
 * Holds the texts of these events by key, with places such as {0} and {1} for values given at the
 * time of display. The declaration below adds the same keys to the registry's `Words`, so the type
 * follows this list.
 */
export const words = {
  'luck.lordCame': '已降世 {0} 次',
  'luck.chooseLord': '选择心愿',
  'luck.toLord': '前往祈降',
  'luck.noLadder': '请先选定心愿大奖',
  'yunying.oneYuanNum': '已有 {0} 人参与，本轮将产生 {1} 位锦鲤',
  'yunying.oneYuanTime': '第 {0} 轮　{1}',
  'yunying.oneYuanEndTime': '今日已结束',
  'yunying.oneYuanEnd': '本轮已截止，请待下一轮开启',
  'yunying.oneYuanLun': '{0}　第 {1} 轮',
  'luck.codePrize': '本轮锦鲤大奖',
  'luck.codeHint': '购买任一锦囊，即得一枚幸运码',
  'luck.codeRecords': '开奖记录',
  'luck.codeWaits': '静候开奖',
  'luck.ownCodes': '我的幸运码',
  'luck.noCodes': '本轮未持有幸运码',
  'luck.noWinners': '本轮尚无锦鲤',
  'yunying.percent45': '最高返还 {0}%',
  'luck.rank': '夺魁榜',
  'luck.fightBosses': '出战镇魔',
} as const

declare module '../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
