import { models } from '../../../app/registry'
import { DuoBaoModel, DuoBaoVal } from '../grab/DuoBaoModel'
import type { PrizeRow } from '../tables'

export const Yunying32Val = { Keys: { luck: 2, phase: 5 }, _default: {}, Red: DuoBaoVal.Red } as const
/** `won`: base of the keys for the number of wins of each prize */
export const Yunying49Val = { ...Yunying32Val, won: 100 } as const

/** code in the table for the big prize, whose real item differs from round to round */
export const GENERAL_PRIZE = 9999

/** Holds the weekly grab for treasure. Each round has prizes of its own. */
export class Yunying32Model extends DuoBaoModel {
  override get getKeyByDay(): number | undefined {
    return models.YunModel.getKeyByFly({ actId: this.type, day: this.get(Yunying32Val.Keys.phase) || undefined })
  }

  override get getTreause(): readonly PrizeRow[] {
    return this.getCfg()?.get(`Treasure${this.getKeyByDay}`)?.get(this.getCycle)?.values ?? []
  }

  getExplain(): string {
    return this.getCycle === 1 ? 'explain' : 'explain_1'
  }
}

/** Holds the weekly grab on a board, whose prizes are limited. */
export class Yunying49Model extends Yunying32Model {
  override getExplain(): string {
    return `explain_${this.getKeyByDay}`
  }

  /** Gives the real item for the general code of the big prize. */
  transformBigAward(code: number): number {
    const own = models.YunModel.getActOpenData(this.type)?.custom_schedule
    return code === GENERAL_PRIZE && own ? own : code
  }

  getBigCntById(cid: number): number {
    return this.get(Yunying49Val.won + cid) ?? 0
  }

  leftOf({ cid = 0, left_num = 0 }: PrizeRow): number {
    return left_num - this.getBigCntById(cid)
  }

  /** Gives the column with the figure of the big prize. */
  getModel(): string {
    return `model_${this.getKeyByDay}`
  }
}
