import { schema } from './schema'

/** The war of guilds for the realms. */
export const realms = schema(
  {
    Sjzc_Plain: {},
    Sjzc_Pos: { pos_id: [1, 'int32'] },
    Req_Sjzc_Fight: { target_id: [1, 'int64'] },
    /** 1: the player opens the map, 0: he closes it */
    Sjzc_Watch: { type: [1, 'int32'] },

    Res_Sjzc_Map_One: {
      pos_id: [1, 'int32'],
      /** the guild that holds the place; empty if it is free */
      guild_id: [2, 'string'],
      /** guild -> the number of its players here */
      guild_num: [3, 'Int_Int[]'],
      guild_time: [4, 'Int_Int[]'],
      is_high: [5, 'bool'],
      /** the time from which the place is protected */
      last_end_time: [6, 'int64'],
      progress_guild_id: [7, 'string'],
      /** completed seconds of a takeover that is interrupted */
      pause_time: [8, 'int64'],
      /** the time at which the takeover is complete; below 0 for the time at which it will be given up */
      last_time: [9, 'int64'],
    },
    Res_Sjzc_Pos_One: {
      pos_id: [1, 'int32'],
      role_id: [2, 'int64'],
      guild_id: [3, 'string'],
      hp: [4, 'int32'],
      power: [5, 'string'],
      lead_info: [6, 'Battle_Report_Lead?'],
    },
    Res_Sjzc_Out: { pos_id: [1, 'int32'], role_id: [2, 'int64'] },
    Res_Sjzc_Fight: {
      begin_seed: [1, 'int32'],
      score: [2, 'int32'],
      /** HP that the attacker and the defender have lost */
      my_del_hp: [3, 'int32'],
      del_hp: [4, 'int32'],
    },
    Res_Sjzc_Log: { uid: [1, 'string'], time: [2, 'int64'], params: [3, 'Int_String[]'] },
    Sjzc_Guild_Base: { id: [1, 'string'], name: [2, 'name'], flag: [3, 'int32'], flag_sign: [4, 'int32'] },
    Res_Sjzc_Guild: { guild_base: [1, 'Sjzc_Guild_Base?'] },
    Res_Sjzc_Info: { season_begin: [1, 'int64'], season_end: [2, 'int64'], next_dlc: [3, 'int64'] },
  },
  {
    enterRealm: [16801, 'Sjzc_Pos'],
    fightInRealm: [16802, 'Req_Sjzc_Fight'],
    leaveRealm: [16803, 'Sjzc_Plain'],
    claimRealmAwards: [16804, 'Sjzc_Plain'],
    realmsMap: [16805, 'Sjzc_Plain'],
    realmPeople: [16806, 'Sjzc_Pos'],
    recoverRealmsEnergy: [16807, 'Sjzc_Plain'],
    realmsLog: [16808, 'Sjzc_Plain'],
    reviveInRealms: [16809, 'Sjzc_Plain'],
    watchRealms: [16810, 'Sjzc_Watch'],
  },
  {
    realm: [36801, 'Res_Sjzc_Map_One'],
    realmRole: [36802, 'Res_Sjzc_Pos_One'],
    realmRoleGone: [36803, 'Res_Sjzc_Out'],
    realmFight: [36804, 'Res_Sjzc_Fight'],
    realmsLog: [36805, 'Res_Sjzc_Log'],
    realmGuild: [36806, 'Res_Sjzc_Guild'],
    realmsSeasonOver: [36807, 'Sjzc_Plain'],
    realmsSeason: [36808, 'Res_Sjzc_Info'],
  },
)

declare module './schema' {
  interface Parts {
    realms: typeof realms
  }
}
