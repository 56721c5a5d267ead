/*
 * Shows the reward at the end of one line and lets the player claim it. The page hands in the row
 * and the claim number through `setData`, while the model tells whether the line is full. A tap on
 * a due reward sends the claim; otherwise it shows the item's tips. The item doesn't mark itself
 * as claimed, but waits for new data.
 */
import { GameUtils } from '../../../app/items/GameUtils'
import { models } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { BaseItem, BaseViewComp } from '../../../ui'
import { shine } from '../../../ui/display/shine'
import type { LineRow, YunYing40Model } from './YunYing40Model'

const CLAIM_LINE = 2
const DUE = 50000001

interface LineReward {
  readonly actId: number
  readonly cfg: LineRow
  /** whether the reward is claimed */
  readonly isGet: number
}

/** Shows the reward of a line at its end. */
export class YunyingLine40Item extends BaseViewComp<LineReward> {
  override initEvents(): void {
    this.makeButton(this.node, this.onTap)
  }

  override initShow(): void {
    this.keepDrawn(this.drawReward)
  }

  setData(data: LineReward): this {
    this.setViewData(data)
    this.keepDrawn(this.drawReward)
    return this
  }

  /**
   * Due means full but not yet claimed. The claim is checked in the data handed in and again in
   * the model.
   */
  private get isDue(): boolean {
    const { actId, cfg, isGet } = this._vdata
    return !isGet && models.YunModel.getModel<YunYing40Model>(actId).checkCanLine(cfg.cid)
  }

  private drawReward(): void {
    // Drawing can be requested before `setData` has run or before the node is shown, so both are
    // required here.
    if (this._vdata && this.isShow) {
      const { cfg, isGet } = this._vdata
      this.get('BaseItem', BaseItem, { data: GameUtils.createOneProp(cfg.reward[0]), canClick: false })
      this.setShown('imgGet', !!isGet)
      this.setShown('getEff', this.isDue)
      // An effect id of 0 stands for no effect.
      shine(this.get('getEff'), this.isDue ? DUE : 0)
    }
  }

  private onTap(): void {
    const { actId: id, cfg } = this._vdata
    const thing = GameUtils.createOneProp(cfg.reward[0])
    if (this.isDue) {
      zq.proxy.yunProxy.reqAction({ id, action: CLAIM_LINE, key: cfg.cid })
    } else if (thing) {
      zq.display.openTips(thing)
    }
  }
}

register('YunyingLine40Item', YunyingLine40Item)
