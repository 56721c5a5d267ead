/**
 * Maps text keys to the Chinese texts of the Kunlun screens; `{0}` and `{1}` are filled in later.
 */
export const words = {
  'common.jl': '每日奖励',
  'common.lingqu': '领取',
  'hatch.go': '前往',
  'kunlun.daily': '每日奖励',
  'kunlun.day_prompt1': '先通关一层，方有每日奖励',
  'kunlun.go': '闯关',
  'kunlun.level': '第{0}层',
  'kunlun.num': '第{0}战 / 共{1}战',
  'kunlun.num1': '连战{0}场',
  'kunlun.order': '禁地战令',
  'kunlun.pass': '通关奖励',
  'kunlun.pass_prompt': '再通关{0}层可得',
  'kunlun.passed': '通关第{0}层',
  'kunlun.title': '昆仑禁地',
} as const

declare module '../../app/registry' {
  // Derived from the object above, so a new key is declared by adding its text.
  interface Words extends Record<keyof typeof words, true> {}
}
