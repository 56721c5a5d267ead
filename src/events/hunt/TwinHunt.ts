import type { BaseModel } from '../../app/BaseModel'
import { GameUtils } from '../../app/items/GameUtils'
import { KnownMap } from '../../app/reads'
import { zq } from '../../app/zq'
import {
  getFreeTime,
  huntConfig,
  sooner,
  type TaskRecord,
  TWINS,
  TwinKeys,
  type TwinType,
  tasksOf,
  tokenOf,
} from './kinds'

const MANY = 10

interface TwinReds {
  readonly free: number
  readonly many: number
  readonly task: number
}

/** The hunt for divine powers or for fairies: free draws, wish, tasks and badges. The values are in a model. */
export class TwinHunt {
  /** task -> progress */
  readonly tasks = new KnownMap<number, TaskRecord>()

  constructor(
    private readonly model: BaseModel,
    readonly kind: TwinType,
    private readonly reds: TwinReds,
  ) {}

  private get twin() {
    return TWINS[this.kind]
  }

  /** Seconds until the next free draw. */
  get freeIn(): number {
    const { free, privilege } = this.twin
    return getFreeTime(this.model.get(TwinKeys.can_free_time) ?? 0, sooner(huntConfig()[free], privilege))
  }

  get token(): number {
    return tokenOf(huntConfig()[this.twin.cost])
  }

  get draws(): number {
    return this.model.get(TwinKeys.can_num) ?? 0
  }

  /** Draws until a guaranteed prize. */
  get untilSure(): number {
    const every = huntConfig()[this.twin.sure]
    return every - (this.draws % every)
  }

  /** code of the wished item; 0 for none */
  get wish(): number {
    return this.model.get(TwinKeys.can_wish_code) ?? 0
  }

  get mayWish(): boolean {
    return this.draws >= huntConfig()[this.twin.wishOpen]
  }

  /** Tells whether the player has to choose a wish before he can draw. */
  get needsWish(): boolean {
    return this.mayWish && this.wish === 0
  }

  private get isOpen(): boolean {
    return GameUtils.checkOpenLimit(this.twin.system, false)
  }

  setTask(record: TaskRecord): void {
    this.tasks.set(record.id, record)
    zq.gms.dispatchEvent('XunbaoTaskUpdate')
  }

  // ---------------------------------------------------------------- badges

  /** Tells whether the award of a task can be claimed. */
  get hasDueTask(): boolean {
    return (
      this.isOpen &&
      tasksOf(this.kind).some(({ id, target }) => {
        const task = this.tasks.get(id)
        return !!task && task.done !== 1 && task.value >= target
      })
    )
  }

  /** Lights the badges; called by the `checkRed` of the model. */
  lightBadges(): void {
    if (this.isOpen) {
      zq.rd.setRdTimes(this.reds.free, this.freeIn === 0 ? 1 : 0)
      zq.rd.setRdTimes(this.reds.many, GameUtils.isEnoughItem(this.token, MANY) ? 1 : 0)
      zq.rd.setRdTimes(this.reds.task, this.hasDueTask ? 1 : 0)
    }
  }
}
