import type { Grouped, ItemPair, Single } from '../../app/cfg/rows'
import type { BondRules } from '../../events/findBaby/tables'

/** The types of nodes on the path. */
export const NodeType = { stage: 1, shop: 2, monster: 3 } as const

export interface NodeRow {
  /** difficulty */
  readonly id: number
  /** the node's place on the path, from 1 on */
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
      /** `normal`: the fight that all stages use; the rules of bonds are in the same row */
      Config: Single<{ readonly normal: number } & BondRules>
    }
  }
}
