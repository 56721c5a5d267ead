/**
 * Holds the lantern draw's Chinese texts by key; `{0}` is the place for the layer.
 */
export const words = {
  'act.yxlinwan': '此层花灯已赏尽',
  'act.qingxian': '请先选定本层大奖',
  'draws.bigLeft': '大奖',
  'draws.floorAward': '选择本层大奖',
  'draws.floorHint': '点灯之时，所选大奖便在灯中',
  'yunying.lanternLayer': '{0}层',
} as const

declare module '../../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
