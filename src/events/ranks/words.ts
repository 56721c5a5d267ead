/**
 * Holds the texts of rankings and likes by key. The keys flow into `Words` below, so a new one is
 * known to the types as soon as it stands here. `{0}` takes the first value: '12以上' makes
 * 'rank.dec_shang' read '12以上可上榜'.
 */
export const words = {
  'events.servers': '参与区服',
  'events.awards': '奖励',
  'rank.dec_shang': '{0}可上榜',
  'rank.tf602701': '消耗{0}灵玉',
  'rank.tf302701': '夺宝{0}次',
  'rank.tf1102701': '伤害{0}',
  'rank.chou': '积分',
  'rank.guan': '关',
  'rank.ceng': '以上',
  'rank.tab34': '孵化榜',
  'rank.tab35': '仙灵榜',
  'rank.tab36': '宝树榜',
  'rank.tab53': '藏宝榜',
  'rank.tab56': '寻仙榜',
  'rank.tab61': '灵玉榜',
  'rank.tab20': '闯关',
  'rank.saw_20': '关卡 ',
  'rank.saw_21': '层数 ',
  'rank.saw_34': '孵化 ',
  'rank.saw_35': '唤灵 ',
  'rank.saw_36': '伐树 ',
  'rank.saw_53': '藏宝 ',
  'rank.saw_56': '寻仙 ',
  'rank.saw_61': '消耗灵玉 ',
  'welfare.canzan': '可点赞 ',
  'welfare.zanfull': '点赞次数已用完',
  'welfare.iszan': '已为这位仙友点过赞',
} as const

declare module '../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
