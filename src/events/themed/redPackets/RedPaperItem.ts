/*
 * Carries one red packet from its start to its return to the pool. setViewData brings the data,
 * and dataView turns it into a fresh start, so the same node can serve for many packets. A tween
 * moves the packet along its way, and a tap plays the opening animation and asks the model to open
 * a packet. When the guide packet is opened, it dispatches RedPaperPlay, which lets the others
 * fall.
 */
import { Handler } from '../../../app/Handler'
import { GameUtils } from '../../../app/items/GameUtils'
import { models } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { register, stopTweens, tween } from '../../../engine'
import { BaseButton, BaseViewComp } from '../../../ui'
import { shine } from '../../../ui/display/shine'
import { freeItem } from './packets'
import type { RedPacketModel } from './RedPacketModel'
import type { Way } from './ways'

export interface PacketData {
  readonly pos: Way
  readonly actId: number
  /** the packet stops in the middle with a finger, to explain the game */
  readonly guide: boolean
}

const SECONDS = { guide: 3, others: 7 } as const
const OPENS = 'effect2'

/** Shows a falling red packet. A tap opens it. */
export class RedPaperItem extends BaseViewComp<PacketData> {
  private isGuide = false

  override initEvents(): void {
    this.setOnClickButton('nodeEff', this.onTap)
  }

  /** Sets the data. A reused packet starts again. */
  override setViewData(data: PacketData): this {
    super.setViewData(data)
    if (this.isShow) {
      this.dataView()
    }
    return this
  }

  override dataView(): void {
    const { pos, guide } = this._vdata
    this.isGuide = guide
    shine(this.get('nodeFingerEff'), guide ? GameUtils.getGuideEff() : 0)
    this.play()
    this.node.setPosition(pos.pos1.x, pos.pos1.y)
    const way = tween(this.node).to(guide ? SECONDS.guide : SECONDS.others, pos.pos2)
    // The guide packet gets no goBack at the end of its way, so it waits in the middle for a tap;
    // the others return after 7 seconds.
    if (!guide) {
      way.call(() => this.goBack())
    }
    way.start()
    this.setTappable(true)
  }

  private get model(): RedPacketModel {
    return models.YunModel.getModel<RedPacketModel>(this._vdata.actId)
  }

  private setTappable(isTappable: boolean): void {
    this.get('nodeEff', BaseButton)?.setClickEnable(isTappable)
  }

  private play(opened?: () => void): void {
    const options = opened
      ? { actName: OPENS, isAutoPlay: true, playCompeletCall: Handler.create(this, opened, null, true) }
      : { isAutoPlay: true, loop: true }
    zq.display.addSkeleton(this.model.getConfig().effect1, this.get('nodeEff'), options)
  }

  private onTap(): void {
    // Comes first, so a second tap during the opening can't send another request. dataView makes
    // the packet tappable again for its next use.
    this.setTappable(false)
    const { model } = this
    if (model.isSpent) {
      zq.module.toast('act.yilinqucishu', true)
      return
    }
    this.play(() => this.goBack())
    shine(this.get('nodeFingerEff'), 0)
    model.openPacket()
    if (this.isGuide) {
      this.isGuide = false
      this.dispatchEvent('RedPaperPlay')
    }
  }

  /** Returns the packet to the pool at the end of its way, unless it has already been returned. */
  private goBack(): void {
    if (this.node.parent) {
      // The opening can end while the way is still running. Without this stop the tween would go
      // on moving a node that may already be in use again.
      stopTweens(this.node)
      shine(this.get('nodeFingerEff'), 0)
      freeItem(this.node)
    }
  }
}

register('RedPaperItem', RedPaperItem)
