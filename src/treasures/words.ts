// What the screens of artifacts and relics say; "{0}" stands for a parameter.
export const words = {
  'equip.zhuanjing': '专精',
  'equip.qiling': '器灵',
} as const

declare module '../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
