/** The player's values about the free fights: module 226, and its badges. */
export const GuildFreepkVal = {
  Keys: {
    startTime: 1,
    endTime: 2,
    /** the guild for which the player takes part; 0 for none */
    lockGuildId: 3,
    /** number of used free matches */
    comPkCost: 4,
    /** time from which used matches are given back */
    preRelCostTime: 5,
    /** matches and challenges paid today */
    dayItemCost: 6,
    /** number of guilds whose players were all beaten: each makes the next guild worth more points */
    preSucCost: 7,
    /** the player's guild was attacked */
    myBeAck: 8,
  },
  /** kinds of quests: the same numbers are the keys of their progress */
  Quest: { matches: 11, beaten: 12, guilds: 13, score: 14 },
  Red: {
    MainId: 700608,
    CanSearch: 70060801,
    ToAct: 70060802,
    TaskCanGet: 70060803,
    CanGetGift: 70060804,
  },
} as const

/** The running match: values of module 227. The HP of each partner is stored beside them, by the partner's code. */
export const GuildFreepk2Val = {
  Keys: { searGuildId: 1, costPower: 2, extMsg: 3, pkType: 4, costNum: 5, score: 6, lianSuc: 7 },
  /** the boost is text */
  _default: { 1: 0, 2: 0, 3: '0', 6: 0, 7: 0 },
} as const

/** The key under which the claim of a quest's award is stored. */
export const claimKey = ({ task, id }: { readonly task: number; readonly id: number }): number => 100 * task + id

/** The ways to start a match with a guild. */
export const MeleeWay = { match: 1, challenge: 2, revenge: 3 } as const
export type MeleeWay = (typeof MeleeWay)[keyof typeof MeleeWay]
