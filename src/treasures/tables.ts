import type { AttributeList, AttributeMap, ItemPair } from '../app/cfg/rows'

type Attributes = AttributeList | AttributeMap

/** Pieces that a slot takes: copies of the treasure, or with kind -1 any artifact of the quality. */
export type StarSlot = readonly [kind: number, quality: number, star: number, count: number]

/** Growth of an artifact or relic by star. */
export interface TreasureStarRow {
  readonly id: number
  /** the gains of base and special attributes */
  readonly attribute_1?: number
  readonly attribute_2?: number
  readonly skill_level?: readonly number[]
  readonly extra_cost?: readonly ItemPair[]
  /** pieces that the player chooses in place of copies; at most three slots */
  readonly star_cost?: readonly StarSlot[]
  /** pieces that come back when the stars are taken back */
  readonly star_return?: readonly StarSlot[]
  /** copies that it takes, by cost class */
  readonly [field: `star_cost_${number}`]: number | undefined
}
export interface TreasureUpgradeRow {
  readonly id: number
  /** as players see it */
  readonly level: number
  readonly break_limit?: number
  readonly reborn_upgrade_cost?: readonly ItemPair[]
}
export interface EssenceRow {
  readonly id: number
  readonly name?: string
  readonly dec?: string
  /** candidates by skill slot */
  readonly [field: `skill_id_${number}`]: readonly number[] | undefined
}
export interface EssenceUpRow {
  readonly id: number
  readonly upgrade_cost?: readonly ItemPair[]
  readonly attribute?: Attributes
  readonly reborn_upgrade_cost?: readonly ItemPair[]
}
export interface EssenceBreakRow {
  readonly id: number
  /** essence level at which this break is due */
  readonly lv?: number
  readonly star_limit?: number
  /** one-star treasures of the same family */
  readonly break_cost_1?: number
  readonly break_cost_2?: readonly ItemPair[]
  readonly skill_lv?: readonly number[]
  readonly attribute?: Attributes
  readonly reborn_cost_1?: number
  readonly reborn_cost_2?: readonly ItemPair[]
}

/** [unused, one-star treasures of the same family, an item pair] */
type EssenceUnlockCost = readonly [unused: unknown, copies: number, item?: ItemPair]
type HoleStars = { readonly [hole: string]: number | undefined }

/** The fields that rows of artifacts and relics share. */
interface TreasureRow {
  /** base and special attributes */
  readonly attribute_1?: Attributes
  readonly attribute_2?: Attributes
  readonly skill_id?: readonly number[]
  /** the only partner for whom its skills work */
  readonly partner_id?: number
  /** shared by all forms of one treasure */
  readonly public?: number
  readonly uncommon?: number
}

declare module '../equipment/tables' {
  interface EquipConfig {
    /** stars at which an artifact awakens */
    readonly awake_limit: readonly [first: number, second: number]
    readonly relic_awake_limit: readonly [first: number, second: number]
    /** highest level of an artifact by star */
    readonly lv_limit: readonly number[]
    /** the plain material artifact of each quality */
    readonly dog_food: readonly number[]
    /** stars to which many artifacts are raised at once */
    readonly one_key_star?: readonly number[]
    /** the cost of taking stars back */
    readonly rebirth_cost?: readonly ItemPair[]
    readonly relic_rebirth_cost?: readonly ItemPair[]
    readonly open_essence: number
    readonly relic_open_essence: number
    /** stars that unlock the essence and its three skill slots */
    readonly unlock_essence: readonly number[]
    readonly relic_unlock_essence: readonly number[]
    readonly essence_unlock_cost: EssenceUnlockCost
    readonly relic_essence_unlock_cost: EssenceUnlockCost
    readonly essence_replace_cost: readonly ItemPair[]
    /** least star of the treasure by hole */
    readonly unlock_spirit: HoleStars
    readonly relic_unlock_spirit: HoleStars
    /** ways to spirits, from the screens of artifacts and of relics */
    readonly skip_spirit?: readonly number[]
    readonly relic_skip_spirit?: readonly number[]
  }
}

declare module '../app/cfg/rows' {
  interface EquipTreasureRow extends TreasureRow {}
  interface EquipRelicRow extends TreasureRow {}
  interface EquipSpiritRow {
    readonly hole_type?: number
    readonly attribute?: Attributes
    /** same spirits that reaching this level takes */
    readonly upgrade_cost?: number
  }
  interface EquipTables {
    EquipTreasureStar: TreasureStarRow
    EquipRelicStar: TreasureStarRow
    EquipTreasureUpgrade: TreasureUpgradeRow
    EquipEssence: EssenceRow
    EquipRelicEssence: EssenceRow
    EquipEssenceUp: EssenceUpRow
    EquipRelicEssenceUp: EssenceUpRow
    EquipEssenceBreak: EssenceBreakRow
    EquipRelicEssenceBreak: EssenceBreakRow
  }
}
