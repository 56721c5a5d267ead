/**
 * Holds the yard's texts and adds their keys to Words.
 */
export const words = {
  'parking.level': '第{0}关',
  'parking.hint': '顺着车身滑动，把车都推出院子',
} as const

declare module '../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
