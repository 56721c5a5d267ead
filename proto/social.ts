import { schema } from './schema'

/** Messages between players. */
export const social = schema(
  {
    /** the kind of news that the player has seen */
    Req_Read_News: { type: [1, 'int32'] },
  },
  {
    readNews: [17001, 'Req_Read_News'],
  },
  {},
)

declare module './schema' {
  interface Parts {
    social: typeof social
  }
}
