/*
 * Joins the server's record of one treasure (level, star, tasks) with its table rows to work out
 * attributes and power. The getters read the record directly, so results follow each update with
 * nothing to refresh. getAttributes puts three parts together: a base raised by level and star, a
 * second set raised by the star alone, and the reward for counted tasks.
 */
import type { Message } from '../../proto'
import { velmora } from '../../proto'
import { AttributesVO } from '../app/attributes/AttributesVO'
import type { PreciousRow } from '../app/cfg/rows'
import { big } from '../app/utils/big'
import { zq } from '../app/zq'
import { type PropMeta, PropVO } from '../items/PropVO'
import { BASE_STEP, traceStep, traceThing } from '../items/trace'
import type { PreciousStarRow, PreciousUpRow } from './tables'

interface PreciousTypes {
  meta: Message<'Precious'> & PropMeta
  cfg: PreciousRow
  owner: unknown
}

/** A treasure. It never fights; its attributes count for every line-up. */
export class PreciousVO extends PropVO<PreciousTypes> {
  override getMetaTemplet(): PreciousTypes['meta'] {
    // The parent's fields are spread last and win where both define the same one.
    return { ...velmora.create('Precious'), ...super.getMetaTemplet() }
  }

  override get quality(): number {
    return this.cfg?.quality ?? 0
  }

  get level(): number {
    return this.getMeta('level')
  }

  get star(): number {
    return this.getMeta('star')
  }

  get tasksCount(): number {
    return this.getMeta('tasks')
  }

  /**
   * Works out all attributes again at each read, so keep the result when it is needed repeatedly.
   */
  get power(): string {
    return this.getAttributes().getPower(0)
  }

  getLevelCfg(offset = 0): PreciousUpRow | null {
    return zq.cfg.get('Precious').get('PreciousUp').get(this.level, offset)
  }

  getTempByLevel(offset = 0): this {
    // If there is no row at that offset, the level becomes 0 instead of staying as it was.
    return this.getTemp().update({ level: this.getLevelCfg(offset)?.id ?? 0 }, true)
  }

  getStarCfg(offset = 0): PreciousStarRow | null {
    return zq.cfg.get('Precious').get('PreciousStar').get(this.star, offset)
  }

  /** Gives the chips that unlock the treasure. A further copy of it is worth as many. */
  getUnLockChips(): number {
    // An absent price gives 0 here, whereas PreciousModel.checkComposeVo treats it as impossible
    // to unlock.
    return zq.cfg.get('Precious').get('PreciousStar').get(1)?.[`star_cost_${this.quality}`] ?? 0
  }

  getTempByStar(offset = 0): this {
    return this.getTemp().update({ star: this.getStarCfg(offset)?.id ?? 0 }, true)
  }

  /** Gives the number of batches that count. The star sets the limit. */
  batchesOf(tasks: number): number {
    const { add_limit = [], task_num = 1 } = this.cfg ?? {}
    // Part batches are rounded down and the limit cuts the rest: with task_num 10 and limit 2, 19
    // tasks count as 1 batch and 31 as 2. An empty add_limit yields 0, so no batch counts.
    return Math.min(this.forStar(add_limit), Math.floor(tasks / task_num))
  }

  private forStar(list: readonly number[]): number {
    // The list starts at star 1. Star 0 uses the first entry, and a star past the end uses the
    // last: at star 2, [3, 4] gives 4 and [2] gives 2. An empty list leads to index -1 and so to
    // 0.
    return list[Math.min(Math.max(this.star, 1), list.length) - 1] ?? 0
  }

  /** Gives the attributes that counted tasks add: an amount for each batch, up to a limit. */
  getTaskAttributes(): { [id: number]: string } | null {
    const { att_id, add_attribute = [] } = this.cfg ?? {}
    if (!att_id) {
      return null
    }
    return { [att_id]: String(big(this.forStar(add_attribute)).times(this.batchesOf(this.tasksCount))) }
  }

  getLevelAttributes(): AttributesVO {
    return AttributesVO.create(this.cfg?.attribute_1, (this.getLevelCfg()?.attribute_1 ?? 0) - 1)
  }

  getStarAttributes(): AttributesVO {
    const star = this.getStarCfg()
    return AttributesVO.create(this.cfg?.attribute_1, star?.attribute_1).merge(this.cfg?.attribute_2, star?.attribute_2)
  }

  getAttributes(_options?: unknown, debug = false): AttributesVO {
    const { cfg } = this
    const sum = AttributesVO.create().openDebug(debug, 'Precious')
    traceThing(debug, '珍宝', cfg, '不存在！')
    if (!cfg) {
      return sum
    }
    const star = this.getStarCfg()
    // Level and star multiply each other, and the final minus 1 leaves just the increase over the
    // base. With 0.5 from the level and 1 from the star, 1.5 × 2 - 1 = 2, which turns a base of 10
    // into 30. A row that is absent adds nothing.
    const growth = big(this.getLevelCfg()?.attribute_1 ?? 0)
      .plus(1)
      .times(big(star?.attribute_1 ?? 0).plus(1))
      .minus(1)
    traceStep(debug, BASE_STEP)
    sum.merge(cfg.attribute_1, growth)
    traceStep(debug, '--- 稀有属性与加成')
    // This second set depends on the star alone; the level has no influence on it.
    sum.merge(cfg.attribute_2, star?.attribute_2)
    traceStep(debug, '--- 任务属性与加成')
    return sum.merge(this.getTaskAttributes())
  }
}
