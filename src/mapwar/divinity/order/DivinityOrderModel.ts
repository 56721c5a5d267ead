/*
 * Holds the progress of the pass and answers questions about its levels, quests and badges. The
 * stored data are plain numbers under numeric keys, and the rows come from the `Privilege` tables.
 * Merit isn't among these data: `getScore` counts an item in the bag. `checkRed` builds on the
 * same quest checks that the window uses, so badges and buttons agree.
 */
import { models } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { type OrderLevelRow, OrderModel } from '../../../pvp/orders'
import { CLAIMED, DivinityOrderVar, progressKey } from './DivinityOrderVar'
import type { OrderQuestRow } from './tables'

const { Keys, Red, _default } = DivinityOrderVar
/** quests of this kind have no steps: they are either done or not */
const WHOLE = 19

const tables = () => zq.cfg.get('Privilege')

/** The war's pass: merit brings free awards, and more awards for buyers of the pass. */
export class DivinityOrderModel extends OrderModel {
  declare static readonly ins: DivinityOrderModel

  protected readonly places = { bought: Keys.Bought_flag, free: Keys.Tap_pos_free, pay: Keys.Tap_pos_pay }

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(_default, notify)
  }

  get levels(): readonly OrderLevelRow[] {
    return tables().get('DivinityWelfare').values
  }

  get quests(): readonly OrderQuestRow[] {
    return tables().get('DivinityQuest').values
  }

  getCost(): number {
    return tables().get('Config').divinity_property ?? 0
  }

  getScore(): number {
    return Number(models.BagModel.getItemCount(this.getCost()))
  }

  /**
   * Takes the first key of the table, which is text and so needs `Number`: { 1203: 30 } gives
   * 1203. An absent or empty table gives 0.
   */
  protected get charge(): number {
    return Number(Object.keys(tables().get('Config').divinity_unlock ?? {})[0] ?? 0)
  }

  // ---------------------------------------------------------------- quests

  /** `isBrief`: some quests only show whether they are done. */
  getTaskProgress(row: OrderQuestRow, isBrief = false): [progress: number, total: number] {
    const value = this.get(progressKey(row)) ?? 0
    // For quest 119 with a target of 5, a value of 3 gives [0, 1] in brief and [3, 5] otherwise.
    // The value is capped, so 8 of 5 shows as [5, 5].
    return isBrief && row.quest % 100 === WHOLE
      ? [Number(value >= row.target), 1]
      : [Math.min(value, row.target), row.target]
  }

  getTaskDone(row: OrderQuestRow): boolean {
    const [progress, total] = this.getTaskProgress(row)
    return progress >= total
  }

  getTaskRewarded({ id }: OrderQuestRow): boolean {
    // The claim mark of quest 7 lies under key 107. A missing mark means not claimed.
    return (this.get(id + CLAIMED) ?? 0) > 0
  }

  // ---------------------------------------------------------------- badges

  protected override checkRed(): void {
    // A quest that is done but already claimed must not light the badge.
    const isDone = this.quests.some((row) => this.getTaskDone(row) && !this.getTaskRewarded(row))
    zq.rd.setRdTimes(Red.levels, Number(this.hasReady))
    zq.rd.setRdTimes(Red.quests, Number(isDone))
  }
}
