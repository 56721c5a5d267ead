import type { Grouped, ItemPair, Single } from '../app/cfg/rows'
import type { FirstDay, ValuePack } from './charge/firstCharge'

/** The first charge with its award for each day, and the packs that follow. */
export interface FirstRechargeTables {
  Config: Single<{
    readonly first_charge: number
    /** charge after which its window shows two lists */
    readonly overflow_charge?: number
    /** titles of the first charge and of each pack that follows */
    readonly gift_dec?: readonly string[]
    /** text and fight of the preview */
    readonly first_dec?: string
    readonly fight_id?: number
  }>
  FirstRecharge: FirstDay
  Overflow: ValuePack
}

/** The tracks that a pass rewards. */
// biome-ignore lint/suspicious/noEmptyInterface: features add the fields that they read
export interface PrivilegeConfig {}

/** Features add the sub-tables that they read. */
export interface PrivilegeTables {
  Config: Single<PrivilegeConfig>
}

/** A pack by the day (1), week (2) or month (3), or for VIP levels. */
export interface LimitRow {
  /** charge */
  readonly id: number
  readonly type?: number
  readonly order?: number
  readonly tag?: number
}

/** A pack that is a must; `id` is the round. */
export interface MustBuyRow {
  readonly id: number
  /** charge */
  readonly cid: number
  /** of the round, from 1 on */
  readonly day: number
  readonly order?: number
  readonly tag?: number
}

/** A gift that the server begins for one player. */
export interface PushedRow {
  readonly id: number
  /** days since the server's start, VIP level or system that the gift needs, depending on the sheet */
  readonly open?: number
  /** charges: the tiers of the gift */
  readonly recharge_id: readonly number[]
  /** seconds for which the gift is offered */
  readonly time?: number
}

/** A weekly pack in which the player chooses some of the items. */
export interface MaterialRow {
  readonly id: number
  /** charge */
  readonly recharge_id: number
  /** items that are always in the pack */
  readonly props?: readonly ItemPair[]
  /** for each place the items that the player can choose */
  readonly material?: readonly (readonly ItemPair[])[]
  readonly tag?: number
}

declare module '../app/items/pushGifts' {
  interface ActiPushTables {
    ServerPush: PushedRow
    VIPPush: PushedRow
    MaterialsPush: PushedRow
    LimitedPack: PushedRow
    GamePlay: PushedRow
    Materials: MaterialRow
    /** texts about gifts: "push_" and a number */
    Config: Single<{ readonly [field: `push_${number}`]: string }>
  }
}
declare module '../welfare/tables' {
  interface WelfareTables {
    Limit: LimitRow
    VIPLimit: LimitRow
    Mustbuy: Grouped<MustBuyRow>
  }
}
declare module '../app/registry' {
  interface Tables {
    Privilege: PrivilegeTables
    FirstRecharge: FirstRechargeTables
  }
}

declare module '../app/cfg/rows' {
  interface ChargeConfigRow {
    /** closed up to this stage of the idle battle */
    readonly adventure_limit?: number
    /** days that a server which was never merged must be open */
    readonly open_day?: number
    readonly open_module?: string
    readonly props_overseas?: readonly ItemPair[]
    /** how often the server must have been merged */
    readonly open_merge?: number
    /** listed only while the app is reviewed */
    readonly tishen_show?: number
    /** for sale only while the server sends a price */
    readonly reveal?: number
    /** in percent */
    readonly discount?: number
    readonly tag?: number
  }
}
