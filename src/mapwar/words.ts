/** texts that both wars use */
export const words = {
  'common.nin': '你',
  'copy.sjsy': '赛季剩余 {0}',
  'copy.realms_exempt_time': '保护 {0}',
  'copy.realms_buildings_awards2': '{0}/{1}分钟',
} as const

/**
 * Takes its keys from `words`, so a new text needs no second entry here.
 */
declare module '../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
