/**
 * Holds the dungeon's texts under the keys that layouts and toasts use.
 */
export const words = {
  'climb.lineUp': '布阵',
  'copy.tz': '挑战',
  'fairyland.award': '首胜所得',
  'fairyland.goOn': '点击继续',
  'fairyland.hint': '气血不复，倒下者今日不再出战',
  'fairyland.lock': '先通过前面的关卡',
  'fairyland.mystery': '神秘商店',
  'fairyland.noGoods': '商人正在摆货，稍候片刻',
  'fairyland.over': '仙途已尽',
  'fairyland.overHint': '今日仙途全部通过，明日云门再开。',
  'fairyland.passed': '此处已经通过',
  'fairyland.progress': '行程',
  'fairyland.shop': '仙途阁',
  'fairyland.shopHint': '货物只在今日有售，售完即止',
  'fairyland.skip': '跳过战斗',
  'fairyland.title': '仙途',
} as const

/**
 * Derived from the object above, so a new text is known to the registry's types without a second
 * entry.
 */
declare module '../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
