declare module '../../app/registry' {
  interface GameEvents {
    /** how far a fight has come; `isCom`: one of its batches is over */
    BttleInfoUpdate: { fightId: number; round?: number; maxRound?: number; isCom?: boolean }
    /** how the enemies of the idle fight stand */
    ExpGkHpUpdate: { hp: number; hp_max: number; round: number; maxRound: number; isTorch?: boolean }
  }
}

export {}
