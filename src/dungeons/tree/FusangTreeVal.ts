import { ClimbKeys } from '../climb/ClimbModel'

export const FusangTreeVal = {
  /** `start_time`: the time from which awards have gathered */
  Keys: { ...ClimbKeys, start_time: 6 },
  /** a box waits, stamina has gathered, no more awards can gather */
  Red: { passAward: 70051101, powerMax: 70051102, award_full: 70051103 },
} as const
