/** Kinds of codes: the first three digits. Two pairs of names share a value. */
export enum SystemType {
  beastSoul = 38,

  Development = 100,
  DevelopmentPartner = 120,
  Beauty = 121,
  Fairy = 122,
  Matrix = 123,
  Precious = 124,
  Role = 129,

  Item = 200,
  Consum = 201,
  SoulBox = 202,
  LimitAct = 203,
  NormalBox = 204,
  ChooseBox = 205,
  RandomBox = 206,
  Appearance = 207,
  PartnerSkin = 210,
  PartnerChip = 220,
  BeautyChip = 221,
  TreasureChip = 222,
  FairyChip = TreasureChip,
  MatrixChip = 223,
  PreciousChip = 224,

  Equipment = 310,
  Treasured = 320,
  Lifecase = 330,
  Plaid = 340,
  Soul = 350,
  Flame = 351,
  Relic = 360,
  Spirit = 370,
  beast = 380,

  Skill = 400,
  CardSkill = 420,
  SkillBeauty = 421,
  SkillTreasure = 430,
  PartnerSkill = 462,
  Status = 500,
  SkillPassive = 700,

  Head = 600,
  Image = 601,
  HeadFrame = 602,
  Title = 603,
  Rider = 604,
  ChatFrame = 606,
  BackDecoration = 607,
  ExploreBg = 608,
  FarmBg = 609,
  CardSkin = 610,
  PartnerSkinImage = CardSkin,
  CallingCard = 620,

  Goods = 900,
}

export const Quality = { All: 0, Green: 1, Blue: 2, Purple: 3, Orange: 4, Red: 5, Color: 6 } as const

/** The races of partners. Creation can stand in for every other race. */
export const Race = { Heaven: 1, Ocean: 2, Hakkou: 3, Hell: 4, Creation: 5 } as const

/** Palettes in which a quality is shown. */
export const QualityType = {
  None: 0,
  Common: 1,
  Drak: 2,
  TipsName: 3,
  Equip: 4,
  Ruins: 5,
  Job: 6,
  Race: 7,
  Realm_Label: 8,
  Realm_Outline: 9,
  Tujian: 10,
  TujianOut: 11,
  Battle: 12,
  BattleOut: 13,
  Format: 14,
  Role_Item_Label: 15,
  Role_Item_Outline: 16,
  Plaid_Outline: 17,
  Soul_Skill: 18,
  Divinity_War_Zone_Outline: 19,
  SpringRecord: 51,
} as const

/** Kinds of tutorial steps. */
export const GuideType = {
  chat1: 1,
  finger: 2,
  event: 3,
  dray: 4,
  weak: 5,
  chat6: 6,
  fight: 7,
  chat8: 8,
  lock: 998,
} as const

/** Families of paid gifts: the gift id without its last two digits. */
export const RechargeType = { czth: 2104, mrlb: 2015, mrlb1: 8003, mzlb: 2016, mylb: 2017, svip: 2018 } as const

/** The kind of look that an item grants. */
export const Appearance = { title: 2, headframe: 5, ride: 6, prompt: 7 } as const

export const SYSTEM_TYPE_NAME: { readonly [kind: number]: string | undefined } = {
  [SystemType.CardSkin]: '异兽皮肤',
  [SystemType.Image]: '仙装',
  [SystemType.Rider]: '灵骑',
  [SystemType.BackDecoration]: '背饰',
  [SystemType.Head]: '头像',
  [SystemType.HeadFrame]: '头像框',
  [SystemType.Title]: '称号',
  [SystemType.ChatFrame]: '聊天气泡',
  [SystemType.ExploreBg]: '冒险场景',
  [SystemType.FarmBg]: '仙府场景',
}

// these two also lead from a value back to its name
export enum SysTipsLayerType {
  stayLayer = 0,
  timeLayer = 1,
}

export enum SysTipsType {
  stayType = 1,
  timeType = 2,
}
