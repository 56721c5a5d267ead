import type { ItemPair, Single } from '../app/cfg/rows'
import type { HomeIconRow } from '../app/homeEntries'
import type { WeekTimes } from '../app/items/openLimit'

export interface TorchRow {
  readonly id: number
  readonly name?: string
  /** the cost of one use */
  readonly cost?: ItemPair
  /** stage from which it may be lit */
  readonly open?: number
  /** seconds that one use burns */
  readonly time?: number
  /** attacks a second */
  readonly damage?: number
  /** speed step of the idle battle */
  readonly speed?: number
  /** skill that it lends to the own side */
  readonly skill?: number
  /** strength of its attacks in percent of the hero's */
  readonly attack?: number
  /** price of one item of it */
  readonly buy?: ItemPair
  /** the price of a torch that burns for good, and the view that leads to it */
  readonly privilege_cost?: ItemPair
  readonly skip_id?: string
  /** effect that flies to the target, and the one of its hit */
  readonly effect2?: number
  readonly effect3?: number
  /** the hero's animation for an attack, standing or riding */
  readonly action?: readonly [standing: string, riding: string]
}
export interface ExploreConfig {
  /** seconds between two tap attacks */
  readonly tap?: number
  /** torch whose effects a tap attack has */
  readonly tap_default: number
  /** milliseconds until the player may attack: after enemies have begun to run in, and after a walk has begun */
  readonly tap_going_time?: readonly [enter: number, walk: number]
  /** stage from which a battle that stands still is started again, and after how many seconds */
  readonly protect_open?: number
  readonly protect_time?: number
  /** height of the farthest scenery above the lower edge */
  readonly map_aligning?: number
  /** map name -> stages with which it begins */
  readonly map_replace?: { readonly [map: string]: readonly number[] }
  /** items of the first torch that make better ones once it burns for good */
  readonly compose_cost?: ItemPair
  readonly compose_get?: ItemPair
  /** charges that lengthen the idle store, one after the other */
  readonly add_forever_recharge?: readonly number[]
  /** seconds that one friend adds to the idle store */
  readonly add_friend?: number
  /** loot of ordinary enemies, and its number of pieces: least and most */
  readonly tiny_icon?: number
  readonly tiny_icon_num?: readonly [least: number, most: number]
  readonly boss_icon_num?: readonly [least: number, most: number]
  /** loot of eggs: item -> most pieces, size in percent */
  readonly egg_icon_num?: { readonly [code: string]: readonly [most: number, percent: number] }
  /** seconds of idling that are worth a claim */
  readonly gap_time?: number
  /** items that idling may bring, for the preview */
  readonly extra_rewrad?: readonly ItemPair[]
  /** event -> the item that it adds to the preview while it runs */
  readonly drop_rewrad?: { readonly [activity: string]: number }
  /** number of bosses shown for the stages that were passed during the player's absence */
  readonly offline_monster?: number
  /** charge of one hunt */
  readonly offline_pay?: number
  /** hunts a day, and seconds of absence that each takes */
  readonly offline_time_limit?: number
  readonly offline_one_time?: number
  /** how many times the usual prey a hunt brings: for an ad, for free, for money */
  readonly offline_show_icon?: readonly number[]
  /** days that a server must be open for hunts to be sold */
  readonly offline_show_pay?: number
  /** stage from which there are no hunts any more */
  readonly offline_explore_max?: number
  /** the description of power saving */
  readonly power_tips?: string
  /** the button for idle income: look of its bag -> seconds of income from which it is shown */
  readonly outboard_rewards?: { readonly [look: string]: number }
}
export interface IdleRow {
  readonly id: number
  /** the stage that brings this level */
  readonly explore?: number
  /** [code, amount a second] */
  readonly income?: readonly ItemPair[]
  /** [code, amount]: other awards that an hour of play brings at this level */
  readonly played?: readonly ItemPair[]
}
export interface LevelAwardRow {
  /** level of the idle income */
  readonly id: number
  readonly reward: readonly ItemPair[]
  /** the level's addition to the income */
  readonly unlock: readonly ItemPair[]
}
export interface PassAwardRow {
  readonly id: number
  readonly reward: readonly ItemPair[]
  /** stage to be passed */
  readonly explore: number
  /** a great one: the list reaches up to the second of them that is ahead */
  readonly big?: number
}
export interface AmassConfig {
  /** portions a day that cost nothing, and how many there are in all */
  readonly free_time: number
  readonly amass_limit: number
  readonly amass_cost: ItemPair
  /** when they are counted anew, in words */
  readonly reset_dec: string
  /** where the player gets more of them */
  readonly jump: string
}
/** A building of the mansion. */
export interface FarmRow {
  readonly id: number
  /** order on the map */
  readonly index: number
  readonly name: string
  /** ground -> where the building stands on it, from its middle */
  readonly pos: { readonly [background: string]: readonly [x: number, y: number] }
  /** UI id of the page inside, maybe with a tab; none for a building that is only scenery */
  readonly jump?: string
  readonly red?: number
  /** merges of the server before which it isn't there */
  readonly show?: number
  /** opening hours, and the text for other times */
  readonly time_1?: WeekTimes
  readonly time?: string
}
export interface ExploreTables {
  Idle: IdleRow
  Torch: TorchRow
  Config: Single<ExploreConfig>
  LevelAward: LevelAwardRow
  Reward: PassAwardRow
}

/** The look of the top bar over a page; the key is a UI id, maybe with a tab behind "#". */
export interface SystemCurrencyRow {
  readonly id: number | string
  /** empty: the player; "0": only currencies; otherwise a written title */
  readonly title?: string
  readonly currency?: readonly number[]
}

/** A feature that opens later and is announced before. */
export interface ForetellRow {
  readonly id: number
  /** UI id or system id */
  readonly system: number | string
  /** it comes in turns, and opens with the first one that the player meets */
  readonly in_turns?: number
  /** picture; its system's when absent */
  readonly icon?: string
  readonly name: string
  readonly sort: number
  readonly currency?: readonly ItemPair[]
  /** a few words for the home page */
  readonly dec?: string
}

/** The lottery of passed stages. */
export interface LotteryRow {
  readonly id: number
  /** stage that has to be passed */
  readonly explore?: number
}

declare module '../role/tables' {
  interface VipRow {
    /** portions of spirit energy that it adds to those of a day */
    readonly amass?: number
  }
}
declare module '../app/cfg/basics' {
  interface BasicsRow {
    /** [seconds without a touch] until the clock screen comes; 0 for never */
    readonly power_saving?: readonly (readonly number[])[]
  }
}
declare module '../app/cfg/rows' {
  interface SystemopenTables {
    SystemCurrency: SystemCurrencyRow
    Icon: HomeIconRow
    Foretell: ForetellRow
  }
}
declare module '../app/registry' {
  interface Tables {
    Explore: ExploreTables
    Box: { Box: LotteryRow }
    Amass: {
      Config: Single<AmassConfig>
      AmassPool: {
        readonly id: number
        readonly pass: readonly [first: number, last: number]
        readonly award: ItemPair
      }
    }
    Farm: { Farm: FarmRow }
    TimeBack: {
      Common: Single<{
        /** price of one hour */
        readonly cost_change: ItemPair
        /** charge that sells the cost, and the picture of its button */
        readonly giftid_charge?: readonly number[]
        readonly giftbtn_pic?: string
      }>
    }
  }
}
