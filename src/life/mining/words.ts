/**
 * Maps text keys to the Chinese strings for mining, plus one for hatching. Where a string holds
 * `{0}`, that mark stands for a value put in later, as in `{0}米`.
 */
export const words = {
  'hatch.cost_not_enough': '数量不足',
  'mining.auto': '自动挖宝',
  'mining.exchange': '兑换',
  'mining.running': '自动挖宝中',
  'mining.targets': '遇到所选目标会优先挖取',
  'tips.wdliang': '此处还未探明，先挖开旁边的格子',
  'mine.digsByItself': '自动挖宝中，请先取消',
  'mine.notSaved': '保存设置失败',
  'mine.isLed': '正在引导中...',
  'mine.passed': '超越{0}，势要挖穿地表！',
  'mining.tapToStop': '点击停止',
  'mining.left': '剩余',
  'mining.days': '天',
  'mining.try': '试用',
  'mining.canTry': '可试用',
  'mining.toCard': '前往激活',
  'mining.cardHint': '购买挖矿月卡可激活',
  'mining.tryLeft': '试用剩余时间：',
  'mining.digs': '自动中...',
  'mining.askToTry': '每个玩家只能试用一次，确定试用吗？',
  'mining.metres': '{0}米',
  'mining.guide1': '破坏一个仙山格子吧！',
  'mining.guide2': '使用钻头和炸弹可以更快探索仙山',
  'mining.guide3': '我们来试一下吧！',
} as const

/**
 * Merges the keys above into the registry's `Words`, so a key added there is known here without a
 * second list.
 */
declare module '../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
