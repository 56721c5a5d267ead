/** texts of what partners wear; "{0}" stands for a parameter */
export const words = {
  'equip.plaid_up_tips': '同类仙石不足，无法合成',
  'equip.soul_forge_prompt3': '需要{0}枚异火方可熔炼',
  'equip.soul_forge_prompt4': '此异火已至极境',
  'equip.soul_forge_prompt6': '只有同品质的异火才能一同熔炼',
  'equip.soul_forge_prompt7': '所选异火中有{0}技能，熔炼后将会失去，确定继续吗？',
  'equip.soul_wash_prompt3': '此异火品质过低，无法洗练',
  'equip.soul_wash_prompt4': '洗出的<color={1}>{0}</color>技能尚未保留，确定继续洗练吗？',
  'equip.soul_wash_prompt5': '没有可以替换的技能',
  'equip.soul_wash_prompt6': '当前拥有<color={1}>{0}</color>技能，确定替换吗？',
} as const

declare module '../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
