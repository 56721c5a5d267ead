// What the tabs of the dungeons say.
export const words = {
  'systab/camp1': '天阙',
  'systab/camp2': '沧海',
  'systab/camp3': '八荒',
  'systab/camp4': '幽冥',
  'systab/mj1': '灵气',
  'systab/mj2': '玄铁',
  'systab/mj3': '丹药',
  'systab/mj4': '淬炼',
  'systab/mj5': '灵宝',
  'systab/mj6': '神通',
  'systab/hy1': '大圣',
  'systab/hy2': '娲皇',
  'systab/hy3': '开天',
  'systab/hy4': '魔祖',
  'systab/hy5': '道祖',
}
