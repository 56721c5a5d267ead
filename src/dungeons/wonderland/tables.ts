import type { ItemPair, Single } from '../../app/cfg/rows'

export interface MazeRow {
  readonly id: number
  /** the partner whose face and figure the lord has */
  readonly boss_id: number
  readonly fight_id: number
  readonly boss_reward: readonly ItemPair[]
  readonly stone_reward?: readonly ItemPair[]
}

declare module '../../app/registry' {
  interface Tables {
    Demon: {
      Config: Single<{
        /** players whose best floor is above `jump` may skip floors: they begin `jump2` floors before their best one */
        readonly jump: number
        readonly jump2: number
        /** the most cells that can be marked at a time */
        readonly mark: number
        /** of a bomb's fire, in points a second */
        readonly speed: number
        /** milliseconds between two rings of cells that are uncovered */
        readonly interval: number
        readonly resurrection: readonly ItemPair[]
        readonly prompt_role: string
        readonly prompt_fight: string
      }>
      Maze: MazeRow
      /** `coordinate`: cell -> its hidden contents */
      LevelConfig: { readonly id: number; readonly coordinate: { readonly [cell: number]: number } }
    }
  }
}
