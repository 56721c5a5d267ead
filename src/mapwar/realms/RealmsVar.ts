export const RealmsVar = {
  Keys: {
    /** energy at the time `Energy_Recover_Time` */
    Energy: 1,
    /** number of recoveries bought */
    Energy_Times: 2,
    /** the building in which the player stands; 0 before the first one */
    Position: 3,
    /** time at which the player fell; 0 while alive */
    Death_Time: 4,
    /** time from which energy grows; 0 while it is full */
    Energy_Recover_Time: 5,
    Reset_Time: 6,
    Left_HP: 7,
    /** time up to which the player has collected income */
    Last_Awards_Time: 8,
    Revivie_Times: 9,
  },
  _default: { 1: 0, 2: 0, 3: 0, 4: 0, 5: 0, 6: 0, 7: 0, 8: 0, 9: 0 },
  Red: { move: 70051401, awards: 70051402 },
} as const

export const RealmsEnum = {
  FightType: {
    CanFight: 1,
    TargetInvalid: -1,
    IsOutside: -2,
    Exempt: -3,
    NoMySelf: -4,
    NoSameGuild: -5,
    NoEnergy: -6,
    NoHp: -7,
  },
  MoveInType: {
    CanMoveIn: 1,
    IsInside: -1,
    NotOpen: -2,
    NotMineAndUnlink: -3,
    RestTime: -4,
    Exempt: -5,
    OtherSource: -6,
  },
  HardConnectedType: { Unreachable: 0, OnlyReachable: 1, Reachable: 2 },
  LogType: {
    Striker_Name: 1,
    Striker_ID: 3,
    Striker_Guild_ID: 4,
    Defender_Name: 5,
    Defender_ID: 7,
    Defender_Guild_ID: 8,
    /** 1: the striker has won */
    Result: 9,
    Defender_Cut_Hp: 10,
  },
} as const

type ValueOf<Table extends keyof typeof RealmsEnum> = (typeof RealmsEnum)[Table][keyof (typeof RealmsEnum)[Table]]
export type FightType = ValueOf<'FightType'>
export type MoveInType = ValueOf<'MoveInType'>
export type HardConnectedType = ValueOf<'HardConnectedType'>

/** a refusal's tip has this number minus the refusal's code */
export const Refused = { fight: 901_170, moveIn: 901_190 } as const
/** the item for a fight's score, and for a building's yield in the ranking */
export const SCORE = 20_001_101
