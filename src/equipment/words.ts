// What the equipment's screens say.
export const words = {
  'equip.nobody': '阵中无人，先去布阵吧',
  'equip.cl': '淬炼',
  'equip.jinjie': '进阶',
  'equip.strength': '强化{0}级',
  'equip.strengthTxt': '强化',
  'equip.resetcl': '重置后归还所耗材料，淬炼所得仍会保留，是否继续？',
  'equip.unlockCl': '装备达到{0}级，淬炼属性方才生效',
  'equip.breakTitle': '装备进阶',
  'equip.levelCap': '等级上限',
  'equip.type': '类型：',
  'common.quality1': '品质：',
  'tips.dengji': '等级：',
  'cards.permaent': '（永久+{0}）',
  'equip.suitAttr': '套装属性',
  'equip.suitTotal': '套装总属性',
  'equip.active': '{0}件激活',
  'equip.clLockLevelAct': '装备{0}级后可淬炼',
} as const

/**
 * Merges the keys of `words` into the registry's `Words`, so a new entry above, like 'equip.cl',
 * needs no second declaration. Only the type checker sees this; it registers no text at run time.
 */
declare module '../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
