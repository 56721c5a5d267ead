/**
 * Holds the texts of the red packet events by key; {0} and {1} are places for values.
 */
export const words = {
  'act.timetip1': '每日{0}开启，请稍后再来',
  'act.timetip2': '今日活动已结束，明日再来',
  'act.yilinqucishu': '今日红包已领完，明日再来',
  'act.haiyou': '今日还有红包未领取，确定离开吗？',
  'yunying.meirikaiqi': '每日开启：',
  'redPackets.mayHold': '红包内有机会获得',
  'redPackets.catch': '抢红包',
  'redPackets.greeting': '选一句祝福，发往跨服频道，即降红包雨',
  'redPackets.greet': '送祝福',
  'redPackets.falls': '红包雨将至，送祝福抢红包',
  'yunying.packetsToday': '今日可抽取：{0}/{1}',
} as const

/**
 * Adds these keys to the app's known words, so the compiler can check their use.
 */
declare module '../../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
