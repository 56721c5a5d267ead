/** Keys and badges of the blood eggs. */
export const IncubateVal = {
  Keys: { sorce: 1, round: 2 },
  Red: { canHatch: 702401, canGet: 702402 },
} as const
