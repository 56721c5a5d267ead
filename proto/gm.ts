/*
 * Gives developers three requests, for things, charges and text commands; the last table is empty,
 * so no message of the server is defined here.
 */
import { schema } from './schema'

/** Requests by which developers grant themselves things. */
export const gm = schema(
  {
    Req_Gm_Add_Prop: { items: [1, 'Int_Int[]'] },
    Req_Gm_Charge: { id: [1, 'int32'] },
    Req_Gm_Command: { command: [1, 'string'] },
  },
  {
    gmThings: [10401, 'Req_Gm_Add_Prop'],
    gmCharge: [10402, 'Req_Gm_Charge'],
    gmCommand: [10405, 'Req_Gm_Command'],
  },
  {},
)

declare module './schema' {
  interface Parts {
    gm: typeof gm
  }
}
