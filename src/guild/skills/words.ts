/**
 * Holds the Chinese texts of the skill windows by key. A {0} marks the place of a value, such as a
 * class name or a level, that the caller passes along.
 */
export const words = {
  'guild.skillLow': '初级仙术',
  'guild.skillHigh': '高级仙术',
  'guild.skillBefore': '需要上一个仙术达到{0}级',
  'guild.skillAll': '初级仙术全部满级可解锁',
  'guild.skillLearn': '可领悟',
  'guild.skillNext': '下一级',
  'guild.skillSum': '仙术加成',
  'guild.skillNone': '尚未领悟仙术',
  'guild.skillUp': '升级',
  'guild.skillUpMany': '一键升级',
  'guild.skillFull': '已满级',
  'guild.skillquick': '是否消耗以下材料，将此仙术连续提升？',
  'guild.skillReset': '重置',
  'guild.skillFree': '免费重置',
  'guild.skillRefund': '重置仙术',
  'guild.skillRefundTip': '重置后此职业的仙术全部归零，并返还以下材料',
  'guild.skillWho': '受益异兽',
  'guild.yishoujiacheng': '{0}异兽加成',
  'guild.zhidui': '仙术只对{0}异兽生效',
} as const

/**
 * Takes the keys from the object above, so a new text is known to the registry's type without a
 * second list.
 */
declare module '../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
