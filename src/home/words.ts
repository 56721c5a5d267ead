export const words = {
  'home.explore': '冒险',
  'home.farm': '仙府',
  'home.partner': '异兽',
  'home.equip': '装备',
  'home.copy': '副本',
  'home.guild': '宗门',
  'home.bag': '乾坤袋',
  'explore.gkName': '第{0}关',
  'explore.wave': '波次 {0}',
  'explore.full': '已满',
  'explore.forever': '永久',
  'explore.lottery_enter': '通关{0}关',
  'explore.zanwuxf': '暂无仙符',
  'common.life': '生命 {0}',
} as const

declare module '../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
