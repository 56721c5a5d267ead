/**
 * Holds the texts by key, with {0} and {1} for the arguments in order: a cooldown of 3 reads
 * 冷却：3回合.
 */
export const words = {
  'beauty.dj': '等级',
  'beauty.fz': '法则',
  'beauty.fetter': '缘线',
  'beauty.portrait': '立绘',
  'beauty.preview': '预览',
  'beauty.lineUp': '神通布阵',
  'beauty.zhudongshentong': '主动神通',
  'beauty.beidongshentong': '辅助神通',
  'beauty.jinenglengquehuihe': '冷却：{0}回合',
  'beauty.noneFights': '尚无神通上阵',
  'beauty.noDot': '不再提醒',
  'beauty.ruleLimitTip': '{0}升至{1}星后，方可继续参悟法则',
  'beauty.ruleTip': '参悟法则可提升属性，并习得法则技能',
  'beauty.jfz': '法则 {0}',
  'beauty.jjs': '（法则{0}解锁）',
  'beauty.bind': '结缘',
  'beauty.raise': '提升',
  'beauty.allFetters': '缘线加成',
  'beauty.noFetter': '尚未结缘',
  'beauty.noPartner': '这位神通没有缘线',
  'beauty.lacking': '尚未集齐',
  'beauty.ready': '可以结缘',
  'beauty.star1': '{0}星',
  'beauty.full': '满星',
  'beauty.about': '神通信息',
  'cards.level': '{0} · {1}层',
} as const

/**
 * Merges the keys into `Words`, so a key added above is typed without a second list. Just the keys
 * matter here, the value type `true` carries nothing.
 */
declare module '../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
