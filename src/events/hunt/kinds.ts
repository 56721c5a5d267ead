import type { ItemPair } from '../../app/cfg/rows'
import { hasCome } from '../../app/items/openLimit'
import { models } from '../../app/registry'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { drawable } from './rules'
import type { HuntConfig, HuntPrize, HuntTaskRow } from './tables'

/** Draws of the treasure hunt; `tanbao` is the normal one of artifacts. */
export const XunbaoType = { tanbao: 0, xunbao: 1, canbao: 2, xunxian: 3 } as const
export type XunbaoType = (typeof XunbaoType)[keyof typeof XunbaoType]
/** of divine powers and of fairies: they go the same way */
export type TwinType = typeof XunbaoType.canbao | typeof XunbaoType.xunxian

type Lists = 'task' | 'Peritask'
type Pools = 'godtreasure' | 'Peri'

/** Where the twins find their own; the rest is the same. */
export interface Twin {
  /** function that must be open */
  readonly system: string
  readonly tasks: Lists
  readonly pool: Pools
  readonly cost: 'god_cost' | 'peri_cost'
  readonly free: 'god_free' | 'peri_free'
  readonly sure: 'god_baodi' | 'peri_baodi'
  readonly wishOpen: 'god_baodiopen' | 'peri_baodiopen'
  readonly taskType: 'task_type' | 'peri_task_type'
  /** privilege of the hero's job: percent off the time between free draws */
  readonly privilege: number
  /** tips: no wish was chosen, none may be yet */
  readonly noWish: number
  readonly tooEarly: number
}

export const TWINS: { readonly [Kind in TwinType]: Twin } = {
  [XunbaoType.canbao]: {
    system: '827#2',
    tasks: 'task',
    pool: 'godtreasure',
    cost: 'god_cost',
    free: 'god_free',
    privilege: 13,
    sure: 'god_baodi',
    wishOpen: 'god_baodiopen',
    taskType: 'task_type',
    noWish: Tip.huntWishFirst,
    tooEarly: Tip.tooEarlyToWish,
  },
  [XunbaoType.xunxian]: {
    system: '827#3',
    tasks: 'Peritask',
    pool: 'Peri',
    cost: 'peri_cost',
    free: 'peri_free',
    privilege: 14,
    sure: 'peri_baodi',
    wishOpen: 'peri_baodiopen',
    taskType: 'peri_task_type',
    noWish: 900631,
    tooEarly: 900632,
  },
}
/** the same privilege for artifacts */
export const SOONER_ARTIFACTS = 12

/** the list that begins anew every week */
export const WEEKLY = 1
/** a row that holds the place of nothing */
export const NOTHING = 99999999

/** Both keep the same values under the same keys, but for the number of the module. */
export const TwinVal = { can_free_time: 21, can_free: 22, can_num: 23, can_wish_code: 25 } as const

export interface TaskRecord {
  readonly id: number
  readonly value: number
  /** 1: its award was claimed */
  readonly done: number
}

export const huntConfig = (): HuntConfig => zq.cfg.get('Treasure').get('Config')
export const poolOf = (kind: TwinType): readonly HuntPrize[] =>
  drawable(zq.cfg.get('Treasure').get(TWINS[kind].pool).values, ({ explore, drop }) =>
    hasCome({ after_stage: explore, id: drop }),
  )
export const tasksOf = (kind: TwinType): readonly HuntTaskRow[] => zq.cfg.get('Treasure').get(TWINS[kind].tasks).values

export const tokenOf = (costs: readonly ItemPair[]): number => costs[0]?.[0] ?? 0

/** Seconds until the next free draw, with so many between two; `start`: when the last one was had, 0 for never. */
export const getFreeTime = (start: number, period: number): number =>
  start === 0 ? 0 : Math.max(0, period - Math.max(1, zq.timer.getServerTime() - start))

/** The time between two free draws, which a privilege of the hero's job shortens. */
export const sooner = (period: number, privilege: number): number =>
  period - (period * models.RoleModel.vo.getPrivilege(privilege)) / 100
