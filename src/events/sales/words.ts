/**
 * Holds the texts of the sales events; numbered braces are filled from the argument list, starting
 * at 0.
 */
export const words = {
  'yunying.leichongman': '活动期间累充{0}元激活基金',
  'yunying.weijihuojijin': '累充未满，基金尚未激活',
  'yunying.fundHolds': '可得',
  'yunying.toCharge': '前往充值',
  'recharge.packOf': '第{0}份（共{1}份）',
  'recharge.laterPack': '第{0}份，另可自选{1}件',
  'yunying.chooseFreely': '点选空格，自选心仪之物',
} as const

declare module '../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
