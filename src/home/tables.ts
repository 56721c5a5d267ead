import type { ItemPair } from '../app/cfg/rows'

export interface TorchRow {
  readonly id: number
  readonly cost?: readonly ItemPair[]
}
export interface ExploreTables {
  Torch: TorchRow
}

declare module '../app/registry' {
  interface Tables {
    Explore: ExploreTables
  }
}
