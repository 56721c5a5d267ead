/**
 * Holds the Chinese texts of the wonderland by key and adds these keys to the registry's types.
 * The marks {0} and {1} are filled in order from the list handed to localized, so their numbers
 * must fit the callers.
 */
export const words = {
  'common.no_open': '尚未开启',
  'common.prompt': '提示',
  'copy.tz': '挑战',
  'wonderland.award': '胜后可得',
  'wonderland.baoxiangweilingqu': '尚有宝匣未开',
  'wonderland.biaojiyidashangxian': '标记已达上限',
  'wonderland.boom': '天雷',
  'wonderland.boss': '洞主',
  'wonderland.box': '宝匣',
  'wonderland.end': '洞天已尽，下期再会',
  'wonderland.enter': '进入洞天',
  'wonderland.flag': '插旗',
  'wonderland.fuhuoyishou': '消耗{0}x{1}，唤回这只异兽？',
  'wonderland.jump': '直接前往',
  'wonderland.jinruchuangguan': '入洞闯关',
  'wonderland.mark': '标记',
  'wonderland.open': '翻开',
  'wonderland.rank': '排行',
  'wonderland.revive_ad': '观看唤回',
  'wonderland.siwang': '全队皆已倒下，先唤回一只异兽',
  'wonderland.tiaoguantishi': '你曾抵达第{0}层，是否直接前往第{1}层？\n所过各层之主的奖励照得，宝箱除外。',
  'wonderland.title': '洞天',
  'wonderland.walk': '逐层探索',
  'wonderland.zuihouyiguan': '已是最后一层',
} as const

/**
 * The keys are derived from the object, so a new text needs no second entry.
 */
declare module '../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
