/**
 * Text for the top-up panel, with its key added to `Words`.
 */
export const words = {
  'money.most': '累充最高可得',
} as const

declare module '../../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
