export const TrialRuleVal = {
  /** `floor`: the highest floor won in this period; the others: line-ups, in the order of the fights */
  Keys: { floor: 1, Form1: 11, Form2: 12, Form3: 13 },
  _default: { 11: 107, 12: 108, 13: 109 },
  /** the player has not seen this period's floors */
  Red: { hint: 70051801 },
} as const
