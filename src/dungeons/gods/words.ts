/**
 * Maps text keys to the Chinese texts of a challenge that rewards damage; `{0}` and `{1}` mark the
 * places where values are filled in.
 */
export const words = {
  'common.houxiaoshi': '后离去',
  'copy.dwzw': '未破纪录，暂无宝箱',
  'copy.godAwardTips': '单次伤害首次超过目标，即得其宝箱',
  'copy.godAwards': '伤害奖励',
  'copy.godDamage': '本次伤害',
  'copy.godNext': '下期',
  'copy.godOrder': '镇魔令',
  'copy.godRanks': '排名奖励',
  'copy.godRecord': '新的纪录',
  'copy.godRecordOnly': '只有伤害超过今日最高的{0}，才有所得',
  'copy.godTips': '一击之威，尽在伤害：每破一重目标，便得一箱宝物',
  'copy.mianfeitiaozhancishu': '免费次数：',
  'copy.mingriyugao': '明日预告',
  'copy.paimingyulanmiaoshu': '当前排名：{0}，奖励于每日{1}发放',
  'copy.paimingyulanmiaoshu1': '当前排名：{0}，奖励于每日{1}发放',
  'copy.xiaquyugao': '下期预告',
  'guild.zongmentiaozhantishi': '加入宗门后，方可挑战异界神魔',
} as const

/**
 * Merging the keys into `Words` makes them known to the type checker.
 */
declare module '../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
