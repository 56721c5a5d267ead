/*
 * Declares two requests and no server messages, so the empty third argument adds no names to
 * `Tell`.
 */
import { schema } from './schema'

/** Invitation codes and their awards. */
export const invites = schema(
  {
    Req_Invite_Award: { code: [1, 'string'] },
    Req_Invite_Target: { msg: [1, 'int32'] },
  },
  {
    useInviteCode: [20501, 'Req_Invite_Award'],
    claimInviteAward: [20502, 'Req_Invite_Target'],
  },
  {},
)

declare module './schema' {
  interface Parts {
    invites: typeof invites
  }
}
