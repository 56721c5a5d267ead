/**
 * Holds the texts of the egg event by key. The keys jindan.1 and jindan.2 are built from the stage
 * number, and the chosen text fills the {0} of jindan.timeDes.
 */
export const words = {
  'jindan.timeDes': '{0}剩余',
  'jindan.1': '成长期',
  'jindan.2': '砸蛋期',
  'jindan.gride': '{0}阶金蛋',
  'jindan.rate': '{0}倍返还',
  'jindan.zd': '砸金蛋',
  'jindan.noMoney': '蛋中尚无存玉，无可返还',
  'jindan.daojsi': '{0}后下架',
  'jindan.quests': '金蛋任务',
  'jindan.pack': '金锤礼包',
  'jindan.none': '今日已无任务，明日再来',
  'jindan.saved': '蛋中存玉',
  'jindan.packTip': '金锤一柄，砸开金蛋，蛋中存玉成倍返还',
  'jindan.noHammer': '金锤不足，请前往获得',
  'jindan.stillGrows': '成长期结束后可进行砸蛋',
} as const

declare module '../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
