import type { AttributeList, AttributeMap, ItemPair } from '../app/cfg/rows'

type Attributes = AttributeList | AttributeMap
/** rows with one field a part of the equipment, as `attribute_1` */
type ByPart = { readonly [field: `attribute_${number}`]: Attributes | undefined }

export interface EquipUpgradeRow extends ByPart {
  readonly id: number
  /** break level that a piece needs to stand here */
  readonly break_limit?: number
  readonly quality?: number
  readonly upgrade_cost?: readonly ItemPair[]
  /** of all levels up to here */
  readonly reborn_upgrade_cost?: readonly ItemPair[]
}
export interface EquipBreakRow extends ByPart {
  readonly id: number
  readonly break_cost?: readonly ItemPair[]
  readonly reborn_break_cost?: readonly ItemPair[]
}
export interface EquipSuitRow {
  readonly id: number
  /** pieces that it takes */
  readonly cid: number
  readonly name?: string
  readonly suit_attribute?: Attributes
}
export interface EquipLifeUpgradeRow {
  readonly id: number
  readonly cid: number
}
/** `attribute_<level>` */
export interface EquipLifeAttRow extends ByPart {
  readonly id: number
  /** quality */
  readonly cid: number
}

/** part -> number */
type PerPart = { readonly [part: number]: number }

/** An attribute that tempering can roll. */
export interface EquipQuenchRow {
  readonly id: number
  readonly order?: number
  /** what a quality gives at least and at most, in ten-thousandths: `attribute_<quality>` */
  readonly [quality: `attribute_${number}`]: readonly [least: number, most: number] | undefined
}

/** Limits of all gear. */
export interface EquipConfig {
  /** level from which a piece can be tempered */
  readonly quench_unlock: number
  /** tempers after which each line opens */
  readonly quench_limit?: readonly number[]
  readonly quench_unlock_cost?: readonly ItemPair[]
  readonly quench_cost?: readonly ItemPair[]
  /** what each locked line adds to the price */
  readonly quench_lock_cost?: readonly ItemPair[]
  /** the lasting bonus: its limit, and what one temper adds */
  readonly quench_extra_limit?: PerPart
  readonly quench_extra_att?: PerPart
  /** materials whose number the tempering windows show */
  readonly quench_show?: readonly number[]
  /** seconds that the effects of a temper take */
  readonly quench_interval_time?: number
  /** what the two modes of the auto run do, by mode */
  readonly quench_mode?: { readonly [mode: number]: string }
  /** what target qualities are called, from 0 */
  readonly quench_prefect?: readonly string[]
  readonly quench_speed?: number
  readonly custom_quench_cost?: readonly ItemPair[]
  /** quality of a line that the player has chosen */
  readonly quench_max_limit?: number
  /** batches in which equipment is strengthened */
  readonly upgrade_number: readonly number[]
  /** highest level by break level */
  readonly equip_limit: readonly number[]
  readonly soul_slot: number
  /** a soul of this quality is forged only while its kind has a next star */
  readonly soul_compose_max: number
  readonly soul_wash_min: number
  /** lowest quality of a soul that holds a flame */
  readonly flame_limit: number
  /** ways to any artifact, to any relic */
  readonly skip_module?: readonly number[]
  readonly relic_skip_module?: readonly number[]
}

declare module '../app/cfg/rows' {
  interface EquipRow {
    readonly part?: number
  }
  interface EquipPlaidRow {
    /** slot */
    readonly type?: number
    readonly attribute_1?: Attributes
    /** identical plaids that the bag must hold to forge it further */
    readonly nextnum?: number
  }
  interface EquipSoulRow {
    readonly attribute?: Attributes
    readonly skills?: number
    /** item id of what it is forged into */
    readonly compose?: number
    /** souls that one forge takes */
    readonly compose_num?: number
    readonly is_one_key?: number
    readonly wash_max?: number
    readonly wash_cost?: readonly ItemPair[]
    readonly effect?: number
    readonly custom?: number
  }
  interface EquipFlameRow {
    readonly skill_id?: readonly number[]
    /** the partner for whom alone it works */
    readonly partner_id?: number
  }
  interface EquipTables {
    Config: Single<EquipConfig>
    EquipUpgrade: EquipUpgradeRow
    EquipBreak: EquipBreakRow
    EquipSuit: Grouped<EquipSuitRow>
    EquipQuench: EquipQuenchRow
    EquipLifeUpgrade: Grouped<EquipLifeUpgradeRow>
    EquipLifeAtt: Grouped<EquipLifeAttRow>
  }
  interface MonsterSoulRow {
    /** the only hole that it fits */
    readonly hole?: number
  }
}
