/**
 * Holds the Chinese texts of the friends' windows by key. The declaration at the end adds the same
 * keys to the registry's Words, so a text that is added here becomes a known word without a second
 * list.
 */
export const words = {
  'friend.haoyou': '仙友',
  'friend.nupu': '仙仆',
  'friend.nupukaiqi': '通关第{0}关后开启仙仆',
  'friend.online': '在线',
  'copy.gk': '关卡 ',
  'friend.haoyoushangxian': '仙友：',
  'friend.heimingdanshangxian': '黑名单：',
  'friend.noFriends': '还没有仙友，去管理中结识几位吧',
  'friend.nobodyBanned': '黑名单空空如也',
  'friend.receive': '领取',
  'friend.give': '赠送',
  'friend.given': '已赠送',
  'friend.remove': '移除',
  'friend.manage': '仙友管理',
  'friend.giveAll': '一键赠领',
  'friend.yichuheimingdan': '确定将{0}移出黑名单吗？',
  'friend.applied': '申请已发出',
  'friend.duifangyishinidehaoyou': '对方已是你的仙友',
} as const

declare module '../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
