/**
 * Holds the Chinese texts by key; the declaration below makes those keys valid `Words`.
 */
export const words = {
  'act.meiridenglu': '每日登录',
  'act.nvwacifu': '女娲赐福',
  'act.pangucifu': '盘古赐福',
  'orders.nvwaPass': '补天金卷',
  'orders.panguPass': '创世金卷',
} as const

declare module '../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
