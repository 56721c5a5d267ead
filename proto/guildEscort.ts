import { schema } from './schema'

/** Guilds carry treasure home, and rob each other. */
export const guildEscort = schema(
  {
    Req_Escort_Territory: { guild_id: [1, 'int64'], act: [2, 'int32'] },
    /** `act` 1: asks for other guilds than the present ones */
    Req_Escort_Rivals: { act: [1, 'int32'] },
    Req_Escort_Box: { guild_id: [1, 'int64'], idx: [2, 'int32'] },
    Req_Escort_Records: { last_begin_log_id: [1, 'int32'] },
    /** `quick` 1: as many as the player has keys for */
    Req_Treasure_Open: { idx: [1, 'int32'], quick: [2, 'int32'] },
    Req_Escort_Task: { id: [1, 'int32'] },

    Escort_Guild: {
      id: [1, 'int64'],
      name: [2, 'name'],
      flag: [3, 'int32'],
      flag_sign: [4, 'int32'],
      level: [5, 'int32'],
    },
    Escort_Box: {
      /** the guild in whose territory the box is */
      guild_id: [1, 'int64'],
      /** from 1 */
      idx: [2, 'int32'],
      /** 0: the place is empty */
      type: [3, 'int32'],
      level: [4, 'int32'],
      /** the place of the box, or the beginning of its way */
      pos: [5, 'int32'],
      move_begin_time: [6, 'int64'],
      /** the number of boxes that its carrier had brought home before today */
      move_num: [7, 'int32'],
      /** 0: its own guild carries it home */
      move_is_grab: [8, 'int32'],
      /** 0: no player carries it */
      move_role_id: [9, 'int64'],
      move_guild_id: [10, 'int64'],
      role_name: [11, 'name'],
      role_head: [12, 'int32'],
      head_frame: [13, 'int32'],
      refining_id: [14, 'int32'],
      role_power: [15, 'string'],
      server_id: [16, 'int32'],
      guild_name: [17, 'name'],
    },
    Res_Escort_Territory: { guild_info: [1, 'Escort_Guild?'], box_info: [2, 'Escort_Box[]'] },
    Res_Escort_Rival: { guild_info: [1, 'Escort_Guild?'], box_info: [2, 'Escort_Box[]'], flag: [3, 'int32'] },
    Res_Escort_Own: { move_info: [1, 'Escort_Box?'] },
    Res_Escort_Fight: { team: [1, 'Battle_Report_Team'], begin_seed: [2, 'int32'] },
    Escort_Record: {
      /** the guild on the other side */
      source_guild_id: [1, 'int64'],
      guild_name: [2, 'name'],
      level: [3, 'int32'],
      flag: [4, 'int32'],
      flag_sign: [5, 'int32'],
      string_id: [6, 'int32'],
      params: [7, 'name[]'],
      time: [8, 'int64'],
    },
    Res_Escort_Records: { list: [1, 'Escort_Record[]'] },
    Escort_Box_Log: {
      guild_id: [1, 'int64'],
      idx: [2, 'int32'],
      id: [3, 'int32'],
      params: [4, 'name[]'],
      time: [5, 'int64'],
    },
    Escort_Member: {
      role_id: [1, 'int64'],
      role_name: [2, 'name'],
      role_head: [3, 'int32'],
      head_frame: [4, 'int32'],
      refining_id: [5, 'int32'],
      post: [6, 'int32'],
      server_id: [7, 'int32'],
      /** the number of boxes that the member has brought home today */
      move_num: [8, 'int32'],
      move_info: [9, 'Escort_Box?'],
      /** 1: a change since the whole list was sent */
      act: [10, 'int32'],
    },
    /** `type` 2: the guild is being robbed; 3: there is a new record */
    Res_Escort_Alert: { type: [1, 'int32'] },
    Res_Escort_Open: { open: [1, 'int32'], kuafu: [2, 'int32'] },
    Res_Escort_Refresh: { next_refresh_time: [1, 'int64'] },

    Res_Treasure: {
      /** the contents of the cards; 0 for cards that aren't turned yet */
      view: [1, 'int32[]'],
      /** the number of boxes of each kind */
      data: [2, 'int32[]'],
      /** seconds until there are new cards */
      end_time: [3, 'int32'],
    },
    /** player, thing, count */
    Treasure_Log: { params: [1, 'name[]'] },
    /** `act` 0: the whole list */
    Res_Treasure_Log: { act: [1, 'int32'], list: [2, 'Treasure_Log[]'] },
  },
  {
    escortTerritory: [12901, 'Req_Escort_Territory'],
    escortRivals: [12902, 'Req_Escort_Rivals'],
    takeEscortBox: [12903, 'Req_Escort_Box'],
    dropEscortBox: [12904, 'Msg'],
    arriveWithBox: [12905, 'Msg'],
    escortRecords: [12906, 'Req_Escort_Records'],
    claimEscortAward: [12907, 'Msg'],
    treasury: [12908, 'Msg'],
    openTreasure: [12909, 'Req_Treasure_Open'],
    escortBoxLog: [12910, 'Req_Escort_Box'],
    escortMembers: [12911, 'Msg'],
    hurryEscort: [12912, 'Msg'],
    claimEscortTask: [12913, 'Req_Escort_Task'],
  },
  {
    escortTerritory: [32901, 'Res_Escort_Territory'],
    escortRival: [32902, 'Res_Escort_Rival'],
    ownEscort: [32903, 'Res_Escort_Own'],
    escortFight: [32905, 'Res_Escort_Fight'],
    escortRecords: [32906, 'Res_Escort_Records'],
    treasury: [32908, 'Res_Treasure'],
    treasuryLog: [32909, 'Res_Treasure_Log'],
    escortBoxLog: [32910, 'Escort_Box_Log'],
    escortMember: [32911, 'Escort_Member'],
    escortNews: [32997, 'Res_Escort_Alert'],
    escortOpen: [32998, 'Res_Escort_Open'],
    escortRefresh: [32999, 'Res_Escort_Refresh'],
  },
)

declare module './schema' {
  interface Parts {
    guildEscort: typeof guildEscort
  }
}
