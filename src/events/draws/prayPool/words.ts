/**
 * Holds the Chinese texts of the pool, where {0} takes the number of draws, and adds their keys to
 * Words.
 */
export const words = {
  'yunying.choujiangtishi': '池中好礼，取之不复；得大奖后可重置灵池',
  'yunying.bichudajiang': '必出大奖',
  'yunying.qiyuan': '祈愿{0}次',
  'yunying.quanbuqiayuan': '全部祈愿',
  'yunying.chongzhijiangchitishi': '大奖已出。重置灵池后，所有奖品重新入池，祈愿花费从头计算。确定重置？',
  'draws.refill': '重置灵池',
} as const

declare module '../../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
