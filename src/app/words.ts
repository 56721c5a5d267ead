/** texts of the core: units of numbers, shortages and conditions */
export const words = {
  'common.num_w': '万',
  'common.num_y': '亿',
  'common.num_z': '兆',
  'common.num_j': '京',
  'common.shuliangbuzu': '{0}不足',
  'common.vip_level': 'VIP{0}开启',
  'common.pass_explore': '通关第{0}关开启',
  'common.pass_level': '主角达到{0}级开启',
  'common.pass_tower': '试炼塔达到{0}层开启',
  'common.realm_level': '境界达到{0}重开启',
  'common.hatch_level': '孵化等级达到{0}级开启',
  'common.equip_level': '任一装备达到{0}级开启',
  'common.weidaokaiqi': '{0}天后开启',
  'common.during_cross': '跨服调整期间暂未开放',
  'bag.guanqia': '通关第{0}关后开启',
  'bag.libaoviptiaojiantishi': 'VIP{0}可购买',
  'beastSoul.random': '随机词条：{0}',
  'friend.nupuweiyiman': '仙仆位已满',
  'friend.nupushifangtishi': '{0}的供奉尚未领取，确定释放吗？',
  'friend.shifangpaotui': '确定释放{0}吗？',
  'huasheng.jqqd': '敬请期待',
} as const

declare module './registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
