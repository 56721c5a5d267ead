/**
 * Holds the Chinese texts for the hero's screens by key, and adds the keys to the shared Words
 * type. Numbers in braces are places for the arguments of localized, counted from 0.
 */
export const words = {
  'cards.title2': '同行',
  'cards.title5': '仙职',
  // VIP levels
  'role.VIP': 'VIP{0}',
  'role.SVIP': 'SVIP{0}',
  'role.viptequan': '已解锁VIP{0}特权',
  'role.sviptequan': '已解锁SVIP{0}特权',
  'role.vipGift': 'VIP{0}礼包，可用{1}{2}购买',
  // the hero's office
  'role.jobs': '仙职一览',
  'role.privileges': '特权',
  'role.noPrivileges': '暂无特权',
  'role.raiseJob': '晋升',
  // ways of cultivation
  'role.ways': '修行之道',
  'role.waySkills': '神通功法',
  'role.skillPlaces': '功法搭配',
  'role.dqzy': '当前道途',
  'role.xzzy': '转修此道',
  'role.shifougenghuanzhiye': '是否转修{0}？',
  'role.yizhuangpei': '已装配',
  'equip.zhuangpei': '装配',
  'role.skillInUse': '正在使用{0}',
  'role.stepsMissing': '（还差{0}重）',
  'role.changeSex': '变更性别',
  'role.heroPanels': '主角面板',
  // companions beside the line-up
  'role.powerPlaces': '神通',
  'role.fairyPlaces': '仙侣',
  'role.artifactPlace': '神器',
  'role.toMansion': '前往仙府',
  'beauty.openlevel': '主角突破{0}级后开启',
} as const

declare module '../../app/registry' {
  // Only the keys are merged in, so a new text needs just its entry above. The order of arguments
  // isn't checked: 'role.vipGift' takes level, price, then the currency's name.
  interface Words extends Record<keyof typeof words, true> {}
}
