/**
 * Holds the texts by key. Numbers in braces are positions of arguments and needn't appear in
 * order: `precious.zbTip` gets colour, name, count, value and attribute name, and prints the
 * attribute name before the value.
 */
export const words = {
  'precious.title': '万宝楼',
  'precious.atlas': '珍宝图鉴',
  'precious.atlasNone': '解锁珍宝，图鉴便会生辉',
  'precious.effects': '珍宝效果',
  'precious.growth': '珍宝养成',
  'precious.effect': '奇效',
  'precious.allStars': '各星效果',
  'precious.noEffect': '此宝没有奇效',
  'precious.open': '养成',
  'precious.unlocked': '得此珍宝',
  'precious.point': '评分：{0}',
  'precious.attr': '{0}{1}',
  'precious.level': '等级 {0}/{1}',
  'precious.level2': '{0}星：',
  'precious.limitCount': '，至多{0}次',
  'precious.limitCount2': '，至多{0}次',
  'precious.effectuateCount': '已生效：{0}/{1}次',
  'precious.totalEffect': '累计：{0}',
  'precious.starDec': '{0}星：每次{2}+{1}，至多{3}次',
  'precious.add': '\n累计{3}+{0}（{1}/{2}次）',
  'precious.star': '{0}星',
  'precious.activateStart': '{0}星激活',
  'precious.zbTip': '<color={0}>{1}</color>生效{2}次，{4}+{3}',
  'hatch.full': '已满',
} as const

/**
 * The keys are derived from `words`, so a new text needs no second entry here.
 */
declare module '../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
