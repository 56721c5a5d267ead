import { getIconByCode } from '../../app/cfg/pictures'
import { type Node, register, tween, type Vec2 } from '../../engine'
import { BaseViewComp } from '../views/BaseViewComp'

const RISE = 100
const SECONDS = 1

/** A number that rises from where something was spent, gained or improved. */
export interface CostTip {
  /** 1 spent, 2 gained; of attributes 3 shows the attribute's picture */
  type?: number
  /** where it rises from */
  parent: Node
  pos?: Vec2
  costId?: number | string
  /** attribute id */
  key?: number | string
  content: string | number
  /** its prefab */
  path: string
}

/** A moving tip: its start, and the manager that removes it. */
export interface RollingTip extends CostTip {
  startPos: Vec2
  cb: () => void
}

/** Rises and fades. */
export abstract class RollTip extends BaseViewComp<RollingTip> {
  protected abstract write(tip: RollingTip): void
  protected abstract riseOf(tip: RollingTip): number

  override setViewData(tip: RollingTip): this {
    super.setViewData(tip)
    this.write(tip)
    const { startPos, cb } = tip
    const end = { x: startPos.x, y: startPos.y + this.riseOf(tip) }
    tween(this.node).to(SECONDS, { opacity: 0 }).start()
    tween(this.node).to(SECONDS, { position: end }, { easing: 'quintOut' }).call(cb).start()
    return this
  }
}

/** The amount of a cost or gain. */
export class CostRollTip extends RollTip {
  protected write({ type, costId = '', content }: RollingTip): void {
    this.updateImg('img_Cost', getIconByCode(costId))
    this.updateLabel('lab_content', `${type === 1 ? '-' : '+'}${content}`)
  }

  protected riseOf(): number {
    return RISE
  }
}

/** The gain of an attribute. */
export class AttrRollTip extends RollTip {
  protected write({ type, key, content }: RollingTip): void {
    this.setShown('img_Cost', type === 3)
    if (type === 3) {
      this.updateImg('img_Cost', `common1_attr#attr_${key}`)
    }
    this.updateLabel('lab_content', `+${content}`)
  }

  protected riseOf({ pos }: RollingTip): number {
    return RISE + (pos?.y ?? 0)
  }
}

register('CostRollTip', CostRollTip)
register('AttrRollTip', AttrRollTip)
