/**
 * Supplies the daily pack's texts; {0} marks a place to fill.
 */
export const words = {
  'act.ygm': '{0}元购买',
  'act.doneToday': '须于今日达成，尚余{0}',
  'copy.fight_last_time1': '剩余 ',
  'shop.dayPack': '六珍锦盒',
  'task.wdc': '未达成',
} as const

declare module '../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
