/**
 * Holds the Chinese texts of the looks and star windows by key; `{0}` marks the place where a
 * value goes in.
 */
export const words = {
  'role.looks': '形象',
  'role.xianzhuang': '仙装',
  'role.lingqi': '灵骑',
  'role.beishi': '背饰',
  'role.maoxianbg': '冒险场景',
  'role.xianfubg': '仙府场景',
  'role.head': '头像',
  'role.headframe': '头像框',
  'role.title': '称号',
  'role.bubble': '气泡',
  'role.calling': '名帖',
  'role.cd': '穿戴',
  'role.jihuoshixiao': '剩余 {0}',
  'role.huoqutujing': '获取途径：{0}',
  'role.quantishuxing1': '全体属性：{0}',
  'role.totalAttributes': '总属性',
  'role.tapToClose': '点击任意处关闭',
  'role.newSkin': '新仙装',
  'role.newRider': '新灵骑',
  'role.newWings': '新背饰',
  'role.canUnlock': '可激活',
  'beauty.star': '升星',
  'common.forOne': '自身',
  'common.forAll': '全体',
} as const

declare module '../../app/registry' {
  // Takes its keys from the table above, so a new text is known to the type checker without a
  // second list.
  interface Words extends Record<keyof typeof words, true> {}
}
