import type { ItemPair, Single } from '../../app/cfg/rows'

export interface MazeRow {
  readonly id: number
  /** whose face and figure the lord has */
  readonly boss_id: number
  readonly fight_id: number
  readonly boss_reward: readonly ItemPair[]
  readonly stone_reward?: readonly ItemPair[]
}

declare module '../../app/registry' {
  interface Tables {
    Demon: {
      Config: Single<{
        /** who has been below this floor may jump, to as many floors above his best one as `jump2` says */
        readonly jump: number
        readonly jump2: number
        /** cells that may be marked at a time */
        readonly mark: number
        /** of a bomb's fire, in points a second */
        readonly speed: number
        /** milliseconds between two rings of cells that uncover */
        readonly interval: number
        readonly resurrection: readonly ItemPair[]
        readonly prompt_role: string
        readonly prompt_fight: string
      }>
      Maze: MazeRow
      /** `coordinate`: cell -> what it hides */
      LevelConfig: { readonly id: number; readonly coordinate: { readonly [cell: number]: number } }
    }
  }
}
