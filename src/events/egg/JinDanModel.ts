/*
 * Keeps the player's state in the golden egg event and derives from it the stage, the time left,
 * today's quests and the badge. Server days and the configured periods decide the stage, while
 * quest records come in through updateTask and are joined with the config rows by id. The badge
 * combines these with the purchase held by the other model.
 */
import type { Message } from '../../../proto'
import { BaseModel } from '../../app/BaseModel'
import { KnownMap } from '../../app/reads'
import { models } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { DAY } from '../../app/spans'
import { zq } from '../../app/zq'
import { storage } from '../../framework'
import type { RankingactTables } from '../../welfare/tables'
import './tables'

export type EggQuest = RankingactTables['EggQuest']
type Task = Message<'Res_Egg_Task'>

export const EGG_RED = 702023
export const Stage = { grows: 1, opens: 2 } as const
const [GRADE, OPENED] = [1, 2] as const

export const eggConfig = () => zq.cfg.get('Rankingact').get('Config')
/**
 * A missing or zero code counts as 0, so callers can pass optional config fields directly.
 */
export const countOf = (code: number | undefined): number => (code ? models.BagModel.getItemCount(code) : 0)

/** Holds the purchases of the golden egg's pack. */
export class JinDanModel extends BaseModel {
  declare static readonly ins: JinDanModel

  get hasPack(): boolean {
    return Boolean(this.get(eggConfig().recharge_id ?? 0))
  }
}

/** Holds the golden egg of the server's first days. Quests let it grow, and later the player opens it. */
export class JinDan1Model extends BaseModel {
  declare static readonly ins: JinDan1Model

  readonly taskMap = new KnownMap<number, Task>()

  updateTask(task: Task): void {
    this.taskMap.set(task.id, task)
  }

  getTaskDataById(id: number): Partial<Task> {
    return this.taskMap.get(id) ?? {}
  }

  get grade(): number {
    return this.get(GRADE) || 1
  }

  get isOpened(): boolean {
    return Boolean(this.get(OPENED))
  }

  // ---------------------------------------------------------------- days

  getActJieDuan(): number {
    const { time = [] } = eggConfig()
    const { open_days: today } = models.ServerModel
    // Both ends are included. With [[1, 3], [4, 6]] day 4 gives stage 2; day 7 lies in no period
    // and also gives 2, the last stage. The stage alone therefore does not tell that the event is
    // over.
    const at = time.findIndex(([first, last]) => first <= today && today <= last)
    return at < 0 ? time.length : at + 1
  }

  private leftOf(stage: number): number {
    const [, last = 0] = eggConfig().time?.[stage - 1] ?? []
    // Whole days after today plus the rest of today: with last day 3, day 2 gives one day and the
    // rest of today. After the last day the result is zero or negative.
    return (last - models.ServerModel.open_days) * DAY + zq.timer.getTodayLeftTime()
  }

  getLeftTime(): number {
    return this.leftOf(this.getActJieDuan())
  }

  /** Gives the seconds until the player can no longer open the egg. */
  getLastLeftTime(): number {
    return this.leftOf(Stage.opens)
  }

  // ---------------------------------------------------------------- quests, and the badge

  get quests(): readonly EggQuest[] {
    const { open_days: today } = models.ServerModel
    return (
      zq.cfg
        .get('Rankingact')
        .get('EggQuest')
        ?.values.filter(({ day }) => day === today) ?? []
    )
  }

  isReady({ id, target }: EggQuest): boolean {
    // A quest without a record has no state, which is not 0, so it is not ready.
    const { state, value = 0 } = this.getTaskDataById(id)
    return state === 0 && Number(value) >= target
  }

  getTaskRd(): number {
    return Number(this.quests.some((quest) => this.isReady(quest)))
  }

  private get waits(): boolean {
    if (this.getActJieDuan() === Stage.grows) {
      return this.getTaskRd() > 0
    }
    // The egg's window stores the day when it opens. Without the pack the badge thus lasts until
    // the day's first visit, and with the pack until the egg is opened.
    const isNewDay = storage.getNumber(StorageKey.JinDanDay, 0) !== models.ServerModel.open_days
    return JinDanModel.ins.hasPack ? !this.isOpened : isNewDay
  }

  protected override checkRed(): void {
    zq.rd.setRdTimes(EGG_RED, this.getLastLeftTime() > 0 && this.waits ? 1 : 0)
  }
}
