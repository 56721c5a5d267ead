// What the standing draws read.
import type { Grouped, ItemPair, Single } from '../../app/cfg/rows'

/** Something that a draw can bring. */
export interface HuntPrize {
  readonly id: number
  /** item code */
  readonly drop: number
  readonly number?: number
  /** its chance, which is shown and drawn by: those of a pool add up to 1 */
  readonly show_prob: number
  /** 1: the draw that the counter announces can bring it */
  readonly prob_baodi?: number
  /** stage that has to be passed before it is drawn */
  readonly explore?: number
}

/** `type`: 1 the normal pool, 2 the advanced one */
export interface ArtifactPrize extends HuntPrize {
  readonly type: number
}

/** `id`: season */
export interface SeasonPrize extends HuntPrize {
  readonly cid: number
  /** 1: the player can wish for it */
  readonly is_wish?: number
}

/** An award for so many draws. */
export interface HuntTaskRow {
  readonly id: number
  readonly target: number
  readonly award: readonly ItemPair[]
  /** takes the target */
  readonly dec: string
}

/** `id`: kind of the hunt */
export interface HuntPackRow {
  readonly id: number
  readonly cid: number
  readonly recharge_id: number
  /** 1: a must, 2: worth its price */
  readonly tag?: number
}

/** Words above the things of one quality; 0: whatever has no group of its own. */
export type QualityWords = { readonly [quality: number]: string }

/** How the draws of the treasure page go. */
export interface TreasureRules {
  readonly com_cost: ItemPair
  /** draws until the first sure prize */
  readonly first_guaranteed: readonly number[]
  /** and until each further one */
  readonly guaranteed: number
}

/** One that lists its pool: a text for each quality, the highest first, and by season what stands in it. */
export interface PooledRules extends TreasureRules {
  readonly dec: readonly string[]
  readonly chance_dec: { readonly [season: number]: readonly (string | number)[] }
}

export interface WishedRules extends PooledRules {
  /** draws before the player may wish */
  readonly wish_open: number
  /** how often a wish comes true */
  readonly wish_limit: number
}

export interface HuntConfig extends TreasureRules {
  /** seconds between two free draws of artifacts, divine powers and fairies */
  readonly free_time: number
  readonly god_free: number
  readonly peri_free: number
  readonly low_cost: readonly ItemPair[]
  readonly high_cost: readonly ItemPair[]
  readonly god_cost: readonly ItemPair[]
  readonly peri_cost: readonly ItemPair[]
  /** score that an award takes, and what it is */
  readonly transition_cost: number
  readonly cost_id: number
  /** sure prizes come every so many draws */
  readonly guaran_limit_low?: number
  readonly guaran_limit_high?: number
  readonly god_baodi: number
  readonly peri_baodi: number
  /** draws before the player may wish */
  readonly god_baodiopen: number
  readonly peri_baodiopen: number
  /** 1: tasks begin anew every week */
  readonly task_type?: number
  readonly peri_task_type?: number
  /** most draws at once */
  readonly guaran_limit: number
  readonly dec: QualityWords
  readonly god_dec: QualityWords
  readonly peri_dec: QualityWords
  /** points that the grab window exchanges */
  readonly integral: number
}

declare module '../../app/registry' {
  interface Tables {
    Treasure: {
      Config: Single<HuntConfig>
      /** of 探宝阁 */
      Config_n: Single<PooledRules>
      /** of 珍宝阁 */
      Config_h: Single<WishedRules>
      treasure: ArtifactPrize
      godtreasure: HuntPrize
      Peri: HuntPrize
      Pool: Grouped<SeasonPrize>
      Pool_h: Grouped<SeasonPrize>
      task: HuntTaskRow
      Peritask: HuntTaskRow
      Shop: Grouped<HuntPackRow>
      /** keys: charge ids */
      EquipGift: { readonly id: number }
    }
  }
}
