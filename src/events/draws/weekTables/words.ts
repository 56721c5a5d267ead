/**
 * Adds two texts and merges their keys into `Words`.
 */
export const words = {
  'draws.weekRank': '周榜',
  'draws.great': '至宝',
} as const

declare module '../../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
