/** The player's values about the guild: module 4, and its badges. */
export const GuildVal = {
  Keys: {
    signTime: 1,
    lastOutTime: 2,
    /** challenges of the boss today */
    fight_count: 4,
    mail_daily: 7,
    /** how often the player has left a guild */
    out_num: 8,
    zhaomu_time: 9,
    /** challenges that a privilege has added; they also count among the others */
    privilegeFreeNum: 10,
  },
  Red: {
    hall: 700603,
    sign: 70060301,
    boss: 700604,
    freeBoss: 70060401,
    apply: 700605,
    applicants: 70060501,
    recruit: 70060502,
  },
} as const

export const GuildPostEnum = { member: 1, sur_leader: 2, leader: 3 } as const

/** the change that a message about a member reports */
export const MemberAction = { listed: 0, joined: 1, changed: 2, left: 3 } as const

/** Lines of the guild's log, as rows of `Guild/LogString`. */
export const GuildLog = {
  founded: 1,
  joined: 2,
  left: 3,
  dismissed: 4,
  post: 5,
  leader: 6,
  level: 7,
  signed: 8,
} as const
