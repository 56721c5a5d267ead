export const words = {
  yugao_1: '星阶更高',
  yugao_2: '仙市上新',
  yugao_3: '合服庆礼',
  qxnr: '全新内容',
  hfhd: '合服专享',
}
