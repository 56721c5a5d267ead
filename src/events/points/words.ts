/**
 * Texts of the points layout; their keys are merged into Words below.
 */
export const words = {
  'events.mayWin': '至高可得',
  'events.points': '当前积分',
} as const

declare module '../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
