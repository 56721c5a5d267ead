/*
 * Runs the button that switches automatic mining on and off. MiningModel holds the state; a tap or
 * a server tip changes it there, and the view is redrawn from it through keepDrawn. Leaving the
 * game or running out of picks stops the miner.
 */
import { Tell } from '../../../proto'
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { type BaseViewComp, XButton } from '../../ui'
import { shine } from '../../ui/display/shine'
import { MiningModel } from './MiningModel'
import { PICK } from './shaft'

const RUNNING = 51010108

/**
 * If the bag gives no item for the pick, one with a count of 0 stands in, so the window still has
 * something to show.
 */
export function openWaysToPick(): void {
  zq.module.open(UIID.ItemGetWayWin, models.BagModel.getItemInfo(PICK, true) ?? GameUtils.createOneProp([PICK, 0]))
}

/** Starts and stops the automatic miner; the player can't dig while it runs. */
export class MinerButton {
  constructor(
    private readonly view: BaseViewComp,
    private readonly showCard: () => void,
  ) {
    view.setOnClickButton('btnNode', () => this.onClick())
    view.setOnClickButton('autoNode', () => zq.module.toast('mine.digsByItself', true))
    view.addEvent('GameExit', () => this.stop())
    view.onProxyMsg(Tell.tip, (_, { tip_id }) => this.aiStop(tip_id))
    view.keepDrawn(() => this.setAutoBoxView())
  }

  private get model(): MiningModel {
    return MiningModel.ins
  }

  private get hasPicks(): boolean {
    return (this.model.itemMaps[PICK] ?? 0) > 0
  }

  /**
   * Stopping comes first, so it works without a card or picks; starting needs the card and then at
   * least one pick.
   */
  private onClick(): void {
    if (this.model.isAutoMining) {
      this.stop()
    } else if (!this.model.hasCard) {
      zq.module.toast(Tip.noMiningCard)
      this.showCard()
    } else if (this.hasPicks) {
      this.model.setAutoMining(true)
    } else {
      zq.module.toast(Tip.noPicks)
    }
  }

  private setAutoBoxView(): void {
    const { view } = this
    const { isAutoMining } = this.model
    view.get('btnNode', XButton)?.setBtnLabel(GameUtils.localized(isAutoMining ? 'mining.tapToStop' : 'mining.auto'))
    view.setShown('redNode', !isAutoMining)
    view.setShown('autoNode', isAutoMining)
    shine(view.setShown('btnEffNode', isAutoMining), isAutoMining ? RUNNING : 0)
  }

  private stop(): void {
    if (this.model.isAutoMining) {
      this.model.setAutoMining(false)
    }
  }

  /** Stops the miner when the picks are used up. */
  private aiStop(tip: number): void {
    if (tip === Tip.noPicks && this.model.isAutoMining) {
      this.stop()
      // The tip alone isn't enough: picks may have come in since, and then no window opens.
      if (!this.hasPicks) {
        openWaysToPick()
      }
    }
  }
}
