/**
 * Adds this feature's texts, and their keys to `Words`.
 */
export const words = {
  'guild.active': '宗门活跃',
  'guild.watch': '观看',
} as const

declare module '../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
