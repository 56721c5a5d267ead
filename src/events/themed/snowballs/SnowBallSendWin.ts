/*
 * Lets a number of snowballs be chosen by buttons or by typing, sends it as an event action and
 * closes. Buttons and edit box all end in setCount, which keeps the field, the box and the
 * button's cost in step. The limit is computed from the bag at each use, so it follows a bag that
 * changes while the window is open.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { GameUtils } from '../../../app/items/GameUtils'
import { models } from '../../../app/registry'
import { MathUtls } from '../../../app/utils/MathUtls'
import { zq } from '../../../app/zq'
import { EditBox } from '../../../engine'
import { BaseItem, BaseWinComp, ComBuyButton } from '../../../ui'

const [WORDS, NUMBER] = ['5E0707', '188D1C'] as const

export interface SnowSendData {
  /** code of the snowball */
  readonly cid: number
  readonly maxNum: number
  readonly actId: number
}

/** Lets the player choose how many snowballs he hands in. */
export class SnowBallSendWin extends BaseWinComp<SnowSendData> {
  private count = 1

  override initEvents(): void {
    this.setOnClickButton('btnJia', () => this.setWithin(this.count + 1))
    this.setOnClickButton('btnJian', () => this.setCount(this.count - 1))
    this.setOnClickButton('btnMin', () => this.setCount(1))
    // With an empty bag the limit is 0 while the count stays at 1, so passing the larger one lets
    // setWithin report the shortage.
    this.setOnClickButton('btnMax', () => this.setWithin(Math.max(this.count, this.limit)))
    // While typing only the lower bound applies, so an unfinished number brings no toast; the
    // upper limit follows when editing ends.
    this.get('editBoxNum')?.on('text-changed', () => this.setCount(this.written), this)
    this.get('editBoxNum')?.on('editing-ended', () => this.setWithin(this.written), this)
    this.setOnClickButton('SendButton', this.onSend)
  }

  override initView(): void {
    this.get('item', BaseItem, { data: GameUtils.createOneProp([this._vdata.cid, 1]) })
    this.get('SendButton', ComBuyButton)?.setActionText(this.localized('common.use'))
    // Without this the window would start at 1, since drawHeld can lower the number but not raise
    // it.
    this.setCount(this.limit)
    this.keepDrawn(this.drawHeld)
  }

  /** Shows the number of snowballs in the bag, which may have become smaller than the chosen number. */
  private drawHeld(): void {
    this.updateRichText('labName', [
      { text: this.localized('yunying.snowOwned'), textColor: WORDS },
      { text: MathUtls.toOneSimple(this.held), textColor: NUMBER },
    ])
    this.setCount(Math.min(this.count, this.limit))
  }

  private get limit(): number {
    return Math.min(this._vdata.maxNum, this.held)
  }

  private get held(): number {
    return models.BagModel.getItemCount(this._vdata.cid)
  }

  /** Number in the edit box; 0 for other text. */
  private get written(): number {
    // 12.7 gives 12; letters give NaN, which becomes 0 and is then raised to 1 by setCount.
    return Math.trunc(Number(this.get('editBoxNum', EditBox)?.text ?? '')) || 0
  }

  private setCount(count: number): void {
    this.count = Math.max(1, count)
    this.get('editBoxNum', EditBox, { text: String(this.count) })
    this.get('SendButton', ComBuyButton)?.setCost([[this._vdata.cid, this.count]])
  }

  /** Sets the number within its limits. If the player has too few snowballs, he is told so. */
  private setWithin(count: number): void {
    // With 50 allowed and 60 held, 51 is cut to 50 silently; with 10 held, 11 brings the toast.
    if (count > this.limit && this.held < count) {
      this.toastShortage()
    }
    this.setCount(Math.min(count, this.limit))
  }

  private toastShortage(): void {
    const { name = '' } = CfgUtils.getCfgByCode(this._vdata.cid) ?? {}
    zq.module.toast(this.localized('common.shuliangbuzu', [name]))
  }

  private onSend(): void {
    const { count, held } = this
    if (count > this.limit) {
      zq.module.toast('shop.cont_limit', true)
    } else if (count > held) {
      this.toastShortage()
    } else {
      const { actId: id } = this._vdata
      zq.proxy.yunProxy.reqAction({ id, value: String(count) })
      this.close()
    }
  }
}
