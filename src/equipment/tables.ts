import type { AttributeList, AttributeMap, ItemPair } from '../app/cfg/rows'

type Attributes = AttributeList | AttributeMap
/** rows with one field for each part of the equipment, as `attribute_1` */
type ByPart = { readonly [field: `attribute_${number}`]: Attributes | undefined }

export interface EquipUpgradeRow extends ByPart {
  readonly id: number
  /** break level that this upgrade needs */
  readonly break_limit?: number
  readonly quality?: number
  readonly upgrade_cost?: readonly ItemPair[]
  /** price of all levels up to this one */
  readonly reborn_upgrade_cost?: readonly ItemPair[]
}
export interface EquipBreakRow extends ByPart {
  readonly id: number
  readonly break_cost?: readonly ItemPair[]
  readonly reborn_break_cost?: readonly ItemPair[]
}
export interface EquipSuitRow {
  readonly id: number
  /** number of pieces that the step needs */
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
  /** lowest and highest value of a quality, in ten-thousandths: `attribute_<quality>` */
  readonly [quality: `attribute_${number}`]: readonly [least: number, most: number] | undefined
}

/** Settings of all gear. */
export interface EquipConfig {
  /** level that tempering needs */
  readonly quench_unlock: number
  /** number of tempers that opens each line */
  readonly quench_limit?: readonly number[]
  readonly quench_unlock_cost?: readonly ItemPair[]
  readonly quench_cost?: readonly ItemPair[]
  /** additional price for each locked line */
  readonly quench_lock_cost?: readonly ItemPair[]
  /** the lasting bonus: its limit, and the gain of one temper */
  readonly quench_extra_limit?: PerPart
  readonly quench_extra_att?: PerPart
  /** materials that the tempering windows show */
  readonly quench_show?: readonly number[]
  /** seconds of the effects of a temper */
  readonly quench_interval_time?: number
  /** descriptions of the two modes of the automatic run */
  readonly quench_mode?: { readonly [mode: number]: string }
  /** names of the target qualities, from 0 */
  readonly quench_prefect?: readonly string[]
  readonly quench_speed?: number
  readonly custom_quench_cost?: readonly ItemPair[]
  /** quality of a line that the player has set himself */
  readonly quench_max_limit?: number
  /** numbers of levels that one request can buy */
  readonly upgrade_number: readonly number[]
  /** highest level by break level */
  readonly equip_limit: readonly number[]
  readonly soul_slot: number
  /** a soul of this quality can be forged only while its kind has a next star */
  readonly soul_compose_max: number
  readonly soul_wash_min: number
  /** lowest quality of a soul that can have a flame */
  readonly flame_limit: number
  /** ways to artifacts, and ways to relics */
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
    /** number of equal plaids in the bag that the next forge needs */
    readonly nextnum?: number
  }
  interface EquipSoulRow {
    readonly attribute?: Attributes
    readonly skills?: number
    /** item id of the result of a forge */
    readonly compose?: number
    /** number of souls for one forge */
    readonly compose_num?: number
    readonly is_one_key?: number
    readonly wash_max?: number
    readonly wash_cost?: readonly ItemPair[]
    readonly effect?: number
    readonly custom?: number
  }
  interface EquipFlameRow {
    readonly skill_id?: readonly number[]
    /** the only partner who can use the flame */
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
    /** the only hole that the soul fits */
    readonly hole?: number
  }
}
