/**
 * Holds the Chinese texts of these events by key, where {0} to {2} mark places for values, and
 * adds the keys to the Words type.
 */
export const words = {
  'yunying.jigu': '击鼓',
  'yunying.kelinqui': '暂无可领取的奖励',
  'yunying.yijihuorenshu': '全服已有<color=#2a7d3f>{0}</color>人激活',
  'yunying.duihuantiaojian': '第{0}层累计消费{1}后，开启第{2}层',
  'yunying.haixuxiaofei': '还需消费{0}',
  'welfare.xiangou2': '限购{0}/{1}',
  'things.greatAward': '大奖预览',
  'things.serverTasks': '全服共贺',
  'things.spent': '累计击鼓',
} as const

declare module '../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
