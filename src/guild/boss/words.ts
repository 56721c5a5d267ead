/**
 * Holds the texts of the guild boss by key, where {0} stands for a value filled in later. The
 * declaration below derives its keys from this object, so a text added here becomes a known word.
 */
export const words = {
  'guild.xhajnmnh': '确定消耗{0}灵玉，再次挑战首领吗？',
  'guild.bossChallenge': '挑战奖励',
  'guild.bossKill': '击杀奖励',
  'guild.bossAwards': '排名奖励',
  'guild.bossLineUp': '布阵',
  'guild.bossPrevious': '上一首领',
  'guild.bossFollowing': '下一首领',
  'guild.bossNow': '返回当前首领',
  'guild.bossAfter': '{0}名之后',
  'guild.bossTop': '伤害排名',
  'guild.bossYours': '我的奖励',
  'guild.bossNoRank': '挑战首领即可上榜',
  'guild.chuyao': '合力除妖',
  'guild.bossOnce': '换宗门后，{0}日内领过的排名与击杀奖励不再重发',
  'guildBoss.noAttempts': '挑战次数不足',
  'guild.bossPlace': '当前排名：{0}',
  'guild.bossFree': '免费挑战',
  'guild.bossLeft': '剩余次数：',
} as const

declare module '../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
