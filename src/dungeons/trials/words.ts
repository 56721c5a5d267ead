/**
 * Gives the trials' texts by key; `{0}` and `{1}` mark where values are put in, so a changed text
 * must keep them.
 */
export const words = {
  'explore.tongguanjiangli': '通关奖励',
  'nineBattle.buxing': '补星',
  'nineBattle.buxingtxt': '以下据点尚有星数可争',
  'nineBattle.cishu': '今日扫荡 ',
  'nineBattle.first': '首通奖励',
  'nineBattle.gkashu': '第{0}重 · 据点{1}',
  'nineBattle.guakalime': '通关据点{0}且集齐{1}星，即可踏入下一重',
  'nineBattle.judian': '据点 {0}-{1}',
  'nineBattle.needed': '集齐{0}星',
  'nineBattle.next': '下一重',
  'nineBattle.noMissing': '已通关的据点皆是三星，继续前行吧',
  'nineBattle.noSweep': '先攻下一处据点，方可扫荡',
  'nineBattle.nobattlenum': '今日可攻新据点 {0}/{1}',
  'nineBattle.rank': '星榜',
  'nineBattle.saobangtxt': '三星据点越多，扫荡所得越丰',
  'nineBattle.saodan': '扫荡',
  'nineBattle.saodangaward': '扫荡可得',
  'nineBattle.shop': '商店',
  'nineBattle.taskif': '达成条件',
  'nineBattle.tongguankaiqi': '通过第{0}重后开启',
  'nineBattle.tuijpower': '推荐战力 ',
  'nineBattle.xingjiang': '星级奖励',
  'nineBattle.xingjinum': '{0}/{1}星',
} as const

/**
 * Takes the keys straight from `words`, so a new text is known to the registry's `Words` type
 * without a second entry.
 */
declare module '../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
