/**
 * Holds the texts of the VIP windows by key and adds the keys to the registry's Words type; {0}
 * takes the sum charged.
 */
export const words = {
  'vip.help': 'VIP之道',
  'vip.howTitle': '如何晋升',
  'vip.how': '每充值1元，得10点VIP经验；经验满后，VIP等级随即提升。',
  'vip.whatTitle': '有何益处',
  'vip.what': '等级越高，挂机收益、聚灵次数与全体异兽属性越高，并可购买各级VIP礼包。',
  'vip.keepTitle': '是否过期',
  'vip.keep': 'VIP等级与经验永不重置。代金券、折扣券与灵玉的消费不计经验。',
  'vip.rebate': '充值有礼',
  'vip.charged': '已充值:{0}',
} as const

declare module '../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
