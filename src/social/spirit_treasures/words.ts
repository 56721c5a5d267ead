/**
 * Holds the texts of the spirit treasure windows by key, with numbered places for values: the
 * question about an early harvest takes three, {0} to {2}. The constant type keeps each key
 * literal for the declaration at the end.
 */
export const words = {
  'friend.qianglingbao': '灵宝',
  'friend.kongwei': '虚位',
  'friend.meiyoulingbao': '灵宝都有主了，稍后再来看看',
  'friend.wurenzhanling': '无主之物，先到先得',
  'friend.shouhuojiangli': '收获可得',
  'friend.lingbaojilu': '争夺记录',
  'friend.meiyoujilu': '还没有交过手',
  'friend.fangqi': '放弃',
  'friend.fuchou': '复仇',
  'friend.tilizuidatishi': '体力已满',
  'explore.can_get': '可收获',
  'guild.tongzong': '同宗',
  'friend.houshouhuo': '{0}后收获',
  'friend.shouhuoshengyu': '养成需 ',
  'friend.kongbaoxiangtishi': '此处尚空，去下方占领一件灵宝吧',
  'friend.zhanlingtishi': '已持有与{0}同品质的灵宝',
  'friend.lingbaofuchoutishi': '已持有与{0}同品质的灵宝，暂不可夺回',
  'friend.yizhanling': '已占领',
  'friend.qiangduo': '抢夺',
  'friend.kezhanling': '可占领',
  'friend.lijizhanling': '立即占领',
  'friend.tiqianlingqu': '提前收获',
  'friend.tiqianlingqutishi': '花费{0}{1}，立即收获{2}？',
  'friend.zhanlingchengong': '占领成功',
  'friend.fangqitishi': '放弃{0}？已养成的时日不再作数。',
  'friend.fangqichenggong': '已放弃灵宝',
  'friend.lingquchenggong': '收获成功',
  'friend.qiangduolingbaochenggongtishi': '成功夺得灵宝{0}',
} as const

declare module '../../app/registry' {
  // Merges the keys into the registry's Words, so a new entry above extends that type by itself.
  interface Words extends Record<keyof typeof words, true> {}
}
