export const words = {
  'home.explore': '冒险',
  'home.farm': '仙府',
  'home.partner': '异兽',
  'home.equip': '装备',
  'home.copy': '副本',
  'home.guild': '宗门',
  'home.bag': '乾坤袋',
} as const

declare module '../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
