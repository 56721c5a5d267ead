/**
 * Gives texts by key, and adds the keys to the registry's Words.
 */
export const words = {
  'money.open': '开启（{0}）',
  'money.noDraws': '购买礼包可得开启次数',
  'money.freeGift': '免费礼',
  'money.toEvent': '前往',
} as const

declare module '../../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
