import type { ItemPair } from '../../../app/cfg/rows'

/** A quest of the chain that leads through the game. */
export interface MainTaskRow {
  readonly id: number
  /** the number that is needed */
  readonly num: number
  /** "{0}" stands for `num` */
  readonly des: string
  readonly reward: readonly ItemPair[]
  /** the kind of deed that counts */
  readonly target: number
  /** step of the tutorial that leads to the place of the quest */
  readonly guide_id?: number
  readonly record?: number
}

declare module '../../../app/registry' {
  interface Tables {
    MainTask: { Task: MainTaskRow }
  }
}
