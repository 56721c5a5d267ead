/**
 * Texts of the boards; {0} is the wins left, {1} the limit.
 */
export const words = {
  'yunying.xl': '限{0}/{1}',
  'draws.wishIn': '距心愿达成',
} as const

declare module '../../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
