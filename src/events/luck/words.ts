export const words = {
  'luck.lordCame': '已降世 {0} 次',
  'luck.chooseLord': '选择心愿',
  'luck.toLord': '前往祈降',
  'luck.noLadder': '请先选定心愿大奖',
} as const

declare module '../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
