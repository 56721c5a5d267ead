import { game } from '../../engine'

/** The result of a node's tick. */
export const TaskStatus = { Success: 0, Failure: 1, Running: 2 } as const
export type TaskStatus = (typeof TaskStatus)[keyof typeof TaskStatus]

export const BehaviorType = {
  action: 'action',
  conditional: 'conditional',
  composite: 'composite',
  decorator: 'decorator',
} as const
export type BehaviorType = (typeof BehaviorType)[keyof typeof BehaviorType]

export const ExecutionState = { NONE: 0, ENTER: 1, EXIT: 2 } as const
export type ExecutionState = (typeof ExecutionState)[keyof typeof ExecutionState]

/** Which conditions are asked again while later children run: one's own, or those of composites further up. */
export const AbortTypes = { None: 0, LowerPriority: 1, Self: 2, Both: 3 } as const

export const checkHasAbortType = (value: number, flag: number): boolean => (value & flag) === flag

/** Milliseconds; every wait of a tree is measured with it. */
export const totalTime = (): number => game.clock.now()
