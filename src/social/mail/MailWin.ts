import { Ask } from '../../../proto'
import { GameUtils } from '../../app/items/GameUtils'
import { models, shared } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { game, Layout, register } from '../../engine'
import { RankItem } from '../../ranks/RankItem'
import { RankModel } from '../../ranks/RankModel'
import { thirdHead } from '../../ranks/rankValue'
import { BaseViewComp, BaseWinComp, BtnColorType, XButton, XListItem } from '../../ui'
import { type Contact, contactsOf, type Mail, MailAction, MailModel, MailType, ReadFlag } from './MailModel'

const ONE = Ask.handleMail
const HEIGHT = { withThings: 388, without: 660, least: 180 } as const
/** rankings of guilds begin here */
const GUILDS = 1000
const PODIUM = [1, 2, 3] as const
const ROW = 58

type Ranked = Mail['rank_data'][number]

/** Shows a whole mail with its attachments. */
export class MailWin extends BaseWinComp<Mail> {
  override initEvents(): void {
    this.setOnClickButton('btnDelete', () => {
      this.reqModuleAction(ONE, { action: MailAction.claim, mail_id: this._vdata.id })
    })
    this.onResActionSuc(ONE, this.closeIfGone)
  }

  /** Some mails are deleted once their attachments are claimed. */
  private closeIfGone(): void {
    if (!MailModel.ins.getMailInfo(this._vdata.id)) {
      this.close()
    }
  }

  override initView(): void {
    this.keepDrawn(this.drawMail)
    this.keepDrawn(this.drawAge)
    const { id, flag } = this._vdata
    if (flag === ReadFlag.Unread) {
      this.reqModuleAction(ONE, { action: MailAction.read, mail_id: id })
    }
  }

  /** A deleted mail is shown with its last state. */
  private drawMail(): void {
    const mail = MailModel.ins.getMailInfo(this._vdata.id) ?? this._vdata
    this.setViewData(mail)
    const { flag, send_time, attachments } = mail
    const [title, body] = MailModel.ins.getMailText(mail)
    const isSystem = MailModel.ins.rowOf(mail)?.type === MailType.system
    this.updateLabel('labTitle', this.localized(isSystem ? 'mail.system' : 'mail.gonggao'))
    this.updateLabel('labName', title)
    const { mail_expire_time } = MailModel.ins.getCfg('Config')
    this.updateLabel('labOverTime', this.localized('mail.over_time', [mail_expire_time]))
    this.updateRichText('labTxt', body)
    const hasThings = attachments.length > 0
    this.setShown('fileNode', hasThings)
    this.setShown('boxClaim', hasThings)
    const options = { send_time, ...(flag === ReadFlag.Get && { getImgVisible: true }) }
    this.updateXList('listItem', GameUtils.createProps(attachments, 1, options))
    this.drawClaim(hasThings && flag !== ReadFlag.Get)
    this.setShown('imgGet', flag === ReadFlag.Get)
    this.get('qqNode', MailQQCom)?.show(contactsOf(mail))
    this.drawRanks(mail)
    this.fit(hasThings ? HEIGHT.withThings : HEIGHT.without)
  }

  private drawAge(): void {
    this.updateLabel('labTime', DateUtils.getFormatBySecond4(MailModel.ins.getMailLastTime(this._vdata.send_time)))
  }

  /** The window is lower for a short mail. */
  private fit(most: number): void {
    const mail = this._vdata
    const hasMore = mail.rank_data.length > 0 || contactsOf(mail).length > 0
    game.layoutNow(this.node)
    const height = hasMore ? most : (this.get('labTxt')?.height ?? most)
    this.get('scroll', Layout, { height: Math.min(most, Math.max(HEIGHT.least, height)) })
  }

  private drawClaim(isDue: boolean): void {
    const button = this.setShown('btnDelete', isDue)?.getComponent(XButton)
    button?.setBtnLabel(this.localized('mail.get')).setDefaultBgByType(BtnColorType.Big_Yellow)
    this.showRed(isDue, undefined, 'btnDelete')
  }

  // ---------------------------------------------------------------- a ranking

  private drawRanks({ rank_data, attachments }: Mail): void {
    const type = rank_data.at(-1)?.type ?? 0
    this.setShown('rankNode', rank_data.length > 0)
    if (rank_data.length === 0) {
      return
    }
    const awards = RankModel.ins.hasAwards(type) ? attachments : undefined
    const own = rank_data.find(isOwn)
    this.updateLabel('labT1', this.localized('rank.t1'))
    this.updateLabel('labT2', this.localized(type < GUILDS ? 'rank.t2' : 'rank.t3'))
    this.updateLabel('labT3', thirdHead(type))
    const rows = PODIUM.map((place) => rank_data.find(({ index }) => index === place))
    this.updateXList(
      'listRank',
      rows.map((row) => row && { ...row, level: 0 }),
    )
    const mine = this.setShown('myRank', own !== undefined)?.getComponent(RankItem)
    if (own && mine) {
      mine.data = { ...own, ...(awards && { awards }) }
    }
  }
}

const isOwn = ({ role_id, guild_id }: Ranked): boolean =>
  Number(role_id)
    ? String(role_id) === String(models.RoleModel.role_id)
    : Number(guild_id) > 0 && String(guild_id) === String(models.GuildModel.guild_id)

// ---------------------------------------------------------------- groups to talk in

/** The groups of a mail's invitation. */
export class MailQQCom extends BaseViewComp {
  show(contacts: readonly Contact[]): void {
    this.node.active = contacts.length > 0
    const list = this.get('listQQ')
    list?.setSize(list.width, contacts.length * ROW)
    this.updateXList('listQQ', contacts)
  }
}

/** One of the groups, whose number can be copied. */
export class MailQQItem extends XListItem<Contact> {
  override initEvents(): void {
    this.setOnClickButton('btnAdd', () => {
      shared.SdkUtils?.copyToClipBoard(() => zq.module.toast('mail.fuzhichenggong', true), this.data.number)
    })
  }

  override dataChanged(): void {
    const { name, number, flag } = this.data
    this.updateLabel('labelName', name)
    this.updateLabel('labelNum', number)
    this.updateImg(this.get('btnAdd')?.getChild('xbg'), `mail1_zh#btn_${flag === '1' ? 'fz' : 'ym'}`)
    this.get('btnAdd', XButton)?.setClickEnable((Number.parseInt(flag, 10) || 0) !== 0)
  }
}

register('MailQQCom', MailQQCom)
register('MailQQItem', MailQQItem)
