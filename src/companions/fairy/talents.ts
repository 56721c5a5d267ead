/** Kinds of talents, as their rows have them. */
export const TalentType = { plain: 1, great: 2, attribute: 3, skill: 4 } as const
