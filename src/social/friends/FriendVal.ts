/** the changes of a friendship that other players cause, as messages report them */
export const Done = { agreed: 1, deleted: 2, applied: 3 } as const

export const FriendVal = {
  Keys: {
    /** trainings used today */
    trainNum: 1,
    stamina: 2,
    /** time at which the stamina had that value */
    staminaTime: 3,
    /** time of the last call to the guild for help */
    helpTime: 4,
  },
  Red: {
    giftRecive: 70130101,
    apply: 70130102,
    interact: 70130201,
    gainAwards: 70130202,
    unRead: 70130203,
    /** a slot waits for a servant */
    freeSlot: 70130204,
    spiritTreasureGain: 701303,
    /** badges of the window's tabs, which include the badges above */
    friends: 701301,
    servants: 701302,
  },
} as const
