/**
 * Adds three texts and merges their keys into the registry's `Words`.
 */
export const words = {
  'yunying.xl2': '限量{0}',
  'yunying.sy': '余',
  'draws.untilBig': '距大奖',
} as const

declare module '../../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
