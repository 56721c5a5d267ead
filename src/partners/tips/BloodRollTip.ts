import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { Layout, register, stopTweens, tween } from '../../engine'
import { BaseViewComp } from '../../ui'
import { CardModel } from '../CardModel'
import { CardVO } from '../CardVO'
import type { ChipProgress } from '../store/ChipWatch'

interface Grown extends ChipProgress {
  readonly pre: number
}

const OPAQUE = 255
const FULL = 244
const GROWING_SECONDS = 1
const FADING_SECONDS = 3.5
/** upper edge of the bar: the power stands above it when it is about to change */
const Top = { owned: 45, other: 65 } as const

const widthOf = (count: number, max: number): number => FULL * Math.min(count / max, 1)

/** How far a partner's chips have come: grows, fades and is gone. */
export class BloodRollTip extends BaseViewComp<Grown> {
  override setViewData(entry: Grown): this {
    super.setViewData(entry)
    // invisible until it has its text
    this.node.opacity = 0
    this.scheduleOnce(() => this.run())
    return this
  }

  private run(): void {
    const { code, cur, pre, max } = this._vdata
    this.node.opacity = OPAQUE
    const item = zq.cfg.get('Prop').get('Prop').get(code)
    const partner = Number(item?.image ?? 0)
    const owned = CardModel.ins.getCard(partner)
    const card = owned ?? new CardVO({ code: partner, level: 1, star: 0 })
    this.updateLabel('labName', item?.name ?? '')
    this.updateLabel('labCount', this.localized('common.sj', `${cur}/${max}`))
    this.updateImg('imgHead', `picture@head/${card.cfg?.head_id}`, false)
    if (owned) {
      models.CombatModel.checkCombatInterest()
    }
    this.get('barNode', Layout, { pin: { left: 100, top: owned ? Top.owned : Top.other } })
    this.grow(widthOf(pre, max), widthOf(cur, max))
    tween(this.node)
      .to(FADING_SECONDS, { opacity: 0 })
      .call(() => this.node.destroy())
      .start()
  }

  private grow(from: number, to: number): void {
    for (const bar of ['imgBar', 'imgBarFront']) {
      this.get(bar, Layout, { width: from })
    }
    const front = this.get('imgBarFront', Layout)
    if (front) {
      tween(front as { width: number })
        .to(GROWING_SECONDS, { width: to })
        .start()
    }
  }

  override onDispose(): void {
    const front = this.get('imgBarFront', Layout)
    if (front) {
      stopTweens(front)
    }
  }
}

register('BloodRollTip', BloodRollTip)
