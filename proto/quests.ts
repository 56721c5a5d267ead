/*
 * One request claims, and one server message carries `task` and `degree`, which are 0 if left out.
 */
import { schema } from './schema'

/** The present quest. */
export const quests = schema(
  {
    Req_Quest_Claim: { msg: [1, 'int32'] },
    Res_Quest: { task: [1, 'int32'], degree: [2, 'int32'] },
  },
  {
    claimQuest: [13701, 'Req_Quest_Claim'],
  },
  {
    quest: [33701, 'Res_Quest'],
  },
)

declare module './schema' {
  interface Parts {
    quests: typeof quests
  }
}
