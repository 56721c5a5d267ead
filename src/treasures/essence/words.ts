// Texts of the screens about essences; "{0}" stands for a parameter.
export const words = {
  'equip.zjLock1': '神器{0}星后，可开启专精',
  'equip.zjLock2': '圣器{0}星后，可开启专精',
  'equip.shengqiqilingjiesuo': '圣器{0}星后开启',
  'equip.zjBreak': '神器达到{0}星后方可突破',
  'equip.zjBreak1': '圣器达到{0}星后方可突破',
  'equip.xuanzezhuanjing': '请先选择专精之道',
  'equip.jiesuochenggong': '专精开启成功',
  'equip.qiehuanchenggong': '更换成功',
  'equip.jijie': '{0}级{1}阶',
  'equip.shenqizhuanjing': '神器专精：',
  'equip.shengqizhuanjing': '圣器专精：',
  'equip.zhuanjingtishi1': '神器{0}星时，各开启一个技能',
  'equip.zhuanjingtishi2': '圣器{0}星时，各开启一个技能',
  'equip.chooseEssence': '选择专精',
  'equip.qiehuan': '更换',
  'equip.zhuanjingxiaohao': '更换专精需消耗{0}x{1}，等级与突破保留，是否继续？',
  'equip.chongfuxuanze': '已是当前所选',
  'equip.jineng': '{0}·技能{1}',
  'equip.chooseEssenceSkill': '选择技能',
  'equip.noEssenceSkill': '此位尚未选择技能',
  'equip.essenceSkills': '技能提升',
  'equip.essenceFull': '专精已至圆满',
  'equip.current': '当前',
  'tips.zhuanjingtopo': '（专精{0}级突破后解锁）',
  'equip.starAnd': '星、',
} as const

/**
 * Makes the keys above known to the registry's Words type. They are taken from the object itself,
 * so a text added there needs no second entry here.
 */
declare module '../../app/registry' {
  // The value `true` carries no meaning; only the keys count. A key such as 'equip.jijie' takes
  // two parameters, so 5 and 2 give "5级2阶".
  interface Words extends Record<keyof typeof words, true> {}
}
