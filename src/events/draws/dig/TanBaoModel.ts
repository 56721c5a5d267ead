import type { ItemPair } from '../../../app/cfg/rows'
import { GameUtils } from '../../../app/items/GameUtils'
import { YunActModel } from '../../YunActModel'
import type { DrawConfig, PrizeRow } from '../tables'

export const TanBaoVal = {
  Keys: { chosen: 2, won: 4 },
  /** bases for the remaining number of each big and each ordinary prize */
  Left: { big: 1000, usual: 10_000 },
  _default: {},
  Red: { item: 1, can_big: 2 },
} as const
const { Keys, Left, Red } = TanBaoVal
const TEN = 10

/** Groups in the table of prizes. */
const [BIG, USUAL] = ['1', '2'] as const

export interface DigConfig extends DrawConfig {
  /** number of big prizes that opens a layer -> big prizes of the layer */
  readonly award_type?: { readonly [won: number]: readonly number[] }
}

/** A layer of big prizes. `number` counts from 1. */
export interface Layer {
  readonly number: number
  /** number of big prizes that the player must have won */
  readonly from: number
  readonly cids: readonly number[]
}

export const thingOf = ({ award = 0, award_num = 1 }: PrizeRow): ItemPair => [award, award_num]

/** Holds the digging event: the player chooses a big prize, which is hidden among others until he finds it. */
export class TanBaoModel extends YunActModel {
  /** number of digs in the last request, for "dig again" in the window of the award */
  againNum = 0

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(TanBaoVal._default, notify)
  }

  get config(): DigConfig {
    return (this.getCfg()?.get('Config') ?? {}) as DigConfig
  }

  private prizes(group: string): readonly PrizeRow[] {
    return this.getCfg()?.get('Treasure')?.get(group)?.values ?? []
  }

  get bigPrizes(): readonly PrizeRow[] {
    return this.prizes(BIG)
  }

  get usualPrizes(): readonly PrizeRow[] {
    return this.prizes(USUAL)
  }

  get chosen(): PrizeRow | undefined {
    const cid = this.get(Keys.chosen)
    return cid ? this.bigPrizes.find((row) => row.cid === cid) : undefined
  }

  get won(): number {
    return this.get(Keys.won) ?? 0
  }

  leftOfBig(cid = 0): number {
    return this.get(Left.big + cid) ?? 0
  }

  leftOfUsual(cid = 0): number {
    return this.get(Left.usual + cid) ?? 0
  }

  get layers(): readonly Layer[] {
    return Object.entries(this.config.award_type ?? {})
      .map(([from, cids]) => ({ from: Number(from), cids }))
      .sort((one, other) => one.from - other.from)
      .map((layer, at) => ({ ...layer, number: at + 1 }))
  }

  isOpen({ from }: Layer): boolean {
    return from <= this.won
  }

  layerOf(cid: number | undefined): Layer | undefined {
    return this.layers.find(({ cids }) => cid !== undefined && cids.includes(cid))
  }

  /** The highest open layer. */
  get top(): Layer | undefined {
    return this.layers.filter((layer) => this.isOpen(layer)).at(-1)
  }

  protected override checkRed(): void {
    this.showRed(Red.item, GameUtils.isEnoughItem(this.config.property ?? 0, TEN))
    this.showRed(Red.can_big, !this.get(Keys.chosen))
  }
}
