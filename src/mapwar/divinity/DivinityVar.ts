/**
 * Holds the numbers that the war's model, windows and badges share: keys of the player's values
 * with their defaults, badge ids, and the codes for fights and refusals. `as const` keeps every
 * number a literal, so the types at the end are derived from the tables and follow a changed entry
 * by themselves.
 */
export const DivinityVar = {
  Keys: {
    /** the player's place; 0 without one */
    Position: 1,
    /** percent */
    Left_HP: 2,
    Energy: 3,
    /** bought today */
    Energy_Times: 4,
    Revivie_Times: 5,
    Last_Awards_Time: 6,
    /** time of the next point of energy */
    Next_Energy: 7,
  },
  _default: { 1: 0, 2: 100, 3: 0, 4: 0, 5: 0, 6: 0, 7: 0 },
  Red: { free: 70051601, awards: 70051602, logs: 70051603 },
} as const

/**
 * The two tables of answers differ: -2 is No_Player in CanFightType but No_Energy in ResistType,
 * so a result must be compared with its own table.
 */
export const DivinityEnum = {
  FightType: { Occupy: 1, Rob: 2, Expel: 3, Dominate: 4, Free: 5, Resist: 6 },
  CanFightType: {
    CanFight: 1,
    Target_Is_Me: -1,
    No_Player: -2,
    No_Energy: -3,
    No_Hp: -4,
    Exemt: -5,
    Has_Guard: -6,
    No_Expel_Or_Rob: -7,
  },
  ResistType: { CanFight: 1, No_Player: -1, No_Energy: -2 },
  HardConnectedType: { Unreachable: 0, OnlyReachable: 1, Reachable: 2 },
  LogType: {
    Striker_ID: 1,
    Striker_Name: 2,
    Position: 3,
    Defender_ID: 4,
    Defender_Name: 5,
    Result: 6,
    Uid: 7,
  },
} as const

/**
 * Union of one table's values: `ValueOf<'ResistType'>` is 1 | -1 | -2.
 */
type ValueOf<Table extends keyof typeof DivinityEnum> = (typeof DivinityEnum)[Table][keyof (typeof DivinityEnum)[Table]]
export type FightType = ValueOf<'FightType'>
export type CanFightType = ValueOf<'CanFightType'>
export type ResistType = ValueOf<'ResistType'>
export type HardConnectedType = ValueOf<'HardConnectedType'>
