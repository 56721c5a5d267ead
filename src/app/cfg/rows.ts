import type { CfgTable, Key } from './CfgTable'

/*
 * Shapes of the game tables that the core reads. All interfaces are open: a
 * feature adds the fields and sub-tables that it reads
 * (`declare module '../app/cfg/rows' { interface PartnerRow { h_voice: string } }`).
 */

declare const shape: unique symbol
/** Marks a sub-table whose records lie in groups: `get(group).get(key)`. */
export interface Grouped<Row> {
  readonly [shape]: ['grouped', Row]
}
/** Marks a sub-table that is a single record. */
export interface Single<Row> {
  readonly [shape]: ['single', Row]
}

export type SubTable<Shape> =
  Shape extends Grouped<infer Row> ? CfgTable<CfgTable<Row>> : Shape extends Single<infer Row> ? Row : CfgTable<Shape>

/** A game table with its declared sub-tables. */
export interface TableOf<Shapes> {
  readonly NAME: string
  readonly keys: string[]
  readonly values: unknown[]
  has(subTable: string): boolean
  get<Name extends keyof Shapes>(subTable: Name, offset?: 0, warn?: boolean): SubTable<Shapes[Name]>
}

/** [code, count] */
export type ItemPair = readonly [code: number, count: number]
/** [skill code, level, …] */
export type SkillPair = readonly [code: number, level: number, ...more: unknown[]]
export interface AttributeEntry {
  readonly key: number | string
  readonly value: number | string
}
export type AttributeList = readonly AttributeEntry[]
export type AttributeMap = { readonly [id: string]: number | string }

/** Fields that every record with a code may have. */
export interface CodeRow {
  readonly id: number
  readonly cid?: number
  readonly name?: string
  readonly quality?: number
  readonly icon?: number | string
  readonly image?: number
  readonly dec?: string
  readonly camp?: number
  readonly orienta?: number
  /** where the bag keeps it */
  readonly mark?: number
  /** 1: its cell has a plain picture and nothing else */
  readonly badge?: number
  /** 1: its cell shines */
  readonly uncommon?: number
  /** how rare a partner is */
  readonly qualification?: number
  readonly head_id?: number
  readonly skill_type?: number
  /** all skills with the same effect share it */
  readonly common_id?: number
}

export interface PropRow extends CodeRow {}
export interface PropTables {
  Prop: PropRow
  Drop: DropRow
}
export interface DropRow {
  readonly id: number
  readonly drop_list_c?: readonly number[]
  readonly drop_num?: readonly number[]
}

export interface PartnerRow extends CodeRow {}
export interface PartnerConfig {
  readonly fetter_limit: number
  /** chips of a duplicate partner of purple, orange and red quality */
  readonly combine_debris: readonly number[]
  /** first and last position of a line-up */
  readonly embattle_limit: readonly [first: number, last: number]
  readonly sage_quality: readonly [quality: number, star: number]
}
export interface PartnerFetterRow {
  readonly id: number
  /** members of the camp that it takes */
  readonly cid: number
  readonly describe?: string
  readonly fetter_attribute?: AttributeList | AttributeMap
}
export interface PartnerStarRow {
  readonly id: number
  readonly reborn_fragment_return?: number
}
export interface PartnerSkinRow extends CodeRow {}
export interface PartnerTables {
  Partner: PartnerRow
  Config: Single<PartnerConfig>
  PartnerFetter: Grouped<PartnerFetterRow>
  PartnerSkin: PartnerSkinRow
  PartnerStar: PartnerStarRow
}

export interface EquipRow extends CodeRow {}
export interface EquipTreasureRow extends CodeRow {}
export interface EquipLifeRow extends CodeRow {}
export interface EquipFlameRow extends CodeRow {}
export interface EquipRelicRow extends CodeRow {}
export interface EquipPlaidRow extends CodeRow {
  readonly cid: number
  readonly stage?: number
}
export interface EquipSoulRow extends CodeRow {
  readonly cid: number
}
export interface EquipSpiritRow extends CodeRow {
  readonly cid: number
}
export interface EquipTables {
  Equip: EquipRow
  EquipTreasure: EquipTreasureRow
  EquipLife: EquipLifeRow
  EquipFlame: EquipFlameRow
  EquipRelic: EquipRelicRow
  EquipPlaid: Grouped<EquipPlaidRow>
  EquipSoul: Grouped<EquipSoulRow>
  EquipSpirit: Grouped<EquipSpiritRow>
}

export interface SkillConfigRow extends CodeRow {}
/** A skill's effect, or a passive skill's attributes, at one level. */
export interface SkillLevelRow extends CodeRow {
  /** floats over the user of the skill: text, style, and 1 if a passive skill says it only when it has an effect */
  readonly skill_words?: readonly unknown[]
  /** 100 × level + number of the record within the level */
  readonly cid: number
  readonly attribute?: AttributeList | AttributeMap
  readonly dec_tips?: string
  /** the same words with their numbers marked */
  readonly dec_full?: string
}
export interface SkillTables {
  SkillConfig: SkillConfigRow
  SkillEffect: Grouped<SkillLevelRow>
  PassivityAtt: Grouped<SkillLevelRow>
}

export interface ImageRow extends CodeRow {
  /** of a back decoration: the item that grants it */
  readonly condition?: number
}
export interface ImageTables {
  Head: ImageRow
  HeadFrame: ImageRow
  RoleSkin: ImageRow
  Title: ImageRow
  Bubble: ImageRow
  MountSkin: ImageRow
  BackDecoration: ImageRow
  ExploreMap: ImageRow
  FarmMap: ImageRow
  CallingCard: ImageRow
  RoleName: RoleNameRow
  Config: Single<ImageConfig>
}
/** Parts of random names; either may be empty. */
export interface RoleNameRow {
  readonly id: number
  readonly surname?: string
  readonly name?: string
}
export interface ImageConfig {
  /** price of a change of sex */
  readonly gender: ItemPair
}

export interface GoodsRow extends CodeRow {
  readonly cid: number
  readonly item: number
}
export interface ShopTables {
  Goods: Grouped<GoodsRow>
}

export interface BeautyRow extends CodeRow {}
export interface BeautyTables {
  Beauty: BeautyRow
}
export interface FairyRow extends CodeRow {}
export interface FairyTables {
  Fairy: FairyRow
}
export interface MatrixRow extends CodeRow {}
export interface MatrixTables {
  Matrix: MatrixRow
}
export interface PreciousRow extends CodeRow {}
export interface PreciousTables {
  Precious: PreciousRow
}
export interface OccupationRow extends CodeRow {}
export interface RoleTables {
  Occupation: OccupationRow
}

export interface MonsterSoulRow extends CodeRow {}
export interface MonsterSoulExtraRow {
  readonly id: number
  readonly lab: string
}
export interface MonsterSoulTables {
  MonsterSoul: MonsterSoulRow
  CustomMonsterSoul: MonsterSoulRow
  Extra: MonsterSoulExtraRow
}

/** Scales in percent. */
export interface ResourcesActionRow {
  readonly id: number
  readonly partner?: number
  readonly beauty?: number
  readonly fairy?: number
  readonly role?: number
  readonly ride?: number
  readonly back?: number
  readonly matrix?: number
}
export interface ResourcesEffectRow {
  readonly id: number
  readonly rate?: number
}
export interface ResourcesTables {
  ResourcesAction: ResourcesActionRow
  ResourcesEffect: ResourcesEffectRow
}

export interface AttributeRow {
  readonly id: number
  readonly attribute_name?: string
  readonly attribute_describe?: string
  /** the attribute under which this one is shown */
  readonly common_id?: number
  /** place in panels that list everything; 0 is left out there */
  readonly attribute_sort?: number
  /** set: never listed */
  readonly show?: number
  /** combat power of 100 points */
  readonly attribute_coeff?: number
  /** a special rating adds a share of the power of this base attribute */
  readonly reference?: number
  readonly attribute_coeff_rare?: number
}
export interface AttributeSourceRow {
  readonly id: number
  readonly parent?: number
  readonly order?: number
  readonly source_name?: string
}
export interface AttributeConfig {
  readonly click_coeff?: number
}
export interface AttributeTables {
  Attribute: AttributeRow
  Source: AttributeSourceRow
  Config: Single<AttributeConfig>
}

/** Conditions under which a system or view is open. */
export interface SystemOpenRow {
  readonly id: Key
  readonly open_vip?: number
  readonly open_explore?: number
  /** the same for developers who jump to a stage: they also see things that wait for their day */
  readonly visit_explore?: number
  readonly open_lv?: number
  readonly open_day?: DayWindow
  readonly fly_open_day?: DayWindow
  readonly open_dlc?: number
  readonly open_tower?: number
  readonly open_realm?: number
  readonly open_hatch?: number
  readonly open_equip?: number
  readonly open_item?: number
  /** stars of a partner that can become a sage */
  readonly open_star?: number
  /** sage stages of a partner */
  readonly open_sage?: number
  readonly open_day_tallest?: DayWindow
  readonly open_prompt?: string
  /** as players call it, where something leads there */
  readonly name?: string
}
/** Open days of the server, both included; no end when the second is absent. */
export type DayWindow = readonly [from: number, to?: number]
export interface SystemopenTables {
  SystemOpen: SystemOpenRow
}

export interface NineTaskRow {
  readonly id: number
  readonly task_type: number
  readonly task_data?: number
  /** how much stricter a line-up page is than the task itself */
  readonly offset?: number
  readonly desc?: string
}
export interface NineTables {
  Task: NineTaskRow
}

export interface ChargeConfigRow {
  /** tip that tells all players about a purchase */
  readonly broadcast_id?: number
  readonly id: number
  readonly name?: string
  readonly money?: number
  readonly system_id?: Key
  readonly vip_limit?: number
  readonly buy_time?: number
  readonly recharge_limit_type?: number
  readonly props?: readonly ItemPair[]
  readonly type?: number
  readonly goods_count?: number
  readonly goods_name?: string
  readonly name_overseas?: string
  readonly goods_count_overseas?: number
}
/** The price in another currency. */
export interface MoneyContrastRow {
  readonly id: number
  readonly money_overseas?: number
  readonly replace_money?: number | string
}
export interface ChargeTables {
  ChargeConfig: ChargeConfigRow
  MoneyContrast: MoneyContrastRow
}

/** A fight against monsters. */
export interface FightRow {
  readonly id: number
  readonly name?: string
  readonly head_id?: number
  readonly level?: number
  readonly break_level?: number
  readonly star?: number
  readonly power?: number
  readonly round?: number
  readonly formation?: readonly (readonly [code: number, position: number])[]
  readonly battle_data?: unknown
}
export interface FightTables {
  FightConfig: FightRow
}

declare module '../registry' {
  interface Tables {
    Prop: PropTables
    Partner: PartnerTables
    Equip: EquipTables
    Skill: SkillTables
    Image: ImageTables
    Shop: ShopTables
    Beauty: BeautyTables
    Fairy: FairyTables
    Matrix: MatrixTables
    Precious: PreciousTables
    Role: RoleTables
    MonsterSoul: MonsterSoulTables
    Resources: ResourcesTables
    Attribute: AttributeTables
    Systemopen: SystemopenTables
    Nine: NineTables
    Charge: ChargeTables
    Fight: FightTables
  }
}
