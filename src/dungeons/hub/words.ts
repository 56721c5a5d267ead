/**
 * Holds the texts of the dungeon pages by key, with {0} where a value is filled in. The Words
 * registry below takes its keys from this object, so a new text needs no second entry there.
 */
export const words = {
  'copy.jinduxceng': '已通{0}层',
  'copy.sd': '扫荡',
  'copy.mfcs2': '免费次数',
  'copy.paimingwsb': '排名：未上榜',
  'copy.paimingdi': '排名：第{0}名',
  'copy.benfudi': '本服第{0}名',
  'copy.benfuwsb': '本服未上榜',
  'copy.kuafudui': '跨服第{0}名',
  'copy.kuafuwsb': '跨服未上榜',
  'copy.juliwanfakaiqi': '距开启 {0}',
  'copy.julibenqijieshu': '本期剩余 {0}',
  'copy.gkanew': '第',
  'copy.tgkqms': '通关第{0}关开启',
  'common.jindu': '进度',
  'common.jqqd': '敬请期待',
  'nineBattle.nobattle': '尚未挑战',
  'nineBattle.jinricansannum': '今日可扫荡{0}次',
  'wonderland.kaiqishijian': '静候开启',
  'copy.freeSweepStays': '必须勾选免费扫荡',
  'copy.and': '且',
} as const

declare module '../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
