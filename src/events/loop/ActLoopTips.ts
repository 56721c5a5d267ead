/*
 * Shows one notice about a quest's progress and reports through a callback when it is over.
 * `toast` keeps the tip and the callback, draws the tip and starts the timer. Either the timer or
 * a tap then leads to `end`.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseViewComp } from '../../ui'

const SECONDS = 2
const REACHED = '8aff92'
const ON_THE_WAY = 'fbf6a0'

/** A quest whose progress has changed. */
export interface LoopTip {
  readonly id: number
  readonly cid: number
  readonly wheel?: number
  readonly value: number
}

/** Shows the progress of a quest in a notice. A tap opens the event. */
export class ActLoopTips extends BaseViewComp {
  private tip: LoopTip | null = null
  private done: (() => void) | null = null

  override initEvents(): void {
    this.setOnClickButton(this.node, this.onTap)
  }

  toast(tip: LoopTip | null, done: () => void): void {
    this.tip = tip
    this.done = done
    const config = models.ActLoopModel.getCfg().get('Config')
    this.fillIn(tip)
    // The timer starts even if there was nothing to draw, so the caller still gets its callback
    // for a null tip or an unknown quest.
    this.scheduleOnce(() => this.end(), config.tips_jump ?? SECONDS)
  }

  private fillIn(tip: LoopTip | null): void {
    const model = models.ActLoopModel
    const quest = tip && model.getCfg().get('Quest').get(tip.id)?.get(tip.cid)
    if (!tip || !quest) {
      return
    }
    const isReached = tip.value >= quest.target
    // Caps the number at the target: 12 of 10 is shown as 10, in the colour for reached quests.
    const shown = isReached ? quest.target : tip.value
    const colour = `#${isReached ? REACHED : ON_THE_WAY}`
    this.updateLabel('labName', model.getQuestName(quest.quest))
    this.updateImg('imgBg', `common1_bg#img_tistips${isReached ? 3 : 4}`)
    this.updateRichText('labText', GameUtils.localized('actLoop.leijijifen', [shown, quest.target, colour]))
  }

  private onTap(): void {
    const { tip } = this
    // If the page is already on top, an event switches its tab instead of opening it again.
    if (tip && zq.layerMgr.getTopUI() === UIID.ActLoopPage) {
      zq.gms.dispatchEvent('ActLoopUpdateTabSelect', tip.id)
    } else {
      zq.module.openModule(tip ? `${UIID.ActLoopPage}#${tip.id}` : UIID.ActLoopPage)
    }
    this.end()
  }

  private end(): void {
    const { done } = this
    // Cleared before the call, so a tap followed by the timer reports only once. A callback that
    // calls `toast` again also keeps the new `done` from being wiped.
    this.done = null
    done?.()
  }
}

register('ActLoopTips', ActLoopTips)
