/**
 * Holds display texts by key, and declares these keys as known words to the registry.
 */
export const words = {
  'role.yiguoqi': '已过期',
  'chat.kf': '{0}服',
  'equip.levelFull': '已至巅峰',
} as const

declare module '../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
