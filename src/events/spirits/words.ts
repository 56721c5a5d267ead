/**
 * Holds texts by key and adds those keys to the registry's `Words`; callers fill in `{0}`.
 */
export const words = {
  'act.time_free': '{0}后免费',
  'act.bcmf': '本次免费',
  'hatch.xl_once': '唤灵1次',
  'hatch.xl_ten': '唤灵{0}次',
  'hatch.pool': '奖池',
  'hatch.poolTitle': '奖池预览',
  'hatch.gifts': '唤灵好礼',
  'hatch.rank': '排行',
  'hatch.skip': '跳过动画',
  'hatch.noPacks': '礼包已售罄',
} as const

declare module '../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
