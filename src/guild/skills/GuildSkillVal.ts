/** Values of module 18: the number of resets; all other keys are skills with their levels. */
export const GuildSkillVal = {
  Keys: { reset_count: 1 },
  Red: { skills: 700601, learn: 70060101 },
  _default: { 1: 0 },
} as const
