/**
 * Holds texts by key, with numbered places for values; the keys extend the registry's Words.
 */
export const words = {
  'common.chongzhitishi': '确定花费{0}张{1}吗？',
  'commerce.notYetOpen': '未开启',
  'commerce.chosenIsOrdered': '已付款的订单仍按下单时所选发放',
  'shop.packOpensAt': '{0}  ({1}开启)',
  'shop.dayOf': '第{0}天',
} as const

declare module '../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
