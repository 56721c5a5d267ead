import { schema } from './schema'

/** The gifts for things that have opened. */
export const foretell = schema({ Req_Foretell: { id: [1, 'int32'] } }, { claimForetell: [16201, 'Req_Foretell'] }, {})

declare module './schema' {
  interface Parts {
    foretell: typeof foretell
  }
}
