/**
 * Chinese texts by key, with the keys merged into the registry's Words.
 */
export const words = {
  'welfare.xiangou3': '（限购{0}/{1}）',
  'skins.fight': '实战预览',
  'skins.banner': '绝世珍藏，所向披靡',
} as const

declare module '../../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
