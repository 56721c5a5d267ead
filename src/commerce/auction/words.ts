/**
 * Holds the auction's texts by key. Numbers in braces are filled with the values passed to
 * `localized`, in their order, and `auction.md` is a date pattern.
 */
export const words = {
  'auction.title': '云海拍卖',
  'auction.log': '拍卖记录',
  'auction.my': '我的关注',
  'auction.md': 'MM月DD日',
  'auction.quanbu': '全部',
  'auction.yijingjia': '已竞价',
  'auction.jingjia': '竞价',
  'auction.bid': '竞拍价',
  'auction.fixed': '一口价',
  'auction.xxhoukaishi': '{0}后开拍',
  'auction.xxhoujieshu': '<color=#{0}>{1}</color>后结束',
  'auction.paimaijieshu': '拍卖已结束',
  'auction.yikoujiamai': '一口价买下<color=#{0}>{1}</color>x{2}？',
  'auction.dejingpai': '参与<color=#{0}>{1}</color>x{2}的竞拍？',
  'auction.caption': '若被他人超过，所付将悉数退还',
  'auction.jingpaishibai': '仙友所拍{0}已被他人超过，所付退还如下',
  'auction.none': '此处暂无拍品，每样每日限得一份',
  'auction.noLog': '今日尚无成交',
  'auction.confirm': '竞拍确认',
} as const

/**
 * Adds the keys to the app's `Words`, so a key added above is known there without another entry.
 */
declare module '../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
