/*
 * Covers a guild's life from founding to leaving. `foundGuild` and `changeGuild` both send a
 * `Guild_Plan`, so a change may leave texts empty to keep them. Applications are answered one by
 * one, or all at once with role 0, and a member who leaves is reported as a `Guild_Member` with
 * action 3. Don't confuse `foundGuild`, which founds one, with the server's `foundGuilds`, which
 * has the same shape as `guilds` and differs only by id. A list must fit into one frame:
 * `serverFrame` throws if it exceeds 65535 bytes with its 4-byte header.
 */
import { schema } from './schema'

/** Guilds: their members, applications and leadership. */
export const guild = schema(
  {
    /** the settings of a new guild, and later changes; empty texts change nothing */
    Guild_Plan: {
      guild_name: [1, 'string'],
      guild_bulletin: [2, 'string'],
      /** 1: the leaders decide about applications */
      check: [3, 'int32'],
      need_power: [4, 'string'],
      flag: [5, 'int32'],
      flag_sign: [6, 'int32'],
    },
    Req_Guild: { guild_id: [1, 'int64'] },
    Req_Guild_Search: { guild_id: [1, 'string'], guild_name: [2, 'string'] },
    Req_Guild_Post: { role_id: [1, 'int64'], post: [2, 'int32'] },
    /** role 0: all applicants */
    Req_Guild_Answer: { role_id: [1, 'int64'], agree: [2, 'int32'] },
    Req_Guild_Kickout: { role_id: [1, 'int64'] },
    Req_Guild_Log: { last_begin_logId: [1, 'int32'] },
    Req_Guild_Mail: { content: [1, 'string'] },
    Req_Guild_Recruit: { msg: [1, 'int32'], dec: [2, 'string'] },
    Guild_Data: {
      guild_id: [1, 'int64'],
      guild_name: [2, 'name'],
      guild_bulletin: [3, 'string'],
      level: [4, 'int32'],
      exp: [5, 'int32'],
      guild_power: [6, 'string'],
      flag: [7, 'int32'],
      flag_sign: [8, 'int32'],
      check: [9, 'int32'],
      need_power: [10, 'string'],
    },
    /** a guild as other players see it */
    Guild_Summary: {
      id: [1, 'int64'],
      name: [2, 'name'],
      level: [3, 'int32'],
      count: [4, 'int32'],
      guild_power: [5, 'string'],
      need_power: [6, 'string'],
      check: [7, 'int32'],
      flag: [8, 'int32'],
      flag_sign: [9, 'int32'],
      guild_bulletin: [10, 'string'],
      leader_name: [11, 'name'],
      leader_role_id: [12, 'int64'],
      leader_vip: [13, 'int32'],
      leader_head: [14, 'int32'],
      leader_head_frame: [15, 'int32'],
      leader_sex: [16, 'int32'],
      leader_title: [17, 'int32'],
    },
    Res_Guilds: { list: [1, 'Guild_Summary[]'] },
    Guild_Member: {
      guild_id: [1, 'int64'],
      role_id: [2, 'int64'],
      role_name: [3, 'name'],
      role_head: [4, 'int32'],
      power: [5, 'string'],
      post: [6, 'int32'],
      /** 0: online */
      last_offline_time: [7, 'int64'],
      /** 3: has left the guild */
      action: [8, 'int32'],
      point: [9, 'int32'],
      today_point: [10, 'int32'],
      refining: [11, 'int32'],
      vip_level: [12, 'int32'],
      title: [13, 'int32'],
      show_vip: [14, 'int32'],
    },
    /** the player's application; action 0 takes it back */
    Guild_Application: { guild_id: [1, 'int64'], action: [2, 'int32'] },
    Guild_Applicant: { role_id: [1, 'int64'], name: [2, 'name'], head: [3, 'int32'], action: [4, 'int32'] },
    Guild_Applications: { guilds: [1, 'int64[]'] },
    Guild_Event: { time: [1, 'int64'], string_id: [2, 'int32'], params: [3, 'name[]'] },
    Res_Guild_Log: { list: [1, 'Guild_Event[]'] },
  },
  {
    foundGuild: [10701, 'Guild_Plan'],
    applyToGuild: [10702, 'Req_Guild'],
    guilds: [10703, 'Msg'],
    searchGuilds: [10704, 'Req_Guild_Search'],
    signInAtGuild: [10705, 'Msg'],
    givePost: [10706, 'Req_Guild_Post'],
    answerApplicant: [10707, 'Req_Guild_Answer'],
    dismissMember: [10708, 'Req_Guild_Kickout'],
    leaveGuild: [10709, 'Msg'],
    guildLog: [10710, 'Req_Guild_Log'],
    changeGuild: [10711, 'Guild_Plan'],
    joinGuild: [10714, 'Req_Guild'],
    guildMembers: [10715, 'Req_Guild'],
    guild: [10716, 'Req_Guild'],
    mailGuild: [10717, 'Req_Guild_Mail'],
    recruit: [10731, 'Req_Guild_Recruit'],
  },
  {
    guild: [30701, 'Guild_Data'],
    guildApplication: [30702, 'Guild_Application'],
    guilds: [30703, 'Res_Guilds'],
    foundGuilds: [30704, 'Res_Guilds'],
    guildMember: [30706, 'Guild_Member'],
    guildLog: [30710, 'Res_Guild_Log'],
    guildApplicant: [30798, 'Guild_Applicant'],
    guildApplications: [30799, 'Guild_Applications'],
  },
)

/**
 * This counts as an extension of an existing module only because the file is a module itself,
 * through its import and export. In a plain script the same words would try to declare a new
 * module, which a relative path doesn't allow.
 */
declare module './schema' {
  // The interface needs the exact name `Parts`; under another name it would compile as a new
  // interface and add nothing to the shared one.
  interface Parts {
    /**
     * After `typeof` the name means the exported constant, not this property nor the request
     * `guild` in the tables. Renaming the constant therefore needs a change on the right side,
     * while the key on the left can stay.
     */
    guild: typeof guild
  }
}
