/*
 * Shows a big emote with the item that unlocks it; the sure button sends the emote's id to the
 * server and closes the window at once, without waiting for an answer, while the other button just
 * closes it.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { zq } from '../../app/zq'
import { BaseItem, BaseWinComp } from '../../ui'
import type { EmojiRow } from './tables'

/** Unlocks a big emote with the item that it needs. */
export class ChatUnlockWin extends BaseWinComp<EmojiRow> {
  override initEvents(): void {
    this.setOnClickButton('btnCancal', () => this.close())
    this.setOnClickButton('btnSure', () => {
      zq.proxy.chat.Req_Chat_Unlock(Number(this._vdata.id))
      this.close()
    })
  }

  override initView(): void {
    const { id, dec = '', condition = 0 } = this._vdata
    this.updateLabel('lbDec', dec)
    this.updateImg('imgEmote', `chat2#${id}`)
    this.get('BaseItem', BaseItem, { data: GameUtils.createOneProp([condition, 1]) })
  }
}
