// Words on pictures: parts of picture names in Latin letters, and their Chinese texts. Words of one feature stand in its
// file in words/.

import { declared } from './declared'

const WORDS: { readonly [part: string]: string } = {
  chaozhi: '超值',
  bimai: '必买',
  yimanxing: '满星',
  weijiesuo: '未解锁',
  yilingqu: '已领取',
  received: '已领取',
  tongzong: '同宗',
  gift_zx: '自选',
  gift_sj: '随机',
  tuichu: '退出',
  jiesan: '解散',
  zhongjidajiang: '终极大奖',
  dajiangwang: '大奖王',
  dajiang: '大奖',
  yihuo: '异火',
  hunhuo: '魂火',
  xianshitehui: '限时特惠',
  meiriteh: '每日特惠',
  meiri: '每日特惠',
  meizhou: '每周好礼',
  fuyuan: '福缘',
  cailiaohaoli: '材料好礼',
  guanqia: '通关好礼',
  xianlin: '仙临',
  xlfh: '仙临孵化',
  xldb: '寻灵夺宝',
  shouchong: '首充豪礼',
  dantiao: '单挑',
  qungong: '群攻',
  pangu: '盘古创世',
  nvwa: '女娲补天',
  qitiandengji: '七日登极',
  jzzl: '进阶之路',
  xunxianrenwu: '寻仙任务',
  canbaorenwu: '藏宝任务',
  meizhoudabiao: '每周达标',
  yeqian: '',
  xianfu: '仙府',
  mine: '我的',
  jiaob: '交镖',
  post_1: '宗主',
  post_2: '副宗主',
  post_3: '长老',
  post_4: '弟子',
  win: '胜利',
  lose: '失败',
  shengli: '胜利',
  shibai: '失败',
  biaoqian: '推荐',
  lingxian: '领先',
  jingpaizhong: '竞拍中',
  beichao: '被超',
  tuisong: '精选礼包',
  teshu: '特殊',
  hot: '火爆',
  xin: '新',
  xinyuan: '心愿',
  new: '新',
  tiaozhan: '挑战',
  kaiqi: '开启',
  lingqu: '领取',
  goumai: '购买',
  yigoumai: '已购买',
  vip: 'VIP',
  svip: '至尊',
  ...declared<string>(import.meta.glob('./words/*.ts', { eager: true }), 'words'),
}

/** parts of names that have words */
export const WRITTEN: readonly string[] = Object.keys(WORDS)

/** Returns the words in a picture's name; the longest part that fits counts. */
export function wordsIn(name: string): string | undefined {
  const chinese = /[\u4e00-\u9fff]+/.exec(name)
  if (chinese !== null) {
    return chinese[0]
  }
  const known = Object.keys(WORDS).filter((key) => name.includes(key))
  known.sort((a, b) => b.length - a.length)
  return known[0] === undefined ? undefined : WORDS[known[0]]
}
