/**
 * Wording for the bond draws; {0} stands for their number.
 */
export const words = {
  'act.jieyuan': '结缘{0}次',
} as const

declare module '../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
