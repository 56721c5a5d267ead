export const words = {
  'beastSoul.sh': '兽魂',
  'beastSoul.bag': '装配兽魂',
  'beastSoul.up': '强化兽魂',
  'beastSoul.qh': '强化',
  'beastSoul.onekey': '一键放入',
  'beastSoul.replace': '更换',
  'beastSoul.hole': '第{0}魂',
  'beastSoul.suit': '套装',
  'beastSoul.help': '说明',
  'beastSoul.suitTitle': '兽魂套装',
  'beastSoul.sons': '随机词条',
  'beastSoul.noFood': '没有可喂养的材料，历练中可得兽魂',
  'beastSoul.exp': '经验 {0}/{1}',
  'beastSoul.fullLevelTip': '兽魂已至此品质的最高等级',
  'beastSoul.randomCnt': '将新增{0}条随机词条',
  'beastSoul.randomCnt2': '将新增{0}条随机词条，并提升{1}次',
  'beastSoul.randomCnt3': '将提升{0}次随机词条',
  'equip.gogetSh': '还没有兽魂，可从{0}获得',
  'equip.beast_replace_prompt': '此兽魂正由{0}佩戴，确定换下吗？',
} as const

declare module '../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
