/**
 * Holds the Chinese texts of the tree event, with {0} for the number of draws.
 */
export const words = {
  'act.cutTreeBtn': '砍{0}下',
  'hatch.zaifajici': '再来{0}次',
  'yunying.leftTime': '剩余 ',
  'fairyTree.shop': '商铺',
  'fairyTree.targets': '好礼',
} as const

declare module '../../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
