import type { AttributeList, AttributeMap, ItemPair, Single } from '../app/cfg/rows'

type Attributes = AttributeList | AttributeMap

/** Growth of looks by star; each quality has columns of its own. */
export interface ImageUpStarRow {
  readonly id: number
  /** chips that reaching this star takes */
  readonly [field: `fragment_cost${number}`]: number | undefined
  readonly [field: `up_value${number}`]: number | undefined
}
/** A level of the hero. */
export interface PracticeRow {
  readonly id: number
  /** break level that it needs */
  readonly breakthrough?: number
  readonly deplete?: readonly ItemPair[]
  readonly attribute?: Attributes
}
export interface PracticeBreakRow {
  readonly id: number
  readonly name?: string
  readonly lv?: number
  readonly break_cost?: readonly ItemPair[]
  readonly upgrade_attribute?: Attributes
}
/** A realm level. Its values are totals, and are added to those of its stage. */
export interface RefiningRow {
  readonly id: number
  readonly name?: string
  /** its number within the stage */
  readonly level?: number
  /** realm stage */
  readonly breakthrough?: number
  /** price of the step that leads here; rows without one are reached by a break */
  readonly deplete?: readonly ItemPair[]
  readonly basic_attribute?: AttributeMap
  readonly percentage_attribute?: AttributeMap
  /** the gains as shares of the hero's present values */
  readonly attribute?: AttributeMap
  /** step of the tutorial that explains the new features */
  readonly guide_id?: number
}
/** A realm stage. */
export interface RefiningBreakRow {
  readonly id: number
  readonly name?: string
  /** for places with little room */
  readonly name1?: string
  /** 1 a pass before the next realm, 2 the top of the ladder */
  readonly type?: number
  readonly quality?: number
  /** number of its pictures */
  readonly asstes_id?: number
  readonly aptitude?: number
  readonly break_cost?: readonly ItemPair[]
  /** by slot of the common skills */
  readonly skill_level?: readonly number[]
  readonly basic_attribute?: AttributeMap
  readonly percentage_attribute?: AttributeMap
  /** strikes of its tribulation, and how much power each takes at least and at most, in percent */
  readonly ray?: number
  readonly damage?: readonly (readonly [least: number, most: number])[]
  /** stars of its constellation; the gains of its break, by attribute id plus 1000 */
  readonly lv?: number
  readonly upgrade_attribute?: AttributeMap
}
/** A realm: the stages from its own to that of the next row. */
export interface RewardsRow {
  readonly id: number
  /** its first stage */
  readonly realm_id: number
  readonly name: string
  readonly rewards?: readonly ItemPair[]
  readonly tips?: string
}
export interface JobRow {
  readonly id: number
  readonly name?: string
  readonly quality?: number
  readonly attribute?: Attributes
  readonly cost?: readonly ItemPair[]
  /** effect on its badge */
  readonly effect?: number
  /** privilege -> value */
  readonly privilege?: { readonly [id: string]: number }
}
export interface PrivilegeRow {
  readonly id: number
  readonly desc?: string
}
export interface RoleConfig {
  /** break level that each common skill needs */
  readonly skill_unlock: readonly number[]
  readonly upgrade_number: readonly number[]
  readonly red_dot_limit?: number
}

/** How a view shows one part of a figure. */
export interface FigureLayoutRow {
  readonly id: number | string
  /** kind of the part; 0 the whole figure */
  readonly cid: number
  readonly priority?: number
  /** in percent */
  readonly scale?: number
  readonly offset?: readonly [x: number, y: number]
  readonly actName?: string
  readonly ismirror?: number
}
/** A VIP level. */
export interface VipRow {
  readonly id: number
  /** experience that completes it */
  readonly exp?: number
  /** the gain of every partner */
  readonly attribute?: Attributes
  /** price of its gift */
  readonly privilege_price?: ItemPair
  readonly privilege_award?: readonly ItemPair[]
  /** its privileges; 1 for a new one, 2 for more of an earlier one */
  readonly dec?: readonly (readonly [text: string, mark: number])[]
  /** VIP level from which the player sees it */
  readonly show?: number
  /** thing that stands for it */
  readonly tag?: number
  /** it shines, and so does its thing */
  readonly effect?: number
  readonly property_effect?: number
}
export interface VipTables {
  Vip: VipRow
  /** `radius_vip`: the first level that counts as super VIP */
  Config: Single<{ readonly radius_vip: number }>
}

declare module '../app/registry' {
  interface Tables {
    Vip: VipTables
  }
}
declare module '../app/cfg/rows' {
  interface ImageRow {
    readonly attribute?: Attributes
    /** 0 for good, otherwise it runs out */
    readonly day?: number
    readonly jump?: string
    /** 2: it moves */
    readonly type?: number
    /** the look that draws nothing */
    readonly is_kong?: number
    /** it has no stars */
    readonly system?: number
    /** every player has it */
    readonly unlock?: number
    /** of a speech bubble: its corners that sparkle; of a calling card: its moving parts */
    readonly effect?: readonly number[] | number
    /** of a calling card: colour of the words on its tabs */
    readonly word_colour?: string
  }
  interface ImageConfig {
    /** price of a new name */
    readonly buy: ItemPair
    /** sentences for a trial of speech bubbles */
    readonly dec: readonly [string, string, string]
  }
  interface ImageTables {
    ImageUpStar: ImageUpStarRow
  }
  interface ResourcesTables {
    /** by UI id, then by `cid` */
    ResourcesAction2: Grouped<FigureLayoutRow>
  }
  interface OccupationRow {
    readonly skill?: readonly number[]
    readonly normal_attack?: number
    readonly unlock?: number
  }
  interface RoleTables {
    Practice: PracticeRow
    PracticeBreak: PracticeBreakRow
    Refining: RefiningRow
    RefiningBreak: RefiningBreakRow
    Rewards: RewardsRow
    Job: JobRow
    Privilege: PrivilegeRow
    Config: Single<RoleConfig>
  }
}
