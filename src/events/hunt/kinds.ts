import type { ItemPair } from '../../app/cfg/rows'
import { hasCome } from '../../app/items/openLimit'
import { models } from '../../app/registry'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { drawable } from './rules'
import type { HuntConfig, HuntPrize, HuntTaskRow } from './tables'

/** Kinds of draws in the treasure hunt; `tanbao` is the normal draw of artifacts. */
export const XunbaoType = { tanbao: 0, xunbao: 1, canbao: 2, xunxian: 3 } as const
export type XunbaoType = (typeof XunbaoType)[keyof typeof XunbaoType]
/** the hunts for divine powers and for fairies, which have the same rules */
export type TwinType = typeof XunbaoType.canbao | typeof XunbaoType.xunxian

type Lists = 'task' | 'Peritask'
type Pools = 'godtreasure' | 'Peri'

/** Tables and settings in which the two hunts differ. */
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
  /** privilege of the hero's class: percent off the time between free draws */
  readonly privilege: number
  /** tips: no wish is chosen, and wishes aren't open yet */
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
    noWish: Tip.fairyWishFirst,
    tooEarly: Tip.tooEarlyForFairy,
  },
}
/** the same privilege, for artifacts */
export const SOONER_ARTIFACTS = 12

/** list of tasks that is reset each week */
export const WEEKLY = 1
/** code of a row without an item */
export const NOTHING = 99999999

/** Keys of the values, which are the same in the modules of both hunts. */
export const TwinKeys = { can_free_time: 21, can_free: 22, can_num: 23, can_wish_code: 25 } as const

export interface TaskRecord {
  readonly id: number
  readonly value: number
  /** 1: the award is claimed */
  readonly done: number
}

export const huntConfig = (): HuntConfig => zq.cfg.get('Treasure').get('Config')
export const poolOf = (kind: TwinType): readonly HuntPrize[] =>
  drawable(zq.cfg.get('Treasure').get(TWINS[kind].pool).values, ({ explore, drop }) =>
    hasCome({ after_stage: explore, id: drop }),
  )
export const tasksOf = (kind: TwinType): readonly HuntTaskRow[] => zq.cfg.get('Treasure').get(TWINS[kind].tasks).values

export const tokenOf = (costs: readonly ItemPair[]): number => costs[0]?.[0] ?? 0

/** Gives the seconds until the next free draw. `start`: time of the last one, 0 for never; `period`: seconds between two. */
export const getFreeTime = (start: number, period: number): number =>
  start === 0 ? 0 : Math.max(0, period - Math.max(1, zq.timer.getServerTime() - start))

/** Gives the seconds between two free draws, reduced by a privilege of the hero's class. */
export const sooner = (period: number, privilege: number): number =>
  period - (period * models.RoleModel.vo.getPrivilege(privilege)) / 100
