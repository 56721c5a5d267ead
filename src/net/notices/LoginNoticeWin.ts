/*
 * Lists the operators' notices in ascending order of their sort number, each in a cell that folds
 * its text in and out. The game club is told to hide when the window is drawn and to show again
 * when it is disposed of, so the two events must stay paired.
 */
import { zq } from '../../app/zq'
import { register, tween } from '../../engine'
import { BaseWinComp, XListItem } from '../../ui'
import { ServerModel, type ServerNotice } from '../server/ServerModel'

const FADE_SECONDS = 0.1

/** The operators' notices at the login. */
export class LoginNoticeWin extends BaseWinComp {
  override initView(): void {
    zq.gms.dispatchEvent('ShowOrHideGameClub', false)
    const notices = ServerModel.ins.notice ?? []
    notices.sort((one, other) => one.sort - other.sort)
    this.updateXList('listView', notices)
  }

  override onDispose(): void {
    zq.gms.dispatchEvent('ShowOrHideGameClub', true)
  }
}

/** One notice; a tap on its title folds it out. The list follows its height. */
export class LoginNoticeItem extends XListItem<ServerNotice> {
  private isClick = false

  override initEvents(): void {
    this.setOnClickButton('btnTitle', () => this.fold(!this.isClick))
  }

  override dataChanged(): void {
    const { title, content, auto_open } = this.data
    this.updateLabel('labTitle', title)
    this.updateRichText('labContent', { text: content, colour: '#5e3a28' })
    // An open notice stays open when its data is set again, and auto_open 1 opens it in any case.
    this.fold(this.isClick || auto_open === 1)
  }

  private fold(open: boolean): void {
    this.isClick = open
    this.get('imgArrow', { scaleY: open ? -1 : 1 })
    // The text starts unseen, waits 0.1 seconds and fades in over the next 0.1.
    const content = this.get('labContent', { active: open, opacity: 0 })
    if (content && open) {
      tween(content).delay(FADE_SECONDS).to(FADE_SECONDS, { opacity: 255 }).start()
    }
  }
}
register('LoginNoticeItem', LoginNoticeItem)
