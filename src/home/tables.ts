import type { ItemPair, Single } from '../app/cfg/rows'
import type { HomeIconRow } from '../app/homeEntries'
import type { WeekTimes } from '../app/items/openLimit'

export interface TorchRow {
  readonly id: number
  readonly name?: string
  /** the cost of one use */
  readonly cost?: ItemPair
  /** stage from which the torch can be lit */
  readonly open?: number
  /** seconds that one use adds */
  readonly time?: number
  /** attacks a second */
  readonly damage?: number
  /** speed step of the idle battle */
  readonly speed?: number
  /** skill that the torch gives to the own side */
  readonly skill?: number
  /** power of the torch's attacks, in percent of the hero's */
  readonly attack?: number
  /** price of one item */
  readonly buy?: ItemPair
  /** the price of a torch that burns for good, and the view that leads to it */
  readonly privilege_cost?: ItemPair
  readonly skip_id?: string
  /** effect that flies to the target, and the effect of the hit */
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
  /** the watchdog: the stage from which it runs, and the seconds after which it restarts a battle that stands still */
  readonly protect_open?: number
  readonly protect_time?: number
  /** height of the farthest scenery above the lower edge */
  readonly map_aligning?: number
  /** map name -> the stages at which the map begins */
  readonly map_replace?: { readonly [map: string]: readonly number[] }
  /** how many items of the first torch make how many better ones, once the first torch burns forever */
  readonly compose_cost?: ItemPair
  readonly compose_get?: ItemPair
  /** charges that extend the idle store, one after the other */
  readonly add_forever_recharge?: readonly number[]
  /** seconds that one friend adds to the idle store */
  readonly add_friend?: number
  /** loot of ordinary enemies, and its number of pieces: least and most */
  readonly tiny_icon?: number
  readonly tiny_icon_num?: readonly [least: number, most: number]
  readonly boss_icon_num?: readonly [least: number, most: number]
  /** loot of eggs: item -> most pieces, size in percent */
  readonly egg_icon_num?: { readonly [code: string]: readonly [most: number, percent: number] }
  /** seconds of income from which a claim is useful */
  readonly gap_time?: number
  /** items that idling may bring, for the preview */
  readonly extra_rewrad?: readonly ItemPair[]
  /** event -> the item that it adds to the preview while it runs */
  readonly drop_rewrad?: { readonly [activity: string]: number }
  /** number of bosses shown for the stages that were passed during the player's absence */
  readonly offline_monster?: number
  /** the charge that pays for one hunt */
  readonly offline_pay?: number
  /** hunts a day, and seconds of absence that each takes */
  readonly offline_time_limit?: number
  readonly offline_one_time?: number
  /** factors for the loot of a hunt: for an ad, for free, for money */
  readonly offline_show_icon?: readonly number[]
  /** days after the server's start from which hunts are sold */
  readonly offline_show_pay?: number
  /** stage from which hunts are no longer offered */
  readonly offline_explore_max?: number
  /** the description of power saving */
  readonly power_tips?: string
  /** the button for idle income: look of its bag -> seconds of income from which it is shown */
  readonly outboard_rewards?: { readonly [look: string]: number }
}
export interface IdleRow {
  readonly id: number
  /** the stage at which this level is reached */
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
  /** 1: a great award; the list reaches up to the second great award ahead of the player */
  readonly big?: number
}
export interface AmassConfig {
  /** free portions a day, and all portions a day */
  readonly free_time: number
  readonly amass_limit: number
  readonly amass_cost: ItemPair
  /** text about the time at which the portions are renewed */
  readonly reset_dec: string
  /** the view where the player gets more portions */
  readonly jump: string
}
/** A building of the mansion. */
export interface FarmRow {
  readonly id: number
  /** order on the map */
  readonly index: number
  readonly name: string
  /** background -> position of the building, from the middle */
  readonly pos: { readonly [background: string]: readonly [x: number, y: number] }
  /** UI id of the page inside, maybe with a tab; none for a building that is only scenery */
  readonly jump?: string
  readonly red?: number
  /** number of merged servers from which the building is visible */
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
  /** the features open in turns, beginning with the first one that the player reaches */
  readonly in_turns?: number
  /** picture; if missing, the picture of the system */
  readonly icon?: string
  readonly name: string
  readonly sort: number
  readonly currency?: readonly ItemPair[]
  /** a short text for the home page */
  readonly dec?: string
}

/** The lottery of passed stages. */
export interface LotteryRow {
  readonly id: number
  /** stage that the player must have passed */
  readonly explore?: number
}

declare module '../role/tables' {
  interface VipRow {
    /** portions of spirit energy that are added to each day's number */
    readonly amass?: number
  }
}
declare module '../app/cfg/basics' {
  interface BasicsRow {
    /** [seconds without a touch] until power saving begins; 0 for never */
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
        /** the price of one hour */
        readonly cost_change: ItemPair
        /** charge that sells the cost, and the picture of its button */
        readonly giftid_charge?: readonly number[]
        readonly giftbtn_pic?: string
      }>
    }
  }
}
