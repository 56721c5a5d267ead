/**
 * Holds the texts of the hero's page and window by key.
 */
export const words = {
  'role.heroPage': '主角修炼',
  'role.dengjixx': '等级 {0}',
  'role.skins': '仙装',
  'role.godPowers': '神通',
} as const

declare module '../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
