import { schema } from './schema'

const person = { role_id: [1, 'int64'], name: [2, 'name'], head: [3, 'int32'] } as const

/** Open fights between guilds. */
export const guildMelee = schema(
  {
    /** the share that is added to the player's team, as a text like in the tables */
    Req_Melee_Boost: { boost: [1, 'string'] },
    Req_Melee_Role: { role_id: [1, 'int64'] },
    Req_Melee_Quest: { key: [1, 'int32'] },
    Req_Melee_Pack: { charge_id: [1, 'int32'], num: [2, 'int32'] },
    Req_Melee_Guild: { guild_id: [1, 'int64'] },
    /** `skip` 1: one of many fights that aren't shown */
    Req_Melee_Fight: { role_id: [1, 'int64'], verify_data: [2, 'Verify_Data?'], skip: [3, 'int32?'] },
    /** a player who has beaten many members of one guild */
    Melee_Notice: {
      ...person,
      /** the beaten guild */
      guild_id: [4, 'int64'],
      guild_name: [5, 'name'],
      /** the reason of the fights: 1 matched, 2 challenged, 3 revenge */
      challenge_type: [6, 'int32'],
      /** no member of that guild was left */
      win: [7, 'bool'],
      win_times: [8, 'int32'],
      time: [9, 'int64'],
      /** this player can't be challenged */
      forbid: [10, 'bool'],
      /** this player's guild */
      challenge_guild_id: [11, 'int64'],
    },
    /** a player who has attacked the own guild */
    Melee_Revenge: {
      ...person,
      guild_id: [4, 'int64'],
      guild_name: [5, 'name'],
      challenge_type: [6, 'int32'],
      challenge_result: [7, 'bool'],
      win_times: [8, 'int32'],
      /** the points that every member has lost */
      score: [9, 'int32'],
      challenge_guild_id: [10, 'int64'],
    },
    Melee_Member: {
      ...person,
      post: [4, 'int32'],
      power: [5, 'string'],
      score: [6, 'int32'],
      online: [7, 'bool'],
      /** beaten in the player's match */
      status: [8, 'bool'],
    },
    Melee_Members_End: { guild_id: [1, 'int64'] },
    Melee_Team: { role_id: [1, 'int64'], team: [2, 'Battle_Report_Team'] },
    /** possible opponents, and the points for each of them */
    Melee_Rivals: { role_id: [1, 'int64[]'], score: [2, 'int32[]'] },
    Melee_Match: { guild_id: [1, 'int64'], name: [2, 'name'], flag: [3, 'int32'], flag_sign: [4, 'int32'] },
    Melee_Guild: {
      guild_id: [1, 'int64'],
      name: [2, 'name'],
      level: [3, 'int32'],
      flag: [4, 'int32'],
      flag_sign: [5, 'int32'],
      bulletin: [6, 'string'],
      role_count: [7, 'int32'],
    },
    /** the result of a match */
    Melee_End: {
      award: [1, 'Int_Int[]'],
      guild_id: [2, 'int64'],
      name: [3, 'name'],
      win_times: [4, 'int32'],
      score: [5, 'int32'],
      rival_score: [6, 'int32'],
      win: [7, 'bool'],
    },
    /** `win_times`: the number of victories that have restored HP; absent if they haven't */
    Melee_Score: { score: [1, 'int32'], win_times: [2, 'int32?'] },
  },
  {
    findMeleeMatch: [18801, 'Msg'],
    chooseMeleeBoost: [18802, 'Req_Melee_Boost'],
    takeMeleeRevenge: [18803, 'Req_Melee_Role'],
    challengeMeleeGuild: [18804, 'Req_Melee_Role'],
    claimMeleeQuest: [18805, 'Req_Melee_Quest'],
    meleeNotices: [18806, 'Msg'],
    meleeRevenges: [18807, 'Msg'],
    buyMeleePack: [18808, 'Req_Melee_Pack'],
    meleeMembers: [18809, 'Req_Melee_Guild'],
    endMeleeFight: [18810, 'Req_Melee_Fight'],
    meleeTeam: [18811, 'Req_Melee_Role'],
    meleeGuild: [18812, 'Req_Melee_Guild'],
  },
  {
    meleeNotice: [38801, 'Melee_Notice'],
    meleeRevenge: [38802, 'Melee_Revenge'],
    meleeMember: [38803, 'Melee_Member'],
    meleeMembersEnd: [38804, 'Melee_Members_End'],
    meleeTeam: [38805, 'Melee_Team'],
    meleeRivals: [38806, 'Melee_Rivals'],
    meleeMatch: [38807, 'Melee_Match'],
    meleeGuild: [38808, 'Melee_Guild'],
    meleeEnd: [38810, 'Melee_End'],
    meleeScore: [38811, 'Melee_Score'],
    meleeNews: [38812, 'Msg'],
  },
)

declare module './schema' {
  interface Parts {
    guildMelee: typeof guildMelee
  }
}
