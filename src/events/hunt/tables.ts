// Tables of the permanent draws.
import type { Grouped, ItemPair, Single } from '../../app/cfg/rows'

/** A possible prize of a draw. */
export interface HuntPrize {
  readonly id: number
  /** item code */
  readonly drop: number
  readonly number?: number
  /** its chance; the chances of a pool add up to 1 */
  readonly show_prob: number
  /** 1: a possible prize of the guaranteed draw */
  readonly prob_baodi?: number
  /** stage that the player must have passed to draw it */
  readonly explore?: number
}

/** `type`: 1 normal pool, 2 advanced pool */
export interface ArtifactPrize extends HuntPrize {
  readonly type: number
}

/** `id`: season */
export interface SeasonPrize extends HuntPrize {
  readonly cid: number
  /** 1: the player can wish for it */
  readonly is_wish?: number
}

/** An award for a number of draws. */
export interface HuntTaskRow {
  readonly id: number
  readonly target: number
  readonly award: readonly ItemPair[]
  /** text; its parameter is the target */
  readonly dec: string
}

/** `id`: kind of the hunt */
export interface HuntPackRow {
  readonly id: number
  readonly cid: number
  readonly recharge_id: number
  /** 1: a must, 2: good value */
  readonly tag?: number
}

/** Texts above the items of each quality; 0 is for all items without a group of their own. */
export type QualityWords = { readonly [quality: number]: string }

/** Rules for the draws of the treasure page. */
export interface TreasureRules {
  readonly com_cost: ItemPair
  /** draws until the first guaranteed prize */
  readonly first_guaranteed: readonly number[]
  /** draws until each further guaranteed prize */
  readonly guaranteed: number
}

/** Rules with a list of the prizes: a text for each quality, the highest first, and the numbers in it by season. */
export interface PooledRules extends TreasureRules {
  readonly dec: readonly string[]
  readonly chance_dec: { readonly [season: number]: readonly (string | number)[] }
}

export interface WishedRules extends PooledRules {
  /** number of draws that the wish needs */
  readonly wish_open: number
  /** number of times that a wish can be fulfilled */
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
  /** score for an award, and item of the award */
  readonly transition_cost: number
  readonly cost_id: number
  /** draws between two guaranteed prizes */
  readonly guaran_limit_low?: number
  readonly guaran_limit_high?: number
  readonly god_baodi: number
  readonly peri_baodi: number
  /** number of draws that the wish needs */
  readonly god_baodiopen: number
  readonly peri_baodiopen: number
  /** 1: the tasks are reset each week */
  readonly task_type?: number
  readonly peri_task_type?: number
  /** highest number of draws at once */
  readonly guaran_limit: number
  readonly dec: QualityWords
  readonly god_dec: QualityWords
  readonly peri_dec: QualityWords
  /** points that the window of the grab exchanges */
  readonly integral: number
}

declare module '../../app/registry' {
  interface Tables {
    Treasure: {
      Config: Single<HuntConfig>
      /** 探宝阁 */
      Config_n: Single<PooledRules>
      /** 珍宝阁 */
      Config_h: Single<WishedRules>
      treasure: ArtifactPrize
      godtreasure: HuntPrize
      Peri: HuntPrize
      Pool: Grouped<SeasonPrize>
      Pool_h: Grouped<SeasonPrize>
      task: HuntTaskRow
      Peritask: HuntTaskRow
      Shop: Grouped<HuntPackRow>
      /** ids are charges */
      EquipGift: { readonly id: number }
    }
  }
}
