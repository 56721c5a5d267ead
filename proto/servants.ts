import { schema } from './schema'

/** Players and their servants, who are players, too. */
export const servants = schema(
  {
    /** a player as a candidate, as a servant, or as an overlord */
    Servant_Info: {
      role_id: [1, 'int64'],
      name: [2, 'name'],
      head: [3, 'int32'],
      head_frame: [4, 'int32'],
      refining_id: [5, 'int32'],
      guild_id: [6, 'int64'],
      power: [7, 'string'],
      /** stage of the idle battle */
      passage: [8, 'int32'],
      /** 0: online */
      online_time: [9, 'int64'],
      title: [10, 'int32'],
      /** the tribute that the servant has brought */
      slave_award: [11, 'string'],
      /** the part of it that the overlord hasn't claimed */
      get_slave_award: [12, 'string'],
      /** the time of the servant's last training */
      train_cd_time: [13, 'int64'],
      /** 1: the player is a servant */
      is_master: [14, 'int32'],
    },
    /** `is_refresh` 1: asks for other candidates than the present ones */
    Req_Candidates: { is_refresh: [1, 'int32'] },
    Req_Servant_Fight: { target_uid: [1, 'int64'], verify_data: [2, 'Verify_Data'] },
    Req_Revolt: { msg: [1, 'int32'], verify_data: [2, 'Verify_Data'] },
    Req_Stamina: { num: [1, 'int32'] },
    /** from all servants, or from one */
    Req_Tribute: { one_keys: [1, 'int32?'], target_uid: [2, 'int64?'] },
    Req_Training: { target_uid: [1, 'int64'], type: [2, 'int32'] },

    Res_Candidates: { role_info: [1, 'Servant_Info[]'] },
    Res_Servants: { role_info: [1, 'Servant_Info[]'], ba_info: [2, 'Servant_Info?'] },
    /** an entry of the log; type, identity and result decide its text */
    Servant_Log: {
      id: [1, 'int32'],
      type: [2, 'int32'],
      identity: [3, 'int32'],
      result: [4, 'int32'],
      log_dt: [5, 'int64'],
      name_first: [6, 'name'],
      role_first: [7, 'int64'],
      name_two: [8, 'name'],
      role_two: [9, 'int64'],
    },
    Res_Servant_Logs: { list: [1, 'Servant_Log[]'] },
    /** a servant whom the player has lost: his role id and name, and his new overlord */
    Lost_Servant: { id: [1, 'int64'], info: [2, 'Servant_Info'], time: [3, 'int64'], name: [4, 'name'] },
    Res_Lost_Servants: { list: [1, 'Lost_Servant[]'] },
    Res_Overlord_Team: { formation: [1, 'Battle_Report_Team'] },
    /** kind of training -> the trained servant */
    Res_Trainings: { list: [1, 'Int_String[]'] },
    Res_Rescue: { awards: [1, 'Int_String[]'] },
  },
  {
    servantCandidates: [12001, 'Req_Candidates'],
    endServantFight: [12002, 'Req_Servant_Fight'],
    servants: [12003, 'Msg'],
    freeServant: [12004, 'Req_Player'],
    revolt: [12005, 'Req_Revolt'],
    lostServants: [12006, 'Msg'],
    servantsTeam: [12007, 'Req_Player'],
    buyServantFights: [12008, 'Req_Stamina'],
    collectTribute: [12009, 'Req_Tribute'],
    trainServant: [12010, 'Req_Training'],
    rescueFriend: [12011, 'Req_Servant_Fight'],
    callGuildForHelp: [12012, 'Msg'],
  },
  {
    servantCandidates: [32001, 'Res_Candidates'],
    servants: [32002, 'Res_Servants'],
    servantLogs: [32003, 'Res_Servant_Logs'],
    lostServants: [32004, 'Res_Lost_Servants'],
    servantsTeam: [32007, 'Res_Overlord_Team'],
    servantTrainings: [32008, 'Res_Trainings'],
    tributeCollected: [32009, 'Msg'],
    servantRescue: [32010, 'Res_Rescue'],
  },
)

declare module './schema' {
  interface Parts {
    servants: typeof servants
  }
}
