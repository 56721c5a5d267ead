import { schema } from './schema'

/** The war of guilds among servers. */
export const guildWar = schema(
  {
    Req_War_Guild: { guild_id: [1, 'int64'] },
    Req_War_Fight: { player_id: [1, 'int64'], difficulty: [2, 'int32'] },
    Req_War_Role: { role_id: [1, 'int64'] },
    /** a defender */
    War_Member: {
      guild_id: [1, 'int64'],
      role_id: [2, 'int64'],
      team_list: [3, 'Battle_Report_Team'],
      /** stars that attackers have taken from the defender */
      star: [4, 'int32'],
      /** the number of the defender's successful defences */
      defense: [5, 'int32'],
    },
    War_Base: {
      guild_id: [1, 'int64'],
      attack_guild_id: [2, 'int64'],
      guild_name: [3, 'name'],
      flag: [4, 'int32'],
      flag_sign: [5, 'int32'],
      star: [6, 'int32'],
      score: [7, 'int32'],
      sum_score: [8, 'int32'],
      win_count: [9, 'int32'],
      fail_count: [10, 'int32'],
    },
    War_Log: {
      /** the guild to whose log this entry belongs */
      guild_id: [1, 'int64'],
      role_id: [2, 'int64'],
      is_attack: [3, 'int32'],
      /** 1: the challenger has won */
      result: [4, 'int32'],
      time: [5, 'int64'],
      difficult: [6, 'int32'],
      challenge_team: [7, 'Battle_Report_Team'],
      rival_guild_id: [8, 'int64'],
      rival_role: [9, 'int64'],
      server_id: [10, 'int32'],
    },
    /** `type` 2 and 3: the player's guild takes no part */
    War_Own: { type: [1, 'int32'], fight_count: [2, 'int32'], role_list: [3, 'int64[]'] },
    War_Fight: { team: [1, 'Battle_Report_Team'], begin_seed: [2, 'int32'] },
  },
  {
    warGuild: [16001, 'Req_War_Guild'],
    fightInWar: [16002, 'Req_War_Fight'],
    warRole: [16003, 'Req_War_Role'],
    sweepInWar: [16004, 'Req_War_Role'],
    warLog: [16005, 'Req_War_Guild'],
  },
  {
    warMember: [36001, 'War_Member'],
    warGuild: [36002, 'War_Base'],
    warLog: [36003, 'War_Log'],
    ownWar: [36004, 'War_Own'],
    warFight: [36005, 'War_Fight'],
  },
)

declare module './schema' {
  interface Parts {
    guildWar: typeof guildWar
  }
}
