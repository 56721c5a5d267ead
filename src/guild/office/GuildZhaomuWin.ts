import { zq } from '../../app/zq'
import { BaseWinComp } from '../../ui'
import { prepareText, textOf } from './recruitment'

/** A call for members by itself. */
export class GuildZhaomuWin extends BaseWinComp<undefined> {
  override initEvents(): void {
    this.setOnClickButton('btnEnter', () => {
      const text = textOf(this)
      if (text) {
        zq.proxy.guild.reqGuildZhaomu(text)
      }
      this.close()
    })
  }

  override initView(): void {
    prepareText(this)
  }
}
