/*
 * Lays out the messages of a contest for numbered places: first the shapes, then the requests,
 * then the server's messages, where the last two pair an id with the name of a shape. Shapes nest
 * by name, so `Role_Info` serves for a place's holder, its master and a servant alike; its role id
 * is a string, though int64 in the guild messages. The id decides the body, since `placeAwards`
 * and `divinityLog` stand in both tables with different shapes. Adding 20000 to a request's id
 * doesn't give its namesake: `placeAwards` is 18010 and 38007, while 38010 is `placeLost`.
 */
import { schema } from './schema'

/** The war for the places of the gods. */
export const divinity = schema(
  {
    Role_Info: {
      /** empty if the place is free */
      role_id: [1, 'string'],
      name: [2, 'name'],
      guild_id: [3, 'int64'],
      power: [4, 'string'],
      head: [5, 'int32'],
      head_frame: [6, 'int32'],
      title: [7, 'int32'],
      refining_id: [8, 'int32'],
      sex: [9, 'int32'],
      level: [10, 'int32'],
      /** worn looks, so that clients needn't ask for them */
      dresses: [11, 'Int_Int[]'],
      horses: [12, 'Int_Int[]'],
      wings: [13, 'Int_Int[]'],
    },
    Shenjie_Plain: {},
    Shenjie_Type: { type: [1, 'int32'] },
    Shenjie_Id: { id: [1, 'int32'] },
    Req_Shenjie_Fight: { pos_id: [1, 'int32'], type: [2, 'int32'], verify_data: [3, 'Verify_Data?'] },
    Req_Shenjie_Resist: { verify_data: [1, 'Verify_Data?'] },
    Req_Shenjie_Awards: { pos_id: [1, 'int32?'], type: [2, 'int32'] },
    Req_Shenjie_Rescue: { master_id: [1, 'string'], role_id: [2, 'string'] },

    Res_Shenjie_Season: {
      season: [1, 'int32'],
      season_begin: [2, 'int64'],
      season_end: [3, 'int64'],
      /** the newest log entry that names the player */
      end_log_id: [4, 'string'],
      next_begin: [5, 'int64'],
    },
    Res_Shenjie_Pos_Info: {
      pos_id: [1, 'int32'],
      role_info: [2, 'Role_Info'],
      master_info: [3, 'Role_Info'],
      /** the defender's remaining HP in percent */
      hp: [4, 'int32'],
      last_time: [5, 'int64'],
      last_get_time: [6, 'int64'],
    },
    Res_Shenjie_Own: {
      master_info: [1, 'Role_Info'],
      slave_info: [2, 'Role_Info'],
      /** the yield of the guard */
      pay_awards: [3, 'Int_Int[]'],
      /** the time from which the player may call for help again */
      beg_time: [4, 'int64'],
    },
    Res_Shenjie_Fight_Awards: { awards: [1, 'Int_Int[]'] },
    Res_Shenjie_Awards: {
      type: [1, 'int32'],
      pos_id: [2, 'int32'],
      awards: [3, 'Int_Int[]'],
      /** the share that goes to the master */
      pay_awards: [4, 'Int_Int[]'],
    },
    Res_Shenjie_Rescue: { is_can_help: [1, 'bool'], begin_seed: [2, 'int32'] },
    Shenjie_Log: { type: [1, 'int32'], time: [2, 'int64'], params: [3, 'Int_String[]'], items: [4, 'Int_Int[]'] },
    Res_Shenjie_Log: { logs: [1, 'Shenjie_Log[]'] },
    Res_Shenjie_Pos: { pos_id: [1, 'int32'] },
    Shenjie_Top: {
      /** the place, from 1 */
      key: [1, 'int32'],
      team: [2, 'Battle_Report_Team'],
      score: [3, 'int64'],
      begin_time: [4, 'int64'],
      end_time: [5, 'int64'],
    },
    Res_Shenjie_History: { season: [1, 'int32'], list: [2, 'Shenjie_Top[]'] },
  },
  {
    divinityMap: [18001, 'Shenjie_Type'],
    fightForPlace: [18002, 'Req_Shenjie_Fight'],
    claimPlaceAwards: [18003, 'Shenjie_Plain'],
    resistMaster: [18005, 'Req_Shenjie_Resist'],
    leavePlace: [18006, 'Shenjie_Plain'],
    healInDivinity: [18007, 'Shenjie_Plain'],
    recoverDivinityEnergy: [18008, 'Shenjie_Plain'],
    begMaster: [18009, 'Shenjie_Plain'],
    placeAwards: [18010, 'Req_Shenjie_Awards'],
    rescueServantOfPlace: [18011, 'Req_Shenjie_Rescue'],
    divinityLog: [18012, 'Shenjie_Plain'],
    claimDivinityPass: [18013, 'Shenjie_Plain'],
    claimDivinityQuest: [18014, 'Shenjie_Id'],
  },
  {
    divinitySeason: [38001, 'Res_Shenjie_Season'],
    divinityPlace: [38003, 'Res_Shenjie_Pos_Info'],
    ownDivinityPlace: [38004, 'Res_Shenjie_Own'],
    divinitySeasonOver: [38005, 'Shenjie_Plain'],
    divinityFightAwards: [38006, 'Res_Shenjie_Fight_Awards'],
    placeAwards: [38007, 'Res_Shenjie_Awards'],
    placeRescue: [38008, 'Res_Shenjie_Rescue'],
    divinityLog: [38009, 'Res_Shenjie_Log'],
    placeLost: [38010, 'Res_Shenjie_Pos'],
    divinityHistory: [38011, 'Res_Shenjie_History'],
  },
)

/**
 * Extends the types of './schema' and leaves nothing behind at run time: the block builds no table
 * and claims no id, so it can't replace the exported constant.
 */
declare module './schema' {
  // Interfaces of one name merge, so this adds a property to `Parts` beside those of the other
  // message files. A type alias couldn't be extended this way.
  interface Parts {
    /**
     * The type is read off the constant, so a change to the tables above needs no second edit
     * here.
     */
    divinity: typeof divinity
  }
}
