// fields of the game tables that the bag reads
export {}

declare module '../app/cfg/rows' {
  interface PropRow {
    /** 1 and 3 can be used from the one-key window */
    readonly use_type?: number
    /** how many make one use */
    readonly use_number?: number
    /** the drops that it gives when it is used */
    readonly use_id?: readonly number[]
    /** merges of the server before which it can't be used */
    readonly merge_restrict?: number
    /** the price at which one is sold */
    readonly return_prop?: ItemPair
    readonly display?: number
    readonly get_way?: readonly number[]
    readonly shop_id?: number
    /** the event that it belongs to: once that is over it can only be sold */
    readonly activity_id?: number
    readonly jump_link?: string
    /** the system that needs it, unless that is the one to which `jump_link` leads */
    readonly system?: string
    readonly dec_2?: string
    /** charges whose gifts and material packs contain it */
    readonly pack_id?: readonly number[]
    readonly pack_id2?: readonly number[]
    /** gifts that are offered for a while */
    readonly push_id?: readonly number[]
    /** ways that are shown among the gifts */
    readonly get_charge?: readonly number[]
    /** items from which it can be had */
    readonly gift_id?: readonly number[]
  }
  interface DropRow {
    /** 1 everything, 2 by chance, 3 the player chooses one */
    readonly drop_rule?: number
    /** the count is in minutes of income at the player's own stage */
    readonly by_time?: 1
  }
  interface GoodsRow {
    /** how many are sold at once */
    readonly number?: number
    readonly cost?: ItemPair
  }
  interface PropTables {
    GetWay: GetWayRow
  }
  interface FightRow {
    /** slot of a boss -> [scale, life, attack, kind] */
    readonly special?: { readonly [slot: string]: readonly number[] }
  }
  interface GetWayRow {
    readonly id: number
    readonly name: string
    /** view to open, with its tabs after "#" */
    readonly module?: string
    /** events that serve when that one is over */
    readonly module1?: readonly number[]
  }
}
