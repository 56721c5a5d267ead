export const words = {
  'hatch.cost_not_enough': '数量不足',
  'mining.auto': '自动挖宝',
  'mining.exchange': '兑换',
  'mining.running': '自动挖宝中',
  'mining.targets': '遇到所选目标会优先挖取',
  'tips.wdliang': '此处迷雾未散，先挖开旁边的格子',
  'mine.digsByItself': '自动挖宝中，请先取消',
  'mine.notSaved': '保存设置失败',
  'mine.isLed': '正在引导中...',
  'mine.passed': '超越{0}，势要挖穿地表！',
} as const

declare module '../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
