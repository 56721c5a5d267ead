/*
 * Shows one target of the line board, either with a fixed reward or, where the row has none, with
 * the award that the player wished for. The page computes the claim state and passes it in with
 * the model and the wish, so the cell only turns these into pictures. A tap claims, opens the
 * choice or shows tips, depending on that state.
 */
import type { ItemPair } from '../../../app/cfg/rows'
import { Claim } from '../../../app/claims'
import { GameUtils } from '../../../app/items/GameUtils'
import { UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { BaseItem, XListItem } from '../../../ui'
import { shine } from '../../../ui/display/shine'
import type { LineTargetRow, YunYing40Model } from './YunYing40Model'

const CLAIM_TARGET = 3
const DUE = 50000001

export interface LineTarget {
  readonly cfg: LineTargetRow
  readonly actId: number
  readonly model: YunYing40Model
  readonly isGet: Claim
  /** code of the chosen award */
  readonly selectedId: number | undefined
}

/** Shows an award for a number of lines. The last one is the award that the player wishes for. */
export class YunyingTarget40Item extends XListItem<LineTarget> {
  override initEvents(): void {
    this.makeButton(this.node, this.onClickItem)
  }

  /**
   * A fixed reward wins over the wish. For a wish only the code is known, so the amount is looked
   * up among the awards on offer: with [501, 3] on offer and 501 chosen, the result is [501, 3].
   * Without a wish there is no prize, and the cell stays empty.
   */
  private get prize(): ItemPair | undefined {
    const { cfg, model, selectedId } = this.data
    const count = model.wishes.find(([code]) => code === selectedId)?.[1] ?? 0
    return cfg.reward?.[0] ?? (selectedId ? [selectedId, count] : undefined)
  }

  override dataChanged(): void {
    const { cfg, isGet, selectedId } = this.data
    const isWish = !cfg.reward
    const isDue = isGet === Claim.ready
    // Marks a target as reached, thus both when it is ready and when it is claimed.
    this.setShown('imgBar', isGet !== Claim.pending)
    this.setShown('imgGet', isGet === Claim.claimed)
    this.updateImg('lbTarget', `yunying40_1_zh#${cfg.schedule}`)
    this.get('BaseItem', BaseItem, { data: this.prize ? GameUtils.createOneProp(this.prize) : null, canClick: false })
    this.setShown('imgAdd', isWish && !selectedId)
    // The sign for changing the wish disappears once the target is reached, in step with
    // `onClickItem`, which opens the choice only while the target is pending.
    this.setShown('btnExchange', isWish && !!selectedId && isGet === Claim.pending)
    // The finger asks for a choice, so it goes as soon as there is one.
    if (selectedId) {
      shine(this.get('guideEff'), 0)
    }
    this.setShown('getEff', isDue)
    shine(this.get('getEff'), isDue ? DUE : 0)
  }

  /** Shows a finger, since the player has to choose here first. */
  pointHere(): void {
    shine(this.get('guideEff'), GameUtils.getGuideEff())
  }

  private onClickItem(): void {
    const { cfg, actId, model, isGet, selectedId } = this.data
    const thing = this.prize && GameUtils.createOneProp(this.prize)
    // The order matters: a ready target is claimed even if it is the wished one. A pending wish
    // opens the choice, also when one was made before, and whatever remains shows tips if it has a
    // prize.
    if (isGet === Claim.ready) {
      zq.proxy.yunProxy.reqAction({ id: actId, action: CLAIM_TARGET, key: cfg.cid })
    } else if (!cfg.reward && isGet === Claim.pending) {
      zq.module.open(UIID.Yunying40ChooseWin, { actId, items: model.wishes, selectId: selectedId })
    } else if (thing) {
      zq.display.openTips(thing)
    }
  }
}

register('YunyingTarget40Item', YunyingTarget40Item)
