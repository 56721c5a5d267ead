/*
 * Requests that claim awards on several tracks, as tables for the protocol. Seven of the eight
 * share one body, and the boss track sends the general `Msg`. The last table is empty, so this
 * part defines no answer.
 */
import { schema } from './schema'

/** Claims on the tracks of passes; `one_keys` 1: all awards that are due. */
export const privileges = schema(
  {
    Req_Track_Award: { cid: [1, 'int32'], stage: [2, 'int32?'], one_keys: [3, 'int32'] },
  },
  {
    claimStageTrack: [13801, 'Req_Track_Award'],
    claimTowerTrack: [13802, 'Req_Track_Award'],
    claimPointsTrack: [13803, 'Req_Track_Award'],
    claimBattleTrack: [13804, 'Req_Track_Award'],
    claimRockTrack: [13805, 'Req_Track_Award'],
    claimKunlunTrack: [13806, 'Req_Track_Award'],
    claimBossTrack: [13807, 'Msg'],
    claimTrialsTrack: [13808, 'Req_Track_Award'],
  },
  {},
)

declare module './schema' {
  interface Parts {
    privileges: typeof privileges
  }
}
