import type { ItemPair } from '../../../app/cfg/rows'

/** A quest of the one chain that leads through the game. */
export interface MainTaskRow {
  readonly id: number
  /** how much it takes */
  readonly num: number
  /** "{0}" stands for `num` */
  readonly des: string
  readonly reward: readonly ItemPair[]
  /** the kind of deed that counts */
  readonly target: number
  /** step that leads there */
  readonly guide_id?: number
  readonly record?: number
}

declare module '../../../app/registry' {
  interface Tables {
    MainTask: { Task: MainTaskRow }
  }
}
