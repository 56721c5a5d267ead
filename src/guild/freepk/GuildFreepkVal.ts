/** What the server keeps of the player for the free fights: values of module 226, and badges. */
export const GuildFreepkVal = {
  Keys: {
    startTime: 1,
    endTime: 2,
    /** the guild that takes part; 0 for none */
    lockGuildId: 3,
    /** free matches that were used */
    comPkCost: 4,
    /** since when they come back */
    preRelCostTime: 5,
    /** matches and challenges that were paid for today */
    dayItemCost: 6,
    /** guilds that were beaten to the last today: each makes the next one worth more */
    preSucCost: 7,
    /** others have come for the own guild */
    myBeAck: 8,
  },
  /** kinds of quests: their progress lies under the same keys */
  Quest: { matches: 11, beaten: 12, guilds: 13, score: 14 },
  Red: {
    MainId: 700608,
    CanSearch: 70060801,
    ToAct: 70060802,
    TaskCanGet: 70060803,
    CanGetGift: 70060804,
  },
} as const

/** The running match: values of module 227. Beside them lie the HP of each partner, by its code. */
export const GuildFreepk2Val = {
  Keys: { searGuildId: 1, costPower: 2, extMsg: 3, pkType: 4, costNum: 5, score: 6, lianSuc: 7 },
  /** the boost is text */
  _default: { 1: 0, 2: 0, 3: '0', 6: 0, 7: 0 },
} as const

/** Where it is kept that a quest's award was claimed. */
export const claimKey = ({ task, id }: { readonly task: number; readonly id: number }): number => 100 * task + id

/** How somebody comes to fight a guild. */
export const MeleeWay = { match: 1, challenge: 2, revenge: 3 } as const
export type MeleeWay = (typeof MeleeWay)[keyof typeof MeleeWay]
