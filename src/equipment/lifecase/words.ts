/** texts of the inner cores; "{0}" stands for a parameter */
export const words = {
  'equip.mingge': '内丹',
  'explore.pass_neidan': '通关第{0}关后开启内丹',
  'common.quality': '品质',
  'equip.coreHint': '凝丹后获得属性',
  'equip.coreUnlock': '凝丹',
  'equip.coreUp': '升级',
  'equip.coreTitle': '内丹升级',
  'equip.coreTop': '内丹已至圆满',
  'equip.coreLevel': '{0}·{1}级',
  'equip.coreRolls': '每升一级，属性重新生成，凝成{0}后不再变动',
  'equip.coreKeeps': '属性已固定，升级只增不变',
  'equip.coreRemind': '可升级时提醒',
  'equip.coreAsk': '确定升级内丹吗？',
} as const

declare module '../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
