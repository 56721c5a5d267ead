export const words = {
  'home.explore': '冒险',
  'home.farm': '仙府',
  'home.partner': '异兽',
  'home.equip': '装备',
  'home.copy': '副本',
  'home.guild': '宗门',
  'home.bag': '乾坤袋',
  'home.stronger': '如何变强',
  'home.muteDefeat': '本次登录此关失败不再提示',
  'home.again': '再次挑战',
  'explore.store': '挂机收益',
  'explore.idled': '已挂机',
  'explore.leftToIdle': '距离装满',
  'explore.remindFull': '装满时提醒我',
  'explore.mayBring': '收益预览',
  'explore.cannot_get_offline': '挂机满{0}秒后方可领取',
  'common.delay_close': '{0}秒后关闭',
  'explore.exp_upt': '{0} 挂机收益提升',
  'explore.lingqi': '原收益 {0}/分钟',
  'explore.eff_min': '现收益 {0}/分钟',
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
