import { schema } from './schema'

/** Skills, gifts and other activities of guild members. */
export const guildDoings = schema(
  {
    /** `quick` 1: as many levels as the player can pay */
    Req_Guild_Skill: { skill: [1, 'int32'], quick: [2, 'int32'] },
    Req_Guild_Skill_Reset: { occupation: [1, 'int32'] },
    /** `type` 1: the award of a task; 2: all milestones that are due */
    Req_Guild_Gift: { type: [1, 'int32'], id: [2, 'int32'] },
    /** values of a module that the whole guild shares */
    Res_Guild_Module: { type: [1, 'int32'], data: [2, 'Int_Int[]'], strings: [3, 'Int_String[]'] },
  },
  {
    claimGuildGift: [10722, 'Req_Guild_Gift'],
    raiseGuildSkill: [12501, 'Req_Guild_Skill'],
    resetGuildSkills: [12502, 'Req_Guild_Skill_Reset'],
  },
  {
    guildModule: [50002, 'Res_Guild_Module'],
  },
)

declare module './schema' {
  interface Parts {
    guildDoings: typeof guildDoings
  }
}
