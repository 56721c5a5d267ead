/** texts of the line-ups; "{0}" stands for a parameter */
export const words = {
  'cards.noPartner': '没有可上阵的异兽',
  'cards.empty_prompt': '至少需要一名异兽上阵',
  'cards.fairy': '仙侣',
  'cards.matrix': '法阵',
  // what a line-up gains
  'cards.halo': '族类光环',
  'cards.haloSum': '当前加成',
  'cards.attrs_prompt': '全员 {0}',
  'cards.noHalo': '同族异兽尚少，未结成光环',
  'cards.aureole': '星辉加成',
  'cards.aureole_add': '当前星辉：',
  'cards.aureole_none': '尚未点亮',
  // exchange
  'cards.exchange': '异兽换位',
  'cards.exchange_prompt1': '选择一名异兽接替，等级与装备一并互换',
  'cards.exchange_prompt2': '{1}将接替{0}上阵，双方等级与装备互换',
  'cards.leave': '下阵',
  'cards.exchangeNow': '换位',
  // teams in other windows
  'cards.team': '阵容',
  'ruins.level_power': '战力 {0}',
  'setting.guild': '宗门：{0}',
} as const

declare module '../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
