import { schema } from './schema'

/** The tutorial: the steps that a player has seen. */
export const guide = schema(
  {
    Req_Guide_Done: { id: [1, 'int32'] },
    /** `jump` 1: the tutorial of new players was skipped */
    Req_Guide_Save: { last_id: [1, 'int32'], jump: [2, 'int32'] },
    Res_Guide: { last_id: [1, 'int32'], list: [2, 'int32[]'], jump: [3, 'int32'] },
  },
  {
    endGuide: [14101, 'Req_Guide_Done'],
    saveGuide: [14102, 'Req_Guide_Save'],
  },
  {
    guide: [34101, 'Res_Guide'],
  },
)

declare module './schema' {
  interface Parts {
    guide: typeof guide
  }
}
