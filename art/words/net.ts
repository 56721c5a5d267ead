export const words = {
  yugao_1: '两界合一',
  yugao_2: '同贺新界',
  yugao_3: '群雄并起',
  qxnr: '全新内容',
  hfhd: '合服活动',
}
