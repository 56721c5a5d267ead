/**
 * Chinese texts of the developer tools by key, with keys and texts kept as literal types.
 */
export const words = {
  'gm.title': '开发者工具',
  'gm.hint': '搜索、指令，或对战 1#2&77',
  'gm.search': '搜索',
  'gm.send': '发送',
  'gm.fight': '测试战斗',
  'gm.frames': '帧率',
  'gm.figures': '骨骼动画',
  'gm.stage': '关卡',
  'gm.time': '时间',
  'gm.count': '数量',
  'gm.star': '星级',
  'gm.figure': '编号，或 编号#动作',
  'gm.suffix': '文件后缀',
  'gm.play': '播放',
  'gm.lists': '列表测试',
  'gm.textures': '纹理测试',
  'gm.nextMove': '下一动作',
} as const

/**
 * Merges the keys into the registry's `Words`, so a new text above needs no second declaration.
 */
declare module '../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
