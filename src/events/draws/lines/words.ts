/**
 * Holds the Chinese texts of the line draw and adds their keys to Words.
 */
export const words = {
  'draws.wishLine': '请选择连线大奖',
  'draws.wishLineHint': '连线全部点亮之时，必得所选',
  'draws.lines': '已连{0}线',
  'draws.nextBoard': '浴火重生',
} as const

declare module '../../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
