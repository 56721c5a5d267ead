import type { ItemPair, Single } from '../app/cfg/rows'

type By<Key extends string | number, T> = { readonly [key in Key]?: T }

export interface HatchConfig {
  /** price of one egg */
  readonly cost?: ItemPair
  /** partners from this value on are presented in a window of their own */
  readonly qualification?: number
  readonly hatch_speed?: By<number, number>
  readonly level_open_explore?: number
  readonly level_open_num?: number
  /** below these levels the first charge shows its changes and is offered */
  readonly level_refresh?: number
  readonly level_unlock?: number
  /** names and colours of the kinds of awards, in their order */
  readonly level_num?: readonly string[]
  readonly level_num_color?: readonly number[]
  readonly auto_max?: number
  /** last stage at which a new partner can join the line-up from his presentation */
  readonly fast_change_limit?: number
  /** `count`: minutes of the income of a growth item */
  readonly point_reward?: By<number, readonly [points: number, code: number, count: number]>
  /** items that are shown as a partner: [partner, effect of the flight, items for each icon] */
  readonly instead_show?: By<number, readonly [partner: number, effect: number, each: number]>
  readonly instead_show_pos?: By<
    number,
    { readonly pos: readonly (readonly [x: number, y: number])[]; readonly scale: number }
  >
  readonly instead_show_center?: readonly [x: number, y: number]
  readonly broadcast_des?: string
  /** size in percent, x and y, by kind of the presented item */
  readonly [field: `popUpScale${number}`]: readonly [size: number, x: number, y: number] | undefined
  /** text about a material or spell */
  readonly [field: `popbtn${number}_${number}`]: string | undefined
}

export interface HatchLevelRow {
  readonly id: number
  /** experience from the first level on */
  readonly exp?: number
  readonly dlc?: number
  readonly auto_open?: number
  readonly speed_show?: number
  readonly unlock?: number
  readonly show_num?: number
  readonly tips?: string
  /** partners that hatch here and from the next level on; the second lists count after the first charge */
  readonly partner?: readonly number[]
  readonly partner2?: readonly number[]
  readonly unlock_partner?: readonly number[]
  readonly unlock_partner2?: readonly number[]
  /** hundredths of a percent */
  readonly [field: `item_${number}` | `items_${number}`]: number | undefined
}

declare module '../app/registry' {
  interface Tables {
    Hatch: {
      Config: Single<HatchConfig>
      Level: HatchLevelRow
      Hatch: { readonly id: number; readonly broadcast?: number }
    }
    HatchEgg: {
      Config: Single<{
        /** kind of egg -> egg, and number of eggs that one hatch needs */
        readonly expend: By<number, ItemPair>
        readonly unpack: readonly [least: number, most: number]
        readonly skip_hatch: readonly [vip: number, most: number]
        readonly prob_reveal: By<number, string>
        readonly hatch_points: By<number, number>
      }>
      Points: { readonly id: number; readonly points: number; readonly reward: number }
    }
  }
}
