/*
 * Describes the messages for progress and claims in a number of events. A claim of a target or a
 * loop quest names the event in `id` and its row in `cid`. The claimed rows come back in two
 * forms: `Res_Loop_Quests` has a list of numbers, `Res_Targets` a text, where "1|0|1" means that
 * the first and third rows are claimed. `Req_Times` is also the body of draws in halls.ts and
 * hunt.ts, so it can't be changed for `shakeTree` alone.
 */
import { schema } from './schema'

/** Events that are repeated all the time, and the older events beside them. */
export const loops = schema(
  {
    /** `cid`: a row of the event */
    Req_Event_Row: { id: [1, 'int32'], cid: [2, 'int32'] },
    Req_Times: { cnt: [1, 'int32'] },
    Res_Loop_Quests: {
      id: [1, 'int32'],
      /** quest -> progress */
      value: [2, 'Int_Int[]'],
      /** a number for each row, 1: claimed */
      list: [3, 'int32[]'],
      /** from 1 */
      wheel: [4, 'int32'],
      before: [5, 'Int_Int[]'],
      no_notify: [6, 'int32'],
    },
    Res_Loop_Rank: { id: [1, 'int32'], order: [2, 'int32'] },
    Res_Targets: {
      id: [1, 'int32'],
      degree: [2, 'int64'],
      round: [3, 'int32'],
      /** a number for each row, joined by "|"; "1": claimed */
      data: [4, 'string'],
    },
    Req_Rank_Like: { type: [1, 'int32'], role_id: [2, 'int64'] },
    Req_Rank_Seen: { type: [1, 'int32'], rank: [2, 'int32'] },
    Req_Immortals_Score: {},
    Req_Immortals_Task: { task_id: [1, 'int32'] },
    Req_Immortals_Total: { cid: [1, 'int32'] },
    Res_Egg_Task: { id: [1, 'int32'], state: [2, 'int32'], value: [3, 'int64'] },
  },
  {
    likeRanked: [13901, 'Req_Rank_Like'],
    noteSeenRank: [13902, 'Req_Rank_Seen'],
    claimTarget: [14001, 'Req_Event_Row'],
    claimImmortalsScore: [15001, 'Req_Immortals_Score'],
    claimImmortalsTask: [15002, 'Req_Immortals_Task'],
    claimImmortalsTotal: [15003, 'Req_Immortals_Total'],
    claimLoopQuest: [15301, 'Req_Event_Row'],
    shakeTree: [15302, 'Req_Times'],
    claimNvwaGoal: [16101, 'Req_Claim_One'],
    claimNvwaPass: [16102, 'Req_Claim'],
    claimPanguGoal: [16301, 'Req_Claim_One'],
    claimPanguPass: [16302, 'Req_Claim'],
    openEgg: [18501, 'Req_Claim'],
    claimEggTask: [18502, 'Req_Claim_One'],
  },
  {
    targets: [34001, 'Res_Targets'],
    loopQuests: [35301, 'Res_Loop_Quests'],
    loopRank: [35398, 'Res_Loop_Rank'],
    nvwaDays: [36101, 'Res_Goal_Days'],
    panguDays: [36301, 'Res_Goal_Days'],
    eggTask: [38502, 'Res_Egg_Task'],
  },
)

/**
 * Message names must be unique among the requests of all parts, and likewise among the server
 * messages: `idsOf` throws on a repeated name while index.ts loads.
 */
declare module './schema' {
  interface Parts {
    loops: typeof loops
  }
}
