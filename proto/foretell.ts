import { type Of, schema } from './schema'

/** The gifts of what has opened. */
export const foretell = schema({ Req_Foretell: { id: [1, 'int32'] } }, { 16201: 'Req_Foretell' })

declare module './schema' {
  interface Schema extends Of<typeof foretell> {}
}
