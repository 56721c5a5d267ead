/**
 * Holds the Chinese texts of the halls and adds their keys to the registry's `Words`.
 */
export const words = {
  'halls.wish': '心愿',
  'halls.noWish': '尚未选定心愿',
  'halls.noLadder': '选定心愿之后，在此领取养成好礼',
  'halls.noPacks': '本期礼包已售罄',
  'halls.go': '前往殿中',
  'halls.goal': '达成',
  'halls.won': '已得{0}/{1}',
} as const

declare module '../../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
