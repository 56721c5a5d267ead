/** Members of a status's `flag` bit set. */
export const STATUS_FLAG = {
  DISALLOW_DISPEL: 1,
  KEEP_FOR_DEATH: 2,
  CLIENT_IGNORE: 3,
  DISALLOW_STEAL: 4,
  DISALLOW_SPREAD: 5,
  /** lives for a number of triggers of the skill it teaches, not for rounds */
  LIFE_FOR_TIMES: 6,
  PACK_TO_LAYER: 7,
  REFLESH_NEW: 8,
  /** a shield that swallows the whole hit that breaks it */
  SPECIAL_SHIELD: 9,
} as const

export const STATUS_SORT = {
  ATTRIBUTE_UP: 1,
  IMMUNITY: 2,
  HOT: 3,
  SHIELD: 4,
  ATTRIBUTE_DOWN: 101,
  CONTROL: 102,
  DOT: 103,
  EVENT: 201,
} as const

export const STATUS_CATEGORY = { BUFF: 0, DEBUFF: 1, OTHER: 2 } as const

export const STATUS_EFFECT_TYPE = {
  EMPYT: 0,
  LEARN_SKILL: 1,
  ADJUST_ATTRIBUTE: 2,
  UNSELECTABLE: 3,
  SEAL_PASSIVE: 4,
  SEAL_ACTIVE: 5,
  OUT_OF_CONTROL: 6,
  FORBIDDING_ACTION: 7,
  SLEEPING: 8,
  SHIELD: 10,
  ADJUST_ATTRIBUTE_BY_GIVER: 11,
  SEAL_TEAMMATE_PASSIVE: 12,
  SEAL_MYSELF_PASSIVE: 13,
  STATUS_EXTRA_NUM: 14,
  SWITCH_SKILL: 15,
  COPY_ATTRIBUTE: 16,
  SWITCH_ATTRIBUTE: 17,
} as const

/** The kind of an OUT_OF_CONTROL effect. */
export const OUT_OF_CONTROL_KIND = { TAUNT: 1, BOTH_TEAMS: 2, OWN_TEAM: 3 } as const

/** Head of a status list: how its further entries choose statuses. */
export const HANDLE_STATUS_TYPE = {
  RANDOM: 0,
  LIMITED_TAGS: 1,
  REVERSE_TAGS: 2,
  LIMITED_ID: 3,
  REVERSE_ID: 4,
  LIMITED_SORT: 5,
  REVERSE_SORT: 6,
  BUFF: 7,
  DEBUFF: 8,
} as const
