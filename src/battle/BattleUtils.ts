export const BATTLE_TEAM_TYPE = { CHALLENGE: 1, RIVAL: 2 } as const

/** How a fight that is still open after its last round is decided. */
export const VICTORY_CONDITION = {
  KILL_ALL: 0,
  ALIVE_IN_MAX_ROUND: 1,
  DAMAGE_IN_MAX_ROUND: 2,
  HP_IN_MAX_ROUND: 3,
  SURE_VICTORY: 4,
} as const

export const BATTLE_RESULT = { UNDETERMINED: 0, WIN: 1, LOSE: 2 } as const
export type BattleResult = (typeof BATTLE_RESULT)[keyof typeof BATTLE_RESULT]

export const TEAM_POSITION_INTERVAL = 100
export const COUPLE_POSITION_INTERVAL = 10
export const BEAUTY_POSITION_INTERVAL = 20
export const MATRIX_POSITION_INTERVAL = 30

/** From this lifetime on a status is permanent. */
export const MAX_LIFETIME = 99

const ATTRIBUTE_KEYS = [
  1001, 1002, 1003, 1004, 1203, 1204, 1205, 2001, 2002, 2003, 2004, 2203, 2204, 2205, 2206, 2207, 2208, 2209, 2210,
  2211, 2212, 2213, 2214, 2215, 2217, 2218, 2225, 2226, 2227, 2301, 2302, 2303, 2304, 2305, 2306, 2307, 2308, 2311,
  2312, 2317, 2318, 2319, 2320, 3001, 3002, 3011, 3012, 3101, 3102,
] as const

/** The attributes that a unit record may carry, `A1001` to its id as text. */
export const UnitAttrConst = Object.fromEntries(ATTRIBUTE_KEYS.map((id) => [`A${id}`, String(id)])) as {
  readonly [K in (typeof ATTRIBUTE_KEYS)[number] as `A${K}`]: `${K}`
}

/** Where the bands of attribute ids begin. @public */
export const UnitAttrType = { Value: 1000, Percentage: 2000, Rare_Add: 2200, Rare_Rate: 2300 } as const

/** The effect of a hurt entry of the report on its unit. */
export const IHurtSign = {
  Damage: 0,
  Damage2: 1,
  Heal: 2,
  Heal2: 3,
  Reborn: 4,
  Intervene: 5,
  SelfDamage: 6,
  Swallow: 7,
  UnSwallow: 8,
  BackupHp: 9,
} as const

export const ActionType = { Owner: 0, Passive: 1, Again: 2, Node: 3 } as const

export const StatusType = { None: 0, Shile: 1 } as const

/** PRIORITY: the unit must strike the given one first; LIMITED_TARGET: it may strike only the given ones. */
export const TARGET_LIMITED_TYPE = { PRIORITY: 1, LIMITED_TARGET: 2 } as const
