import { schema } from './schema'

/** What members learn and do together. */
export const guildDoings = schema(
  {
    /** `quick`: 1 for as many levels as the bag pays */
    Req_Guild_Skill: { skill: [1, 'int32'], quick: [2, 'int32'] },
    Req_Guild_Skill_Reset: { occupation: [1, 'int32'] },
  },
  {
    12501: 'Req_Guild_Skill',
    12502: 'Req_Guild_Skill_Reset',
  },
)

declare module './schema' {
  interface Schema extends Of<typeof guildDoings> {}
}
