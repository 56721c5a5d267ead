/** Keys of the idle progress, as the server numbers them, and numbers of its badges. */
export const ExploreVal = {
  Keys: {
    guanka: 1,
    wave: 2,
    passExplore: 3,
    gain_level: 4,
    torch_id: 5,
    forevent_zhufu: 6,
    start_time: 7,
    torch_start_time: 8,
    torch_add_time: 9,
    torch_share_times: 10,
    long_idx: 11,
    hook_find_time: 12,
    hook_found_times: 13,
    /** levels whose award has been claimed, separated by commas */
    level_awards: 14,
    /** ids of the claimed awards for passed stages, separated by commas */
    pass_awards: 15,
    /** a developer has jumped to this stage to look at pages: conditions about days are ignored */
    isVisit: 17,
  },
  _default: { 1: 1, 2: 0, 3: 0, 4: 1, 5: 0, 6: 0, 7: 0, 8: 0, 9: 0, 10: 0, 11: 0, 12: 0, 13: 0, 14: '', 15: '', 17: 0 },
  Red: {
    award_full: 701401,
    first_add_clock: 701402,
    level_award: 701403,
    has_torch_item: 701801,
    passAward: 701406,
    pass_list: 701407,
  },
} as const

/** Kinds of waves. */
export const ExploreGkType = { Monster: 0, Boss: 1, Egg: 2 } as const
export type ExploreGkType = (typeof ExploreGkType)[keyof typeof ExploreGkType]

/** The ways to pay for the hunt of one absent hour. A way plus ALL_HUNTS takes all hunts that are left. */
export const HuntKind = { ad: 1, free: 2, paid: 3 } as const
export const ALL_HUNTS = 10

/** The states of an award for passed stages. */
export enum StageAward {
  claimed = 1,
  locked = 2,
  ready = 3,
}
