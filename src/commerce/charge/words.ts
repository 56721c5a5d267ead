export const words = {
  'act.noLimit': '不限购',
  'shop.before': '原价',
  'shop.payMore': '再充',
  'shop.riseTo': '可升至',
  'shop.tq': '特权',
  'welfare.svipbuy': 'SVIP{0}方可购买',
  'yunying.jj': '{0}元',
} as const

declare module '../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
