/**
 * Supplies the Chinese texts for charges, gifts and shops, each under a dotted key. {0} and {1}
 * mark the places that callers fill, so a reworded text has to keep them.
 */
export const words = {
  'act.noLimit': '不限购',
  'act.daojsi': '剩余 {0}',
  'act.giftOver': '此礼时限已过',
  'act.xiangou': '限购{0}次',
  'charge.hlq': '{0}后可领',
  'charge.jlylq': '此奖励已领取',
  'charge.zwklq': '尚未到领取之日',
  'charge.firstCharge': '首充豪礼',
  'charge.preview': '豪礼威能',
  'charge.watch': '威能预览',
  'shop.choose': '自选一件',
  'shop.materials': '自选好礼',
  'shop.boughtApart': '已分档购买',
  'shop.help': '东山再起',
  'shop.limited': '限时特惠',
  'shop.newSystem': '新启好礼',
  'shop.payMore': '再充',
  'shop.progress': '进境贺礼',
  'shop.riseTo': '可升至',
  'shop.riseByExperience': 'VIP经验可升至',
  'shop.tq': '特权',
  'welfare.huodongxianghouy': '本周{0}/{1}',
  'welfare.svipbuy': 'SVIP{0}方可购买',
  // price in foreign currency, from `Charge/MoneyContrast`
  'yunying.jj': '外币{0}',
  'charge.first': '首充',
  'charge.great': '超值',
  'charge.mustBuy': '超值必买',
  'charge.daily': '每日礼包',
  'charge.weekly': '每周礼包',
  'charge.monthly': '每月礼包',
} as const

/**
 * Merges the keys into the registry's Words type, so a key removed above is no longer known to the
 * compiler either.
 */
declare module '../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
