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
  // other line-ups
  'cards.save': '保存阵容',
  'cards.lock': '确定上阵',
  'cards.dead': '{0}已无力再战',
  'cards.fillUp': '一键上阵',
  'cards.plan': '一键布阵',
  'cards.autoFight': '自动挑战',
  // camp towers
  'cards.vibe': '共鸣',
  'cards.vibePrompt': '选择一名异兽与之共鸣',
  'cards.vibeNow': '共鸣',
  'towercamp.format_1': '此塔仅天阙与混元异兽可上阵',
  'towercamp.format_2': '此塔仅沧海与混元异兽可上阵',
  'towercamp.format_3': '此塔仅八荒与混元异兽可上阵',
  'towercamp.format_4': '此塔仅幽冥与混元异兽可上阵',
  'towercamp.vibe_prompt1': '选择一名异兽与{0}共鸣',
  'towercamp.vibe_prompt2': '{0}将借用{1}的修为',
  'towercamp.vibe_prompt3': '确定让{0}下阵吗？',
  // several line-ups
  'common.formation': '队伍',
  'common.hideTeam': '隐藏队伍{0}',
  'cards.allTeams': '总览',
  'cards.swapTeams': '上移',
  'cards.next_team': '下一队',
  'cards.format_done': '完成布阵',
  'yunying.act46formatTips': '{0}已在其他队伍中，是否调入当前队伍？',
  // teams in other windows
  'cards.team': '阵容',
  'ruins.level_power': '战力 {0}',
  'setting.guild': '宗门：{0}',
} as const

declare module '../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
