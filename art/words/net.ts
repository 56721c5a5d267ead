export const words = {
  yugao: '合服预告',
  qxnr: '全新内容',
  hfhd: '合服活动',
}
