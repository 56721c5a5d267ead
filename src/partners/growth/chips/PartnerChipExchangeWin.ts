/*
 * Trades chips of one kind for the same number of another. The stepper holds the count and redraws
 * both items when it changes; the sure button reads the count from it. Depending on `type` a
 * second question comes first, and `exchange` then checks the trade and sends it as the use of an
 * item. The stepper is made in `initEvents`, so that has to run before `initView`.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import type { PropRow } from '../../../app/cfg/rows'
import { GameUtils } from '../../../app/items/GameUtils'
import { UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { log } from '../../../framework/log'
import { CountStepper } from '../../../items/use/CountStepper'
import { BaseItem, BaseWinComp } from '../../../ui'
import { CardModel } from '../../CardModel'

/**
 * Other values of `type` that aren't 0 begin with one too, but skip the question.
 */
const ASKS = 1
const QUESTION = { textColor: '4B3734', props: { size: 26 } } as const
const CONTROLS = { add: 'btnJia', sub: 'btnJian', min: 'btnMin', max: 'btnMax', box: 'editBoxNum' } as const

export interface ChipExchange {
  /** the item given up, and how many of it there are */
  readonly costId: number
  readonly bagCnt: number
  /** the item wanted, and how many of it to begin with */
  readonly needId: number
  readonly needCnt: number
  readonly dec: string
  /** 1 asks once more, and begins with one */
  readonly type?: number
}

const rowOf = (code: number): PropRow | null => CfgUtils.getCfgByCode<PropRow>(code)

/** Chips of one kind for as many of another. */
export class PartnerChipExchangeWin extends BaseWinComp<ChipExchange> {
  private stepper!: CountStepper

  override initEvents(): void {
    // A function, so the limit is read from the window's data whenever the stepper asks.
    const most = () => this._vdata.bagCnt
    this.stepper = new CountStepper(this, {
      controls: CONTROLS,
      most,
      least: () => 1,
      isQuick: true,
      changed: () => this.drawItems(),
    })
    this.setOnClickButton('btnSure', this.onClickSure)
  }

  override initView(): void {
    const { bagCnt, needCnt, dec, type } = this._vdata
    this.updateRichText('lbDec', dec)
    // With 3 in the bag and 5 wanted it begins with 3; with 8 in the bag, with 5.
    this.stepper.start(type ? 1 : Math.min(bagCnt, needCnt))
  }

  private drawItems(): void {
    const { costId, needId } = this._vdata
    const { count } = this.stepper
    // Both cells show the same count, because the trade is one for one.
    for (const [cell, code] of [['itemNode', costId] as const, ['itemExchange', needId] as const]) {
      this.get(cell, BaseItem, { data: GameUtils.createOneProp([code, count]) })
      this.updateLabel(`lb_${cell}`, rowOf(code)?.name ?? '')
    }
  }

  private onClickSure(): void {
    const { costId, needId, type } = this._vdata
    const { count } = this.stepper
    if (count <= 0) {
      zq.module.toast('cards.noZero', true)
    } else if (type === ASKS) {
      // The order fills the places of the text: count and name of what is given, then count and
      // name of what is wanted.
      const words = [count, rowOf(costId)?.name, count, rowOf(needId)?.name]
      GameUtils.openAlertWin({
        content: [{ text: GameUtils.localized('cards.chiptxt', words), ...QUESTION }],
        sureObj: { func: () => this.exchange() },
      })
    } else {
      this.exchange()
    }
  }

  /**
   * Each failed test shows its toast and leaves the window open. The tests run here and not in
   * `onClickSure`, so they also cover the way through the second question.
   */
  private exchange(): void {
    const { costId, needId, bagCnt } = this._vdata
    const cost = rowOf(costId)
    // A missing row counts as quality 0.
    if (CardModel.ins.isAllFullStarByQua(cost?.quality ?? 0)) {
      zq.module.toast('bag.chipFullStar', true)
      return
    }
    if (bagCnt <= 0) {
      zq.module.toast('bag.chipFullCnt', true)
      return
    }
    const drop = zq.cfg
      .get('Prop')
      .get('Drop')
      .get(cost?.use_id?.[0] ?? 0)
    // The request names the wanted item by its place in the drop list: for a list of 11, 12, 13
    // and a wanted 12 the index is 1. A missing list gives -1, like an item that isn't offered.
    const index = (drop?.drop_list_c ?? []).indexOf(needId)
    if (index < 0) {
      log.view.error(`PartnerChipExchangeWin-Error => Prop.Drop ${drop?.id} of ${costId} does not offer ${needId}`)
      zq.module.toast('cards.noExchange', true)
      return
    }
    zq.proxy.bag.reqUse({ code: costId, count: String(this.stepper.count), index })
    // The window with the item's details is removed as well, once the request is out.
    zq.module.remove(UIID.ItemTipsWin)
    this.close()
  }
}
