/**
 * Holds the Chinese texts of the cat draw by key; `{0}` takes the number of draws left.
 */
export const words = {
  'yunying.shengyuzhaocai': '剩余招财 {0} 次',
  'yunying.choujianggailv': '招财概率',
  'yunying.bencichoujianggailv': '本次招财可得倍数及其概率',
  'yunying.choujianggailvtishi': '每次招财的倍数各不相同，概率随之变化',
  'yunying.gongxichouzhong': '恭喜抽中',
  'yunying.beidaijinquan': '倍代金券',
  'draws.catRank': '夺魁榜',
  'draws.catRate': '概率',
  'draws.catDraw': '招财',
} as const

/**
 * Derived from `words`, so a new key is known at once.
 */
declare module '../../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
