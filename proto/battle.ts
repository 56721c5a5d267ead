import { schema } from './schema'

/** the fields of each unit in a fight */
const fighter = {
  code: [1, 'int32'],
  pos: [2, 'int32'],
  star: [3, 'int32'],
  /** current HP is attribute 1000 */
  attribute: [4, 'Int_String[]'],
  skills: [5, 'Int_Int[]'],
} as const

/** Teams for fights, as servers send them to players and to each other. */
export const battle = schema(
  {
    Battle_Report_Lead: {
      role_id: [1, 'int64'],
      name: [2, 'name'],
      level: [3, 'int32'],
      refining_level: [4, 'int32'],
      break_level: [5, 'int32'],
      head: [6, 'int32'],
      head_frame: [7, 'int32'],
      sex: [8, 'int32'],
      role_skin: [9, 'int32'],
      /** the stage that the player has passed */
      pass_level: [10, 'int32'],
      riders: [11, 'int32[]'],
      wings: [12, 'Int_Int[]'],
      pos: [13, 'int32'],
      code: [14, 'int32'],
      attribute: [15, 'Int_String[]'],
      guild_name: [16, 'name'],
      /** worn looks come first; `riders` is used where there are no horses */
      titles: [17, 'int32[]'],
      dresses: [18, 'Int_Int[]'],
      horses: [19, 'Int_Int[]'],
    },
    Battle_Report_Unit: {
      ...fighter,
      level: [6, 'int32'],
      break_level: [7, 'int32'],
      dresses: [8, 'Int_Int[]'],
      refining: [9, 'int32'],
      god_level: [10, 'int32'],
      /** the attributes as line-ups show them, without effects that exist only in this mode */
      second_attribute: [11, 'Int_String[]'],
    },
    Battle_Report_Couple: { ...fighter, level_id: [6, 'int32'], rule_level: [7, 'int32'] },
    Battle_Report_Fairy: {
      ...fighter,
      level_id: [6, 'int32'],
      level: [7, 'int32'],
      break_level: [8, 'int32'],
      talents: [9, 'Int_Int[]'],
    },
    Battle_Report_Matrix: { ...fighter, level_id: [6, 'int32'] },
    Battle_Report_Team: {
      lead: [1, 'Battle_Report_Lead?'],
      stance: [2, 'Battle_Report_Unit[]'],
      couple_stance: [3, 'Battle_Report_Couple[]'],
      beauty_stance: [4, 'Battle_Report_Fairy[]'],
      matrix_stance: [5, 'Battle_Report_Matrix[]'],
      power: [6, 'string'],
      begin_seed: [7, 'int32'],
    },
    /** the result of a fight, in the request that ends it */
    Verify_Data: {
      result: [1, 'int32'],
      begin_seed: [2, 'int32'],
      last_seed: [3, 'int32'],
      fight_time: [4, 'int32?'],
    },
    /** the result of a battle that the server has repeated; lists by slot */
    Res_Battle_Result: {
      fight_id: [1, 'int32'],
      uuid: [2, 'string'],
      result: [3, 'int32'],
      surplus_hp: [4, 'Int_String[]'],
      damage: [5, 'Int_String[]'],
      heal: [6, 'Int_String[]'],
      injure: [7, 'Int_String[]'],
    },
    Res_Battle_Log: { uuid: [1, 'string'] },

    /** a battle in the gallery */
    Res_Video: {
      uuid: [1, 'string'],
      video_type: [2, 'int32'],
      time: [3, 'int64'],
      like: [4, 'int32'],
      collect: [5, 'int32'],
      share: [6, 'int32'],
      is_collect: [7, 'int64'],
      challenge: [8, 'int64'],
      rival: [9, 'int64'],
    },
    Req_Video_Like: { uuid: [1, 'string'] },
    Req_Video_Collect: { uuid: [1, 'string'], act: [2, 'int32'] },
    Req_Video_Share: { uuids: [1, 'string'], chat_type: [2, 'int32'] },
  },
  {
    videos: [17901, 'Msg'],
    likeVideo: [17902, 'Req_Video_Like'],
    keepVideo: [17903, 'Req_Video_Collect'],
    shareVideo: [17904, 'Req_Video_Share'],
    shareFight: [17905, 'Req_Video_Share'],
  },
  {
    playedBattle: [50004, 'Msg'],
    battleResult: [50012, 'Res_Battle_Result'],
    battleLog: [50013, 'Res_Battle_Log'],
    video: [37901, 'Res_Video'],
  },
)

declare module './schema' {
  interface Parts {
    battle: typeof battle
  }
}
