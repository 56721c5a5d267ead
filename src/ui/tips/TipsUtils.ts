/** Colours of skill and rule texts on dark tips. */
export const TipsColor = {
  skillDesc: 'd1aa78',
  skillAct: '9bdc85',
  skillName: 'fedd97',
  skillUnAct: '938e86',
  skillCond: 'db6969',
  tipsRule: 'a28d70',
  skillRule: 'fcd8ad',
  skillRule1: 'b7a085',
} as const
