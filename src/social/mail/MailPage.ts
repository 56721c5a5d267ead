import { Ask } from '../../../proto'
import { GameUtils } from '../../app/items/GameUtils'
import { UIID } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { StringUtils } from '../../app/utils/StringUtils'
import { zq } from '../../app/zq'
import { register, wordsOf } from '../../engine'
import { BaseWinComp, CommonTabItem2, XList, XListItem } from '../../ui'
import { type Mail, MailModel, MailType, MailVal, ReadFlag } from './MailModel'

const ALL = Ask.handleMails
const Action = { claim: 1, remove: 2 } as const
const TABS = [
  { type: MailType.system, word: 'mail.system', red: MailVal.Red.unread },
  { type: MailType.notice, word: 'mail.zhongyao', red: MailVal.Red.noticeUnread },
] as const
const COLOUR = { read: '#8d7b66', unread: '#157629', time: '#5a4630' } as const
const PREVIEW = 35
/** places beyond the medals share a picture */
const LAST_PICTURE = 4

/** The mail was read, and has no attachment left. */
const isDone = ({ attachments, flag }: Mail): boolean =>
  attachments.length > 0 ? flag === ReadFlag.Get : flag !== ReadFlag.Unread

/** The mail has attachments to claim. */
const isDue = ({ attachments, flag }: Mail): boolean => attachments.length > 0 && flag !== ReadFlag.Get

/** The mailbox. */
export class MailPage extends BaseWinComp<undefined> {
  private type: number = MailType.system

  override initEvents(): void {
    this.setOnClickButton('btnGet', this.claimAll)
    this.setOnClickButton('btnDelete', this.removeAll)
  }

  override initView(): void {
    const lit = TABS.findIndex(({ red }) => zq.rd.checkRedTimes(red) === 1)
    this.updateXList(
      'listTab',
      TABS.map(({ word, red }) => ({ text: this.localized(word), redID: red })),
    )
    const list = this.get('listTab', XList)
    list?.setSelectHandler((_: unknown, tab: number) => this.choose(tab))
    if (list) {
      list.selectedId = Math.max(0, lit)
    }
  }

  private claimAll(): void {
    if (MailModel.ins.hasUnreadMail()) {
      this.reqModuleAction(ALL, { action: Action.claim, type: MailType.system })
    }
    if (!MailModel.ins.hasUnreadMail(MailType.system)) {
      zq.module.toast('mail.nothingToClaim', true)
    }
  }

  private removeAll(): void {
    if (MailModel.ins.getSize() > 0) {
      this.reqModuleAction(ALL, { action: Action.remove, type: this.type })
    }
    if (!MailModel.ins.getMails(this.type).some(isDone)) {
      zq.module.toast('mail.nothingToDelete', true)
    }
  }

  private choose(tab: number): void {
    this.type = TABS[tab]?.type ?? this.type
    this.setShown('btnGet', this.type === MailType.system)
    this.keepDrawn(this.drawMails)
  }

  private drawMails(): void {
    const mails = MailModel.ins.getMails(this.type)
    this.updateXList('listMail', mails)
    this.showRed(mails.some(isDue), undefined, 'btnGet')
  }

  override onDispose(): void {
    zq.gms.dispatchEvent('GoOpenLeftMenu')
  }
}

/** One mail in the list. */
export class MailItem extends XListItem<Mail> {
  override initEvents(): void {
    this.setOnClickButton('btnNode', () => zq.module.open(UIID.MailWin, this.data))
  }

  override dataChanged(): void {
    const { attachments, flag, send_time } = this.data
    const [title, body] = MailModel.ins.getMailText(this.data)
    const isRead = flag !== ReadFlag.Unread
    const hasThings = attachments.length > 0
    this.updateLabel('labTitle', title)
    this.updateLabel('labState', {
      text: this.localized(isRead ? 'mail.read' : 'mail.unread'),
      colour: isRead ? COLOUR.read : COLOUR.unread,
    })
    this.updateLabel('labTime', {
      text: DateUtils.getFormatBySecond4(MailModel.ins.getMailLastTime(send_time)),
      colour: isRead ? COLOUR.read : COLOUR.time,
    })
    this.updateImg('imgState', `mail1#icon_${isDone(this.data) ? 3 : hasThings ? 1 : 2}`)
    this.showRed(!isRead)
    this.setShown('listItem', hasThings)
    this.updateXList(
      'listItem',
      GameUtils.createProps(attachments, 1, { getImgVisible: flag === ReadFlag.Get, lvNumSize: 30 }),
    )
    this.setShown('richContent', !hasThings)
    this.updateLabel('richContent', StringUtils.sub(oneLine(body), PREVIEW, true))
    this.drawPlace()
  }

  private drawPlace(): void {
    const { rank_key } = MailModel.ins.rowOf(this.data) ?? {}
    const place = rank_key === undefined ? 0 : Number(this.data.content_placeholder[rank_key]) || 0
    this.setShown('imgRank', place > 0)
    if (place > 0) {
      this.updateImg('imgRank', `mail1#youjian_img_${Math.min(place, LAST_PICTURE)}`)
      this.updateLabel('labRank', this.localized('common.dixming', [place]))
    }
  }
}

/** A preview has no styles. */
const oneLine = (body: string): string => wordsOf(body).replace(/\s+/g, ' ')

/** A tab of the mailbox, for layouts. */
export class MailTabItem extends CommonTabItem2 {}

register('MailItem', MailItem)
register('MailTabItem', MailTabItem)
