import { schema } from './schema'

/** both arenas */
const standing = {
  rank: [1, 'int32?'],
  left_time: [2, 'int64?'],
  free: [3, 'int32?'],
  ignore_fight: [4, 'int32?'],
  score: [5, 'int32?'],
  /** the rank that the client was told before */
  last_rank: [6, 'int32?'],
  /** 1: yesterday's award waits */
  day_rank_award: [7, 'int32?'],
  yester_rank: [8, 'int32?'],
  /** task -> 1 when its award was claimed */
  task_award: [9, 'Int_Int[]'],
  /** kind of task -> progress */
  task_value: [10, 'Int_Int[]'],
} as const

/** Players challenge each other, on their own server and among several. */
export const arena = schema(
  {
    Arena_Rival: {
      id: [1, 'string'],
      name: [2, 'string'],
      head: [3, 'int32'],
      head_frame: [4, 'int32'],
      title: [5, 'int32'],
      power: [6, 'string'],
      /** "rank_score" */
      params: [7, 'string'],
      role_skin: [8, 'int32'],
      sex: [9, 'int32'],
      mount: [10, 'int32'],
      back_decoration: [11, 'int32'],
    },
    Arena_Rival_Face: {
      role_id: [1, 'int64'],
      name: [2, 'string'],
      power: [3, 'string'],
      head: [4, 'int32'],
      head_frame: [5, 'int32'],
      refining_id: [6, 'int32'],
      title: [7, 'int32'],
    },
    Res_Arena: { ...standing, wins: [11, 'int32?'] },
    Res_Cross_Arena: {
      ...standing,
      area: [11, 'int32?'],
      /** 0: not open */
      state: [12, 'int32?'],
      wz_state: [13, 'int32?'],
      history_rank: [14, 'int32?'],
    },
    Res_Arena_List: { match_list: [1, 'Arena_Rival[]'] },
    Res_Arena_Team: { team: [1, 'Battle_Report_Team'] },
    Res_Arena_Fight: {
      team: [1, 'Battle_Report_Team'],
      begin_seed: [2, 'int32'],
      awards: [3, 'Int_Int[]'],
      /** what has become of scores and ranks */
      extend: [4, 'int32[]'],
    },
    /** `change_score`: of the own score; among servers the rank after the fight, and `rival_change_score` the one before */
    Res_Arena_Record: {
      uuid: [1, 'string'],
      is_attack: [2, 'int32'],
      result: [3, 'int32'],
      dt: [4, 'string'],
      change_score: [5, 'int32'],
      rival_change_score: [6, 'int32'],
      rival_info: [7, 'Arena_Rival_Face'],
    },
    Res_Cross_Arena_Rival: { role_info: [1, 'Arena_Rival'] },

    Req_Arena_Player: { player_id: [1, 'string'] },
    Req_Arena_Buy: { num: [1, 'int32'] },
    Req_Arena_Task: { id: [1, 'int32'] },
    Req_Cross_Arena_Action: { action: [1, 'int32'] },
    Req_Cross_Arena_Quick_Fight: { count: [1, 'int32'] },
  },
  {
    11901: 'Msg',
    11902: 'Msg',
    11903: 'Req_Arena_Player',
    11904: 'Req_Arena_Buy',
    11905: 'Req_Arena_Player',
    11906: 'Msg',
    11907: 'Msg',
    11908: 'Req_Arena_Task',
    11909: 'Msg',
    12801: 'Msg',
    12802: 'Msg',
    12803: 'Req_Arena_Player',
    12804: 'Req_Arena_Buy',
    12805: 'Req_Arena_Player',
    12806: 'Msg',
    12807: 'Msg',
    12808: 'Req_Arena_Task',
    12809: 'Req_Cross_Arena_Action',
    12810: 'Req_Cross_Arena_Quick_Fight',
    12811: 'Msg',
    31901: 'Res_Arena',
    31902: 'Res_Arena_List',
    31903: 'Res_Arena_Team',
    31905: 'Res_Arena_Fight',
    31906: 'Res_Arena_Record',
    32801: 'Res_Cross_Arena',
    32802: 'Res_Arena_List',
    32803: 'Res_Arena_Team',
    32805: 'Res_Arena_Fight',
    32806: 'Res_Arena_Record',
    32807: 'Res_Cross_Arena_Rival',
  },
)

declare module './schema' {
  interface Schema extends Of<typeof arena> {}
}
