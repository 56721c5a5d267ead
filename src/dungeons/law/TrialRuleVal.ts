const Keys = { floor: 1, Form1: 11, Form2: 12, Form3: 13 } as const
/** The keys of the line-ups, in the order of the fights. */
export const LINE_UPS = [Keys.Form1, Keys.Form2, Keys.Form3] as const

export const TrialRuleVal = {
  /** `floor`: the highest floor won in this period; the others: line-ups */
  Keys,
  _default: { 11: 107, 12: 108, 13: 109 },
  /** the player has not seen this period's floors */
  Red: { hint: 70051801 },
} as const
