import type { Message } from '../../../proto'

/** Things that the server gives, and the way to show them. */
export type Award = Message<'Res_Award'>

/** Kinds of awards; those above 100000 are activity ids. */
export const ResAwardType = {
  CommonWin: 0,
  CommonTips: 1,
  Treasure: 3,
  Trans: 4,
  Beauty: 5,
  TreasureUpStar: 6,
  ComposePartner: 8,
  HatchAutoBag: 9,
  ExploreAward: 10,
  IncubateAward: 11,
  firstCharge: 12,
  Mining: 13,
  Canbao: 14,
  PrayGod: 15,
  Xunxian: 16,
  FairyTreeGain: 17,
  TreasureReset: 18,
  RelicReset: 19,
  AutoMining: 20,
  Divinity: 21,
  Matrix: 22,
  DemonMonkeyFall: 23,
  HeavenCity: 24,
  HeavenFire: 25,
  FairyDemonHall: 26,
  Fight: 999,
  JinDan: 2336,
  Xianling: 14801,
  RedPaper: 100901,
  XYTanBao: 200401,
  Xuezhao: 200501,
  LabaDiceCard: 501651,
} as const
