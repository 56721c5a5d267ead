import type { Grouped, ItemPair, Single } from '../../app/cfg/rows'
import type { BondRules } from '../../events/findBaby/tables'

/** What the player finds at a node of the path. */
export const NodeType = { stage: 1, shop: 2, monster: 3 } as const

export interface NodeRow {
  /** difficulty */
  readonly id: number
  /** its place on the path, from 1 on */
  readonly cid: number
  readonly type: number
  readonly actual: string
  readonly fight?: number
  readonly award?: readonly ItemPair[]
}

declare module '../../app/registry' {
  interface Tables {
    Fairyland: {
      Fairyland: Grouped<NodeRow>
      /** `normal`: the fight that all of them are; how bonds are tied stands here, too */
      Config: Single<{ readonly normal: number } & BondRules>
    }
  }
}
