/** Types of talents in the tables. */
export const TalentType = { plain: 1, great: 2, attribute: 3, skill: 4 } as const
