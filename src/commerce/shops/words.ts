/**
 * Holds the Chinese texts of the shops by key. `GameUtils.localized` takes a key and a list of
 * values for the numbered gaps, so 'bag.kaifu' with [7] reads 开服第7天.
 */
export const words = {
  'bag.kaifu': '开服第{0}天',
  'bag.kaifu2': '开服第{0}天后可购买',
  'bag.libaoguanqiatiaojiantishi': '通关第{0}关',
  'bag.equipCondition': '装备达到{0}级',
  'shop.gk_limit': '通关第{0}关',
  'shop.day_limit': '开服第{0}天',
  'shop.xiangou_0': '可购{0}/{1}',
  'shop.xiangou_1': '今日{0}/{1}',
  'shop.xiangou_2': '本周{0}/{1}',
  'shop.xiangou_3': '本月{0}/{1}',
  'shop.xiangou_4': '限购{0}/{1}',
  'shop.free_refresh': '免费换货',
  'shop.refresh_num': '换货{0}{1}{2}{3}{4}',
  'shop.refresh_time': '{0}后换货',
  'shop.alert': '花费{0}{1}换一批货物？',
  'shop.auto': '自动购入',
  'shop.autoSettings': '选择货物',
  'shop.autoTitle': '自动购入',
  'shop.autoHint': '商人带来勾选的货物时，自动为你买下',
  'shop.setup': '设置成功',
  'shop.save_suc': '保存成功',
  'shop.remind': '补货提醒',
  'shop.remindHint': '勾选的货物可以购买时，以红点提醒',
  'shop.empty': '货架空空，过些时候再来',
  'shop.dropAll': '全部取消',
  'shop.chooseAll': '全部选择',
  'shop.discounted': '{0}折',
  'shop.fullPrice': '原价',
} as const

/**
 * The keys are taken from the object itself, so a text added above is known to `Words` without a
 * second entry here.
 */
declare module '../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
