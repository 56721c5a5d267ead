export const words = {
  'role.realmMissing': '（还差%$层）',
  'chat.kf': '%$服',
  'equip.levelFull': '已至巅峰',
} as const

declare module '../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
