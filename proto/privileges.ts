import { schema } from './schema'

/** Claims on the tracks that passes reward; `one_keys` 1: all that is due. */
export const privileges = schema(
  {
    Req_Track_Award: { cid: [1, 'int32'], stage: [2, 'int32?'], one_keys: [3, 'int32'] },
  },
  {
    13801: 'Req_Track_Award',
    13802: 'Req_Track_Award',
    13803: 'Req_Track_Award',
    13804: 'Req_Track_Award',
    13805: 'Req_Track_Award',
    13806: 'Req_Track_Award',
    13807: 'Msg',
    13808: 'Req_Track_Award',
  },
)

declare module './schema' {
  interface Schema extends Of<typeof privileges> {}
}
