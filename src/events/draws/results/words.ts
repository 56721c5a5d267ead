/**
 * Holds the Chinese texts for draws by their key; `{0}` marks where a value goes, so 10 turns
 * `act.prayBtn` into 祈愿10次.
 */
export const words = {
  'act.prayBtn': '祈愿{0}次',
  'act.springBtn': '抽取{0}次',
  'act.qifu': '祈福{0}次',
  'act.zhuanp': '转动{0}次',
  'act.xuyuan': '许愿{0}次',
  'act.xiaohao': '消耗{0}',
  'act.choujiang': '抽奖{0}次',
  'act.yxBtn': '点灯{0}次',
  'act.yuanxiao': '大奖已出，灯会再上一层',
  'yunying.duobao': '夺宝{0}次',
  'yunying.xunbao': '寻宝{0}次',
  'yunying.chou': '抽{0}次',
  'yunying.xinyibigtip': '请先选定心仪大奖',
  'xunbao.out': '心愿已更改，确定就此离开？',
  'xunbao.can_dec4': '选定之物将置于转盘心愿格',
  'draws.skip': '跳过动画',
  'draws.records': '中奖记录',
  'draws.noRecords': '还没有人中奖，快来拔得头筹',
  'draws.wish': '选择心愿',
  'draws.wishHint': '保底之时，必得所愿',
  'draws.wished': '心愿大奖',
  'draws.prayed': '已祈愿',
  'draws.drawn': '已抽取',
  'draws.untilSure': '距保底',
  'draws.targets': '累计奖励',
} as const

/**
 * The keys are taken from the object itself, so a text added above becomes a known word without a
 * second edit.
 */
declare module '../../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
