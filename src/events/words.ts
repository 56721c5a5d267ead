/**
 * Holds the Chinese texts of the events under dotted keys, with numbered gaps for values: 3 and 7
 * turn 'welfare.signedDays' into 签到天数：3/7.
 */
export const words = {
  'yunying.shuoming': '{0}说明',
  'welfare.huodongshengyushijian': '剩余 ',
  'welfare.buy': '购买',
  'common.free': '免费',
  'welfare.vipbuy': 'VIP{0}方可购买',
  'shop.buy': '购买{0}',
  'welfare.yuan': '{0}元解锁',
  'task.club_state2': '（{0}/{1}）',
  'task.goto': '前往',
  'events.soldOut': '今日礼包已售罄',
  'events.free': '免费',
  'events.paid': '进阶',
  'events.adv': '进阶',
  'events.lux': '至尊',
  'events.all': '一键领取',
  'events.paidBrings': '进阶另得',
  'yunying.leftOf': '剩余:{0}',
  'yunying.pointsSoFar': '累计积分：',
  'yunying.endsIn': '活动倒计时：',
  'yunying.ofServer': '[{0}服] ',
  'yunying.litAll': '在《凤凰涅槃》中点亮了全部格子',
  'yunying.drew': '抽中 ',
  'yunying.limited': '限量{0}',
  'yunying.limitedOf': '限量：{0}/{1}',
  'yunying.buyOnce': '限购：1次',
  'welfare.chargedDays': '累计充值{0}天',
  'welfare.signedDays': '签到天数：{0}/{1}',
  'welfare.chargedDaysOf': '累充天数：{0}/{1}',
} as const

/**
 * Takes the keys from the object itself, so a text added above is known to the registry's Words
 * without a second entry here.
 */
declare module '../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
