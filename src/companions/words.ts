/**
 * Maps text keys to the Chinese words shown to the player. `{0}` marks the spot for a value: 5 in
 * `beauty.xxxing` reads 5星.
 */
export const words = {
  'beauty.manji': '已满级',
  'beauty.manxing': '已满星',
  'beauty.jiesuo': '解锁',
  'beauty.xxxing': '{0}星',
  'beauty.zhan': '战力 {0}',
  'beauty.huodetujing': '获取途径：{0}',
  'beauty.qianwang': '前往',
  'beauty.chongzhi': '重置',
  'beauty.fanhuan': '重置后将返还以下培养材料，从头再来。',
  'beauty.shangzhen': '上阵',
  'beauty.lineUpHint': '长按查看技能；久攻不下时，换个搭配或可取胜',
  'beauty.noSkill': '尚未领悟',
  'common.jinengshengji': '技能升级',
  'tips.pinzhi': '品质：',
  'beauty.shentongpinzhi': '神通品质',
  'beauty.qualityPrompt': '品质越高，资质越好。升至五星，外观再进一阶。',
} as const

/**
 * Merges the keys into the shared `Words` type, so a new entry above needs no second declaration.
 */
declare module '../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
