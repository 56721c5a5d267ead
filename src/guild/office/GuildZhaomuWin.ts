/*
 * Wires the text box and the send button; a blank text closes the window without a request.
 */
import { zq } from '../../app/zq'
import { BaseWinComp } from '../../ui'
import { GuildVal } from '../GuildVal'
import { closeOnceTaken, prepareText, textOf } from './recruitment'

/** The window for a guild's call for members. */
export class GuildZhaomuWin extends BaseWinComp<undefined> {
  override initEvents(): void {
    this.setOnClickButton('btnEnter', () => {
      const text = textOf(this)
      if (text) {
        // A higher zhaomu_time than before the send proves that the call arrived when the answer
        // is lost.
        closeOnceTaken(this, GuildVal.Keys.zhaomu_time, () => zq.proxy.guild.reqGuildZhaomu(text))
      } else {
        this.close()
      }
    })
  }

  override initView(): void {
    prepareText(this)
  }
}
