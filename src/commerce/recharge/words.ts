/**
 * Holds the recharge texts by key and registers the keys; {0} takes a count.
 */
export const words = {
  'common.xysd': '灵玉',
  'common.djqsd': '代金券',
  'common.zengsong': '可得{0}',
  'shop.yuan': '元',
  'shop.voucherHint': '代金券可代替现金，购买各处礼包',
} as const

declare module '../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
