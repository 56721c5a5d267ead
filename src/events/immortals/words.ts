/**
 * Holds texts of the feast, whose keys extend the Words type.
 */
export const words = {
  'xianzun.djl': '第{0}轮',
  'xianzun.locked': '领完上一轮的全部奖励，即可开启此轮',
} as const

declare module '../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
