/**
 * Holds one text; the declaration below adds its key to `Words`.
 */
export const words = {
  'spring.rank': '夺魁榜',
} as const

declare module '../../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
