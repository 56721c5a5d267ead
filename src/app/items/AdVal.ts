/** The badges of the places that offer ads. */
export const AdVal = {
  Red: { Explore: 701405, XianFu: 701804, JuLing: 701102, Movie: 70200410, NoAdMoie: 70200421 },
} as const

/** Where the game offers an ad. */
export const AdType = {
  Explore: 1,
  XianLing: 2,
  XianFu: 3,
  ShopRefresh: 4,
  XunBao: 5,
  JuLing: 6,
  AdGift: 7,
  MiningT: 8,
  MiningD: 9,
  MiningZ: 10,
  DayGift: 11,
  TianMoRebirth: 12,
  TanBao: 13,
  CangBao: 14,
  XunXian: 15,
  SignAgain: 16,
  TrunkGift: 17,
  Hook: 18,
  GuildTask: 19,
} as const
export type AdType = (typeof AdType)[keyof typeof AdType]

/** privilege of the hero's job: more ads of the idle battle */
export const MORE_IDLE_ADS = 11

/** Steps that the statistics of ads count. */
export const AdUploadSrc = { Show: 1, Click: 2, Over: 3 } as const

/** Module 107: watches of a place at its type, the moment of the last one at 100 times that. */
export const lastWatchKey = (type: number): number => 100 * type
/** Changes when all counters begin anew. */
export const RESET_KEY = 1111
