/*
 * Describes the messages of two arenas as data: first the shapes, then the requests with their
 * codes, then the answers with theirs. A field is a pair of number and type, and a type can name
 * another shape. Both arenas spread the same ten fields into their main answer, so numbers 1 to 10
 * are taken there and their own fields start at 11. Requests use codes from 11901 and 12801,
 * answers from 31901 and 32801. Names shared by both tables differ by 20000, as arenaTeam does
 * with 11903 and 31903, but the number alone proves no pair: 12807 toggles the skip, while 32807
 * carries a rival.
 */
import { schema } from './schema'

/** fields of both arenas */
const standing = {
  rank: [1, 'int32?'],
  left_time: [2, 'int64?'],
  free: [3, 'int32?'],
  ignore_fight: [4, 'int32?'],
  score: [5, 'int32?'],
  /** the rank that the client was told before this one */
  last_rank: [6, 'int32?'],
  /** 1: yesterday's award can be claimed */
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
      name: [2, 'name'],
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
      name: [2, 'name'],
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
      /** the new scores and ranks */
      extend: [4, 'int32[]'],
    },
    /**
     * `change_score`: the change of the player's score. Between servers it is his rank after the fight, and
     * `rival_change_score` the rank before.
     */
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
    enterArena: [11901, 'Msg'],
    refreshArena: [11902, 'Msg'],
    arenaTeam: [11903, 'Req_Arena_Player'],
    buyArenaFights: [11904, 'Req_Arena_Buy'],
    fightInArena: [11905, 'Req_Arena_Player'],
    arenaRecords: [11906, 'Msg'],
    toggleArenaSkip: [11907, 'Msg'],
    claimArenaTask: [11908, 'Req_Arena_Task'],
    claimArenaDay: [11909, 'Msg'],
    enterCrossArena: [12801, 'Msg'],
    refreshCrossArena: [12802, 'Msg'],
    crossArenaTeam: [12803, 'Req_Arena_Player'],
    buyCrossArenaFights: [12804, 'Req_Arena_Buy'],
    fightInCrossArena: [12805, 'Req_Arena_Player'],
    crossArenaRecords: [12806, 'Msg'],
    toggleCrossArenaSkip: [12807, 'Msg'],
    claimCrossArenaTask: [12808, 'Req_Arena_Task'],
    watchCrossArena: [12809, 'Req_Cross_Arena_Action'],
    fightCrossArenaQuickly: [12810, 'Req_Cross_Arena_Quick_Fight'],
    claimCrossArenaDay: [12811, 'Msg'],
  },
  {
    arena: [31901, 'Res_Arena'],
    arenaRivals: [31902, 'Res_Arena_List'],
    arenaTeam: [31903, 'Res_Arena_Team'],
    arenaFight: [31905, 'Res_Arena_Fight'],
    arenaRecord: [31906, 'Res_Arena_Record'],
    crossArena: [32801, 'Res_Cross_Arena'],
    crossArenaRivals: [32802, 'Res_Arena_List'],
    crossArenaTeam: [32803, 'Res_Arena_Team'],
    crossArenaFight: [32805, 'Res_Arena_Fight'],
    crossArenaRecord: [32806, 'Res_Arena_Record'],
    crossArenaRival: [32807, 'Res_Cross_Arena_Rival'],
  },
)

/**
 * Adds this part to the types of the schema module. It exists only for the type checker and does
 * nothing at run time, so the value above still has to be imported where it is used.
 */
declare module './schema' {
  // Declarations of one interface merge, so each part can add its own entry without a central
  // list. A type alias couldn't be extended in this way.
  interface Parts {
    /**
     * The type is taken from the value, so a changed field or code above changes it here without a
     * second edit. The key must not be used by another part with a different type, because merged
     * interfaces can't disagree about a property.
     */
    arena: typeof arena
  }
}
