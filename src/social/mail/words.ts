export const words = {
  'mail.title': '邮件',
  'mail.system': '系统',
  'mail.zhongyao': '重要',
  'mail.gonggao': '公告',
  'mail.read': '已读',
  'mail.unread': '未读',
  'mail.get': '领取',
  'mail.getAll': '一键领取',
  'mail.deleteAll': '一键删除',
  'mail.over_time': '邮件保留{0}天，请及时领取',
  'mail.empty': '暂无邮件',
  'mail.nothingToClaim': '没有可领取的邮件',
  'mail.nothingToDelete': '没有可删除的邮件',
  'mail.contacts': '交流群',
  'mail.fuzhichenggong': '复制成功',
} as const

declare module '../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
