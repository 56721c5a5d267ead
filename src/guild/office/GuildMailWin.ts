/*
 * Sends a mail to the guild, up to a daily number from the config. The count of mails already sent
 * comes from the guild model and feeds the label, the grey button and the test before sending. The
 * text first has to pass whenClean.
 */
import { zq } from '../../app/zq'
import { EditBox } from '../../engine'
import { listenToHost, whenClean } from '../../net/host/hostText'
import { BaseWinComp, XButton } from '../../ui'
import { GuildModel } from '../GuildModel'
import { GuildVal } from '../GuildVal'
import { closeOnceTaken, countLetters, textOf } from './recruitment'

/** A mail to all members. */
export class GuildMailWin extends BaseWinComp<undefined> {
  private get isUsedUp(): boolean {
    // With a limit of 3, the button is used up as soon as the count reaches 3.
    return this.sent >= zq.cfg.get('Guild').get('Config').mail_max_daily
  }

  private get sent(): number {
    // No stored count means that none has been sent.
    return GuildModel.ins.get(GuildVal.Keys.mail_daily) ?? 0
  }

  override initEvents(): void {
    this.setOnClickButton('btnEnter', this.send)
    listenToHost(this, ['edit'], () => countLetters(this))
  }

  override initView(): void {
    const { mail_max_daily } = zq.cfg.get('Guild').get('Config')
    this.updateLabel('labCount', `${this.localized('guild.jinrici')}(${this.sent}/${mail_max_daily})`)
    this.get('btnEnter', XButton)?.setGrayScale(this.isUsedUp)
    this.get('edit', EditBox, { text: '' })
    countLetters(this)
  }

  private send(): void {
    const text = textOf(this)
    if (this.isUsedUp) {
      return
    }
    if (!text) {
      zq.module.toast('guild.contentNull', true)
      return
    }
    // The content handed back by the check is what gets sent, not the text as it was typed.
    whenClean(
      text,
      (content) => closeOnceTaken(this, GuildVal.Keys.mail_daily, () => zq.proxy.guild.reqGuildMail(content)),
      () => zq.module.toast('common.msg_risky', true),
    )
  }
}
