/** texts of the gallery, which only developers see */
export const words = {
  'gallery.bag': '乾坤袋',
  'gallery.partner': '青璃',
  'gallery.level': '升级',
  'gallery.star': '升星',
  'gallery.skill': '功法',
  'gallery.gear': '装备',
  'gallery.upTen': '连升十级',
  'gallery.shop': '宝阁',
  'gallery.note': '每日零点补货，售罄的宝物次日再来',
  'gallery.refreshes': '后自动刷新',
  'gallery.ranking': '天榜',
  'gallery.buy': '购买',
  'gallery.log': '宗门纪事',
  'gallery.logEmpty': '宗门刚刚立起，还没有故事',
  'gallery.bagEmpty': '袋中空空，去历练寻宝吧',
  'gallery.award': '恭喜获得',
} as const

/**
 * Declaration merging adds the keys of words to the registry's Words. A text added above extends
 * the type by itself, without a second list to keep in step.
 */
declare module '../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
