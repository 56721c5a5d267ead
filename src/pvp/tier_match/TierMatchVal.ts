export const TierMatchVal = {
  Keys: {
    LastResetTime: 1,
    MatchTimes: 2,
    BuyTimes: 3,
    GradeId: 4,
    SeasonMaxGradeId: 5,
    LastBattleResult: 6,
    HideLineId: 7,
    LastMatchPlayerId: 8,
    EndTime: 9,
    StartTime: 10,
    InhertGrade: 11,
    HidePanelGrade: 12,
    AttackedState: 13,
    winStreakTimes: 14,
    GetMaxGradeGiftId: 15,
    Form1: 101,
    Form2: 102,
    Form3: 103,
  },
  /** no team is hidden until the server has sent the setting */
  _default: {
    1: 0,
    2: 0,
    3: 0,
    4: 0,
    5: 0,
    6: 0,
    8: 0,
    9: -1,
    10: -1,
    11: 0,
    12: 0,
    13: 0,
    14: 0,
    15: 0,
    101: 1,
    102: 2,
    103: 3,
  } as { readonly [key: number]: number },
  Red: { matchNum: 70051701, gradeGift: 70051702, challenged: 70051703 },
  RankOperateType: { change: 0, inherit: 1 },
} as const

export const TierMatchOrderVar = {
  Keys: { Tap_pos_free: 1, BuyOrder: 2, Tap_pos_pay: 3, MatchNum: 4 },
  _default: { 1: 0, 2: 0, 3: 0, 4: 0 },
  Red: { order: 70051711 },
} as const

/** stars of a class below the highest one */
export const CLASS_STARS = 5

const { Form1, Form2, Form3 } = TierMatchVal.Keys
/** The keys of the line-ups, in the order of the fights. */
export const LINE_UPS = [Form1, Form2, Form3] as const
/** a line-up's number from 1 to 3, plus this one, is its formation */
export const FORMATIONS_AFTER = 103
