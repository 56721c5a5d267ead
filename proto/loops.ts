import { type Of, schema } from './schema'

/** Events that come round again and again, and the older events beside them. */
export const loops = schema(
  {
    /** `cid`: a row of the event */
    Req_Event_Row: { id: [1, 'int32'], cid: [2, 'int32'] },
    Req_Times: { cnt: [1, 'int32'] },
    Res_Loop_Quests: {
      id: [1, 'int32'],
      /** quest -> progress */
      value: [2, 'Int_Int[]'],
      /** one for each row, 1: claimed */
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
      /** one for each row, joined by "|"; "1": claimed */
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
    13901: 'Req_Rank_Like',
    13902: 'Req_Rank_Seen',
    14001: 'Req_Event_Row',
    15001: 'Req_Immortals_Score',
    15002: 'Req_Immortals_Task',
    15003: 'Req_Immortals_Total',
    15301: 'Req_Event_Row',
    15302: 'Req_Times',
    16101: 'Req_Claim_One',
    16102: 'Req_Claim',
    16301: 'Req_Claim_One',
    16302: 'Req_Claim',
    18501: 'Req_Claim',
    18502: 'Req_Claim_One',
    34001: 'Res_Targets',
    35301: 'Res_Loop_Quests',
    35398: 'Res_Loop_Rank',
    36101: 'Res_Goal_Days',
    36301: 'Res_Goal_Days',
    38502: 'Res_Egg_Task',
  },
)

declare module './schema' {
  interface Schema extends Of<typeof loops> {}
}
