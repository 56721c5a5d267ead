/**
 * Texts of the hero's realm screens by key, merged into the registry's list of known words. `{0}`
 * and `{1}` are filled by the caller's arguments: 'role.strength' with 3 gives 修炼3重.
 */
export const words = {
  'role.quanduishengming': '全队气血',
  'role.quanduigongji': '全队攻击',
  'role.zhujiaoshengming': '主角气血',
  'role.zhujiaogongji': '主角攻击',
  'role.zizhi': '资质',
  'role.zhiye': '道途',
  'role.jingjie': '境界',
  'common.level': '{0}重',
  'role.pojing': '破境',
  'role.break': '渡劫',
  'role.strength': '修炼{0}重',
  'role.strengthTxt': '修炼',
  'role.fanhuidangqian': '返回当前',
  'role.shengjijineng': '升至{0}级',
  'role.realmpower': '战力 {0} / {1}',
  'role.yulanmingzi': '{0}·预览',
  'role.nextRealm': '下一境',
  'role.bigBreak': '渡劫之后',
  'role.breakLifts': '破境之后，属性大涨',
  'role.changeWay': '转修道途',
  'role.realmAwards': '境界奖励',
  'role.toLevel': '修炼',
  'role.realmPage': '境界',
  'role.tribulation': '天劫',
  'role.breakLadder': '突破',
  'role.realmLadder': '境界',
} as const

/**
 * The keys are taken from the object itself, so an entry added above needs no second declaration.
 */
declare module '../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
