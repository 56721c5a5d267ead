/*
 * Passes the typed code to `friendProxy`, or an empty text if the box is not found.
 */
import { zq } from '../../app/zq'
import { EditBox } from '../../engine'
import { BaseWinComp } from '../../ui'

/** Trades a code for a gift. */
export class GiftCodeWin extends BaseWinComp<undefined> {
  override initEvents(): void {
    this.setOnClickButton('btnExchange', () => {
      zq.proxy.friendProxy.exchange(this.get('edbCode', EditBox)?.text ?? '')
    })
  }
}
