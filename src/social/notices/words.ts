/**
 * Holds the texts of the notices and club tasks by key; {0} and {1} take the done count and the
 * needed count.
 */
export const words = {
  'notices.feed': '山海快报',
  'notices.detail': '详情',
  'notices.empty': '暂无快报',
  'notices.top': '回到顶部',
  'notices.group': '玩家交流群',
  'notices.groupSoon': '交流群正在筹备，敬请期待',
  'notices.join': '加入群聊',
  'notices.account': '官方公众号',
  'notices.club': '游戏圈',
  'notices.goClub': '前往游戏圈',
  'task.tab3': '游戏圈',
  'task.dayGift': '每日礼包',
  'task.game_club': '前往游戏圈',
  'task.club_1': '领取',
  'task.club_2': '未完成',
  'task.club_state1': '（{0}/{1}）',
} as const

/**
 * Adds each key above to the app's word type.
 */
declare module '../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
