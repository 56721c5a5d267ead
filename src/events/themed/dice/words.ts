/**
 * Holds the Chinese texts of a dice event with card turning, by key. The numbers in braces are
 * places for values, so 'yunying.cendajiang2' takes four of them, in order.
 */
export const words = {
  'act.fanpaici': '翻牌券：{0}',
  'act.weishe': '请先设定大奖',
  'act.fanpaicibuzu': '翻牌券不足',
  'act.smshijian': '奇遇',
  'act.kegoos': '停在此处，限时商店即刻开张',
  'yunying.fanpaitip': '已有更高一层的大奖可选，仍要为当前大奖翻牌吗？',
  'yunying.cendajiang2': '第{0}层大奖（赢得{1}次大奖后开启，{2}/{3}）',
  'dice.moving': '移动中...',
  'dice.event': '途中奇遇',
  'dice.high': '如意骰',
  'dice.highHint': '选定点数，如意骰必如所愿',
  'dice.shop': '限时商店',
  'dice.noGoods': '货物正在路上，稍后再来',
  'dice.targets': '行棋豪礼',
  'dice.cards': '翻牌寻宝',
  'dice.big': '本轮大奖',
  'dice.cardsHint': '先设定大奖，再以翻牌券翻牌',
  'dice.turnAll': '全部翻开',
  'dice.choose': '设定大奖',
  'yunying.diceLeft': '剩余：',
  'yunying.diceUnit': '个',
  'yunying.diceSteps': '前进{0}次',
} as const

/**
 * Derives the entries of Words from the table, so a new text needs no second entry here.
 */
declare module '../../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
