/*
 * Declares what the other parts build on, beside the messages of login and server state. Other
 * parts use `Msg`, `Int_Int` and `Int_String` by name, so a new number or type for one of their
 * fields changes the bytes of many features. Pairs travel as lists, not maps, so their order and
 * repeated keys survive. Numbers in `Int_Int` are exact only up to 9007199254740991, because the
 * codec turns int64 into plain numbers; `Int_String` carries its value as text and keeps longer
 * ones. Requests here have ids from 10001, pushes from 30001 and from 50001.
 */
import { schema } from './schema'

/** Messages of the connection, and types that all features share: pairs, module data, tips, awards. */
export const core = schema(
  {
    /** a request or push without content */
    Msg: { msg: [1, 'int32'] },
    Int_Int: { key: [1, 'int64'], value: [2, 'int64'] },
    Int_String: { key: [1, 'int64'], value: [2, 'string'] },
    Int_Ints: { key: [1, 'int64'], value: [2, 'int64[]'] },
    String_String: { key: [1, 'string'], value: [2, 'string'] },

    Req_Login: {
      uid: [1, 'string'],
      gcid: [2, 'int32'],
      exchange_gcid: [3, 'int32'],
      nid: [4, 'int32'],
      loginCount: [5, 'int32'],
      time: [6, 'int64'],
      token: [7, 'string'],
      is_history: [8, 'int32'],
    },
    Res_Login: { role_id: [1, 'int64'], login_count: [2, 'int32'], is_create: [3, 'int32'] },
    Req_Create_Role: {
      name: [1, 'string'],
      sex: [2, 'int32'],
      invitation_code: [3, 'string'],
      login_count: [4, 'int32'],
      is_history: [5, 'int32'],
    },
    Res_Create_Role: { login_count: [1, 'int32'], invitation_code: [2, 'int32'] },
    Res_Heartbeat: { server_time: [1, 'int64'] },
    Res_Zip_Ids: { list: [1, 'int32[]'] },
    Req_Role_Info: { role_id: [1, 'string'], server_nid: [2, 'int32?'] },
    Req_Game_Settings: { type: [1, 'int32'] },
    Req_Share: { type: [1, 'int32'] },
    Req_Clock_Share: {
      share_server_nid: [1, 'int32'],
      share_role_id: [2, 'string'],
      share_open_id: [3, 'string'],
      open_id: [4, 'string'],
    },
    Req_Merge_Award: { cid: [1, 'int32'] },

    Res_Server_Info: {
      start_date: [1, 'int64'],
      open_days: [2, 'int32'],
      is_combine: [3, 'int32'],
      announce_combine_time: [4, 'int64'],
      next_combine_time: [5, 'int64'],
      before_combine_open_days: [6, 'int32'],
    },
    Res_Server_Version: {
      c_version: [1, 'string'],
      l_version: [2, 'string'],
      bc_version: [3, 'string'],
      bl_version: [4, 'string'],
      cc_version: [5, 'string'],
      cl_version: [6, 'string'],
      s_version: [7, 'string'],
      cfg_version: [8, 'string'],
    },
    Res_Cross: {
      link_step: [1, 'int32'],
      dlc: [2, 'int32'],
      season: [3, 'int32'],
      season_begin: [4, 'int64'],
      season_end: [5, 'int64'],
      next_dlc: [6, 'int64'],
      /** days until each stage opens; the first stage is at 0, and a stage with 0 or less is open */
      cross_step_days: [7, 'int32[]'],
    },
    Res_Server_List: { server_id_list: [1, 'int32[]'] },
    Res_Force_Update: { version: [1, 'int32?'], client_force: [2, 'int32'], config_force: [3, 'int32'] },

    /**
     * `op` 1 replaces all values of the module, any other number merges them in. Some modules are always sent as a whole,
     * because clients replace them with any `op`: 15, 16, 204, 206, 219, and events of kind 51 and 53 (`…051…`, `…053…`). So
     * is 65, unless its key 1 comes unchanged with the others.
     */
    Res_Module_Data: {
      type: [1, 'int32'],
      op: [2, 'int32'],
      data: [3, 'Int_Int[]'],
      strings: [4, 'Int_String[]'],
    },
    Res_Tip: { tip_id: [1, 'int32'], req_id: [2, 'int32'], params: [3, 'string[]'] },
    Res_Award: {
      type: [1, 'int32'],
      data: [2, 'Int_String[]'],
      params: [3, 'string[]'],
      trans: [4, 'Int_Int[]'],
      show: [5, 'Int_Int[]'],
      others: [6, 'Int_Ints[]'],
      multiple: [7, 'string[]'],
    },
    Res_Action_Success: { req_id: [1, 'int32'] },
    Res_Close_Data: { type: [1, 'int32'], action: [2, 'int32'], id: [3, 'string'] },
    Res_Track_Event: { id: [1, 'int32'] },
  },
  {
    login: [10001, 'Req_Login'],
    heartbeat: [10002, 'Msg'],
    echo: [10003, 'Msg'],
    player: [10004, 'Req_Role_Info'],
    createRole: [10009, 'Req_Create_Role'],
    ping: [10012, 'Msg'],
    noteShare: [10013, 'Req_Share'],
    inviteToIdleClock: [10014, 'Req_Clock_Share'],
    changeSetting: [10015, 'Req_Game_Settings'],
    claimMergeAward: [10016, 'Req_Merge_Award'],
  },
  {
    login: [30001, 'Res_Login'],
    heartbeat: [30002, 'Res_Heartbeat'],
    echo: [30003, 'Msg'],
    server: [30008, 'Res_Server_Info'],
    serverVersions: [30009, 'Res_Server_Version'],
    ping: [30010, 'Msg'],
    roleMissing: [30012, 'Res_Create_Role'],
    season: [30013, 'Res_Cross'],
    serverList: [30014, 'Res_Server_List'],
    zippedMessages: [30015, 'Res_Zip_Ids'],
    forcedUpdate: [30016, 'Res_Force_Update'],
    moduleData: [50001, 'Res_Module_Data'],
    tip: [50005, 'Res_Tip'],
    batchBegins: [50006, 'Msg'],
    batchEnds: [50007, 'Msg'],
    playerCame: [50008, 'Msg'],
    playerGone: [50009, 'Msg'],
    award: [50010, 'Res_Award'],
    done: [50011, 'Res_Action_Success'],
    closeData: [50014, 'Res_Close_Data'],
    kickedOff: [50015, 'Msg'],
    powerChanged: [50017, 'Msg'],
    trackedEvent: [50020, 'Res_Track_Event'],
  },
)

/**
 * The path must lead to the same module as the import at the top, or the entry would not reach the
 * `Parts` that other code imports. The file also has to stay a module, with an import or export of
 * its own, for this block to count as an addition to `./schema`.
 */
declare module './schema' {
  // This has to be an interface, as declarations of one interface merge across files, while a
  // second type alias of the same name is an error. That lets a part add itself without a central
  // list of types.
  interface Parts {
    /**
     * The key serves the types only. The name that `Protocol` shows in its errors about doubled
     * types and ids is the `file` of the part itself, so renaming this key does not change those
     * messages.
     */
    core: typeof core
  }
}
