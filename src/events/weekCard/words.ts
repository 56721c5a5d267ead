export const words = {
  'yunying.zhoukashengji': '周卡升级成功',
  'yunying.zhoukagxuqi': '周卡续期成功',
  'yunying.money_more': '{0}元续期',
  'yunying.money_up': '{0}元升级',
  'weekCard.title': '仙缘周卡',
  'weekCard.daily': '每日可领',
  'weekCard.upgrade': '{0}元升级后，每日加赠',
} as const

declare module '../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
