import { schema } from './schema'

/** The guild war on the map of hexagons. Ids of roles and guilds are texts here. */
export const ziroduv = schema(
  {
    Req_Tdhw_Team: { formation_id: [1, 'int32'] },
    /** 0: the present season */
    Req_Tdhw_Season: { season: [1, 'int32'] },
    Req_Tdhw_Build: { id: [1, 'int32'] },
    Req_Tdhw_March: { id: [1, 'int32'], distance: [2, 'int32'] },
    /** "0": the guard of the building */
    Req_Tdhw_Role: { role_id: [1, 'string'] },
    Req_Tdhw_Auto: { auto: [1, 'int32'] },

    /** A player's team; missing fields haven't changed. Guards have no name, and "0" as their guild. */
    Tdhw_Role: {
      role_id: [1, 'string'],
      guild_id: [2, 'string?'],
      guild_name: [3, 'name?'],
      head: [4, 'int32?'],
      head_frame: [5, 'int32?'],
      power: [6, 'string?'],
      lives: [7, 'int32?'],
      role_name: [8, 'name?'],
      score: [9, 'int32?'],
      vit: [10, 'int32?'],
      state: [11, 'int32?'],
    },
    /** the player's team: `build_id` is its home, `id` its place */
    Tdhw_Own: {
      vit: [1, 'int32'],
      lives: [2, 'int32'],
      build_id: [3, 'int32'],
      id: [4, 'int32'],
      state: [5, 'int32'],
      time: [6, 'int32'],
    },
    /** a march from `src_id` to `id`: `time` is the rest of `pos` seconds */
    Tdhw_March: {
      role_id: [1, 'string'],
      guild_id: [2, 'string'],
      state: [3, 'int32'],
      id: [4, 'int32'],
      src_id: [5, 'int32'],
      time: [6, 'int32'],
      pos: [7, 'int32'],
    },
    Tdhw_Build: {
      id: [1, 'int32'],
      /** "0": the building belongs to no guild */
      guild_id: [2, 'string'],
      guild_name: [3, 'name'],
      head_defend: [4, 'int32[]'],
      /** full if it is missing */
      hp: [5, 'int32?'],
      /** 1 while the building is attacked */
      state: [6, 'int32'],
    },
    /** `apply_time` is 0 until the guild has signed up */
    Tdhw_State: { stage: [1, 'int32'], time: [2, 'int32'], apply_time: [3, 'int64'], map_id: [4, 'int32'] },
    Tdhw_Season: {
      stage: [1, 'int32'],
      season: [2, 'int32'],
      time: [3, 'int32'],
      start_time: [4, 'int64'],
      sign_num: [5, 'int32'],
      apply_time: [6, 'int64'],
      auto: [7, 'int32'],
    },
    /** `queue_type` 1: the team attacks; otherwise it defends */
    Tdhw_Queued: { queue_type: [1, 'int32'], id: [2, 'int32'], role_info: [3, 'Tdhw_Role'] },
    Tdhw_Fight: {
      id: [1, 'int32'],
      attacker_info: [2, 'Tdhw_Role'],
      defender_info: [3, 'Tdhw_Role'],
      time: [4, 'int32'],
    },
    Tdhw_Guild: {
      guild_id: [1, 'string'],
      guild_name: [2, 'name'],
      flag: [3, 'int32'],
      flag_sign: [4, 'int32'],
      /** the guild's leader */
      role_name: [5, 'name'],
      power: [6, 'string'],
      score: [7, 'int32'],
    },
    Tdhw_Rank_Guild: { season: [1, 'int32'], index: [2, 'int32'], guild_info: [3, 'Tdhw_Guild'] },
    Tdhw_Rank_Role: { season: [1, 'int32'], index: [2, 'int32'], role_info: [3, 'Tdhw_Role'] },
    Tdhw_Result: { rank_guild: [1, 'int32'], rank_role: [2, 'int32'] },
    /** `queue_type` 1: the attackers, 2: the defenders, 3: the fighting teams */
    Tdhw_Left: { queue_type: [1, 'int32'], id: [2, 'int32'], role_id: [3, 'string'] },
    Tdhw_Home: { key: [1, 'string'], value: [2, 'int32'] },
    Tdhw_Homes: { guild_home: [1, 'Tdhw_Home[]'] },
    Tdhw_Tips: {
      tips_type: [1, 'int32'],
      attack: [2, 'Tdhw_Role?'],
      defense: [3, 'Tdhw_Role?'],
      kill_count: [4, 'int32?'],
    },
    Tdhw_Member: {
      role_id: [1, 'string'],
      head: [2, 'int32'],
      head_frame: [3, 'int32'],
      role_name: [4, 'name'],
      kill_count: [5, 'int32'],
      attack_count: [6, 'int32'],
    },
    Tdhw_Members: { role_info: [1, 'Tdhw_Member[]'] },
    /** a fight at building `id`; `result` 1: the attacker has won, 2: the defender */
    Tdhw_Report: {
      id: [1, 'int32'],
      attack: [2, 'Tdhw_Role'],
      defense: [3, 'Tdhw_Role'],
      result: [4, 'int32'],
      time: [5, 'int64'],
      uuid: [6, 'string'],
    },
    /** the reports of one member */
    Tdhw_Reports: { role_id: [1, 'string'], report: [2, 'Tdhw_Report[]'] },
    Tdhw_Formation: { role_info: [1, 'Tdhw_Role'], formation: [2, 'Battle_Report_Team'] },
    Tdhw_Place: { index: [1, 'int32'] },
  },
  {
    signUpForZiroDuv: [17301, 'Msg'],
    ziroDuv: [17302, 'Msg'],
    standUpInZiroDuv: [17304, 'Msg'],
    beRebornInZiroDuv: [17305, 'Msg'],
    lineUpForZiroDuv: [17306, 'Req_Tdhw_Team'],
    hurryInZiroDuv: [17307, 'Msg'],
    ziroDuvSeason: [17308, 'Req_Tdhw_Season'],
    ziroDuvBuilding: [17309, 'Req_Tdhw_Build'],
    ziroDuvAttackers: [17310, 'Req_Tdhw_Build'],
    ziroDuvDefenders: [17311, 'Req_Tdhw_Build'],
    ziroDuvFights: [17312, 'Req_Tdhw_Build'],
    marchInZiroDuv: [17313, 'Req_Tdhw_March'],
    strikeInZiroDuv: [17314, 'Req_Tdhw_Role'],
    ziroDuvPeopleRanks: [17315, 'Req_Tdhw_Season'],
    ziroDuvGuildRanks: [17316, 'Req_Tdhw_Season'],
    ziroDuvHomes: [17317, 'Msg'],
    leaveZiroDuv: [17318, 'Msg'],
    ziroDuvMembers: [17319, 'Msg'],
    ziroDuvReports: [17320, 'Req_Tdhw_Role'],
    ziroDuvTeam: [17321, 'Req_Tdhw_Role'],
    signUpByItself: [17322, 'Req_Tdhw_Auto'],
  },
  {
    ownZiroDuv: [37302, 'Tdhw_Own'],
    ziroDuvMarch: [37303, 'Tdhw_March'],
    ziroDuvBuilding: [37304, 'Tdhw_Build'],
    ziroDuvClock: [37305, 'Tdhw_State'],
    ziroDuvSeason: [37308, 'Tdhw_Season'],
    ziroDuvPlaceTold: [37309, 'Msg'],
    ziroDuvArrival: [37310, 'Tdhw_Queued'],
    ziroDuvFight: [37311, 'Tdhw_Fight'],
    ziroDuvGuildRank: [37312, 'Tdhw_Rank_Guild'],
    ziroDuvPersonRank: [37313, 'Tdhw_Rank_Role'],
    ziroDuvResult: [37315, 'Tdhw_Result'],
    ziroDuvLeaving: [37316, 'Tdhw_Left'],
    ziroDuvHomes: [37317, 'Tdhw_Homes'],
    ziroDuvMarchOver: [37318, 'Req_Tdhw_Role'],
    ziroDuvTip: [37319, 'Tdhw_Tips'],
    ziroDuvMembers: [37320, 'Tdhw_Members'],
    ziroDuvReports: [37321, 'Tdhw_Reports'],
    ziroDuvTeam: [37322, 'Tdhw_Formation'],
    ownZiroDuvPlace: [37323, 'Tdhw_Place'],
  },
)

declare module './schema' {
  interface Parts {
    ziroduv: typeof ziroduv
  }
}
