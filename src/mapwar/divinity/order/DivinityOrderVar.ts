export const DivinityOrderVar = {
  Keys: {
    Season: 1,
    Exp: 2,
    Bought_flag: 3,
    Reset_time: 4,
    /** id of the highest level whose award was claimed */
    Tap_pos_free: 5,
    Tap_pos_pay: 6,
  },
  _default: { 1: 0, 2: 0, 3: 0, 4: 0, 5: 0, 6: 0 },
  Red: { order: 7005161, levels: 70051611, quests: 70051612 },
} as const

/** added to a quest's id, it gives the key that tells whether the award was claimed */
export const CLAIMED = 100
const DIRECT = 1

/** Where the progress of a quest is kept. */
export const progressKey = ({ type, quest }: { readonly type: number; readonly quest: number }): number =>
  type === DIRECT ? quest : quest * 10
