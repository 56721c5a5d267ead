/**
 * Holds the Chinese texts of the heaven city under the keys by which its windows look them up.
 */
export const words = {
  'heaven.title': '天阙城',
  'heaven.rewardTip': '今日在天阙城所得',
  'heaven.rewards': '今日所得',
  'heaven.fire': '篝火',
  'heaven.empty': '虚位以待',
  'heaven.calendar': '天阙日历',
  'heaven.activities': '天阙盛会',
  'heaven.today': '今日盛会',
  'heaven.noActivity': '今日没有盛会，且去城中走走',
  'heaven.worship': '瞻仰仙首',
  'heaven.shop': '兑换',
  'common.time': '时间',
  'time.dd': '日',
  'heaven.bonfire': '篝火活动',
} as const

declare module '../../app/registry' {
  // The keys are derived from the object, so a new text above extends the registry's type by
  // itself.
  interface Words extends Record<keyof typeof words, true> {}
}
