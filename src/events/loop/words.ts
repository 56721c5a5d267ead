/**
 * Holds the Chinese texts of the recurring events by key; `{0}` and `{1}` are places for values,
 * and `actLoop.t3_3`, for example, names part 3, the shop, of event 3.
 */
export const words = {
  // names of the parts of each event: quests, packs, shop
  'actLoop.t9_1': '破关目标',
  'actLoop.t10_1': '伏魔目标',
  'actLoop.t1_1': '孵蛋目标',
  'actLoop.t1_2': '孵蛋礼包',
  'actLoop.t2_1': '唤灵目标',
  'actLoop.t3_1': '灵玉目标',
  'actLoop.t3_3': '灵玉商铺',
  'actLoop.t15_1': '藏宝目标',
  'actLoop.t17_1': '寻仙目标',
  'actLoop.t11_1': '月令目标',
  'actLoop.t11_2': '月令礼包',
  'actLoop.t11_3': '月市',
  'actLoop.t4_1': '血蛋福地',
  'actLoop.t5_1': '仙灵福地',
  'actLoop.t8_1': '灵玉福地',
  'actLoop.t14_1': '聚灵福地',
  'actLoop.t16_1': '藏宝福地',
  'actLoop.t18_1': '寻仙福地',
  'actLoop.leijijifen': '进度 <color={2}>{0}</color>/{1}',
  'actLoop.treeCnt': '再伐{0}次必得 ',
  'actLoop.kanCnt': '伐{0}次',
  'actLoop.tree': '许愿灵树',
  'actLoop.pool': '灵树奖池',
  'actLoop.skip': '跳过动画',
  'actLoop.prizes': '奖池',
  'actLoop.rank': '排行',
  'actLoop.card': '扶桑令',
  'actLoop.awards': '本轮奖励',
  'actLoop.score': '累计',
  'actLoop.nothing': '盛会将至，敬请期待',
  'actLoop.allDone': '十轮圆满',
  'act.ywclc': '已完成 {0}/{1} 轮',
} as const

declare module '../../app/registry' {
  // The keys come from `words` itself, so a new text is known to the types without a second list.
  interface Words extends Record<keyof typeof words, true> {}
}
