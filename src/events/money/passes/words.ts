/**
 * Chinese texts for the passes by key, with the same keys added to the registry's `Words` type.
 */
export const words = {
  'yunying.kelinqui': '暂无可领取的奖励',
  'act.tianshu': '天数',
  'act.cjjl': '免费',
  'act.gjjl': '宝令',
  'welfare.goumaijijin': '购买基金，每日领取一份厚礼',
  'money.banner': '<color=#e4d195>绝世珍藏，所向披靡</color>',
  'money.see': '预览',
} as const

declare module '../../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
