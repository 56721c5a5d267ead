/** Keys and badges of the hatchery. */
export const HatchVal = {
  Keys: {
    level: 1,
    exp: 2,
    score: 3,
    auto_flag: 4,
    total_times: 5,
    auto_times: 6,
    score_round: 7,
    setting_times: 11,
    setting_mult: 12,
    auto_upgrade: 13,
    day_times: 14,
    speed_up: 15,
    score_state: 16,
    save_id: 21,
    save_count: 22,
    save_eff_level: 23,
  },
  Red: { score: 700101, upgrade: 700102, bag: 700103 },
} as const

/** the awards for the hatchery's score */
export const SCORE_ROUNDS = [1, 2, 3, 4, 5] as const

/**
 * Default values by the numbers in Keys: most start at 0, while level, score_round, setting_mult
 * and auto_upgrade start at 1. The two lists share no number, so the order of the spreads doesn't
 * matter.
 */
export const hatchDefaults: { readonly [key: number]: number } = {
  ...Object.fromEntries([2, 3, 4, 5, 6, 11, 14, 15, 21, 22, 23].map((key) => [key, 0])),
  ...Object.fromEntries([1, 7, 12, 13].map((key) => [key, 1])),
}
