import type { Message } from '../../../proto'
import { BaseModel } from '../../app/BaseModel'
import { checkOpenLimit } from '../../app/items/openLimit'
import { replaceText } from '../../app/items/texts'
import { KnownMap } from '../../app/reads'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { gaps } from '../../engine/gaps'
import { asWords, uiidOf } from '../../ui'
import type { MailRow } from './feature'

export type Mail = Message<'Mail'>

/** `Get`: the attachments were claimed; `Delete`: the mail was deleted */
export const ReadFlag = { Unread: 0, Read: 1, Get: 2, Delete: 3 } as const
/** what the player does with a letter */
export const MailAction = { read: 1, claim: 2 } as const
export const MailVal = { Keys: {}, _default: {}, Red: { unread: 701001, noticeUnread: 701002 } } as const
export const MailType = { system: 1, notice: 2 } as const

const REDS = { [MailVal.Red.unread]: MailType.system, [MailVal.Red.noticeUnread]: MailType.notice } as const
const NOBODY = ['blank', 'blank'] as const
/** the player is spoken to by name */
const GREETING = '{99}：\n'
const INDENT = ' '.repeat(6)
/** a group to talk in: "<QQ>name#number#flag</QQ>" */
const CONTACT = /<QQ>(.*?)<\/QQ>/gs

const asksForPlayer = (mail: Mail): boolean =>
  mail.flag === ReadFlag.Unread || (mail.attachments.length > 0 && mail.flag !== ReadFlag.Get)

export interface Contact {
  readonly name: string
  readonly number: string
  /** 1: the number can be copied; 0: it can't be used; other numbers: the group is full */
  readonly flag: string
}

/** The groups in a mail's invitation. */
export function contactsOf({ content_placeholder }: Mail): Contact[] {
  return [...(content_placeholder[0] ?? '').matchAll(CONTACT)].map(([, words = '']) => {
    const [name = '', number = '', flag = '0'] = words.split('#')
    return { name, number, flag }
  })
}

/** The mailbox, with all mails that the server has sent. */
export class MailModel extends BaseModel {
  declare static readonly ins: MailModel
  private readonly mails = new KnownMap<number, Mail>()

  updateMailInfo(mail: Mail): void {
    if (mail.flag === ReadFlag.Delete) {
      this.forget(mail.id)
    } else {
      if (!this.rowOf(mail)) {
        gaps.report(
          `the server has told a mail of code ${mail.code}, which has no row in the table Mail: nobody sees it`,
        )
      }
      this.mails.set(mail.id, mail)
    }
  }

  forget(id: number): void {
    this.mails.delete(id)
  }

  get ids(): number[] {
    return [...this.mails.keys()]
  }

  // ---------------------------------------------------------------- stored mails

  getMails(type: number = MailType.system): Mail[] {
    return [...this.mails.values()]
      .filter((mail) => this.rowOf(mail)?.type === type)
      .sort((a, b) => a.flag - b.flag || b.send_time - a.send_time || a.id - b.id)
  }

  getMailInfo(id: number): Mail | null {
    return this.mails.get(id) ?? null
  }

  getSize(): number {
    return this.mails.size
  }

  getCfg<Sheet extends 'MailConfig' | 'Config'>(sheet: Sheet) {
    return zq.cfg.get('Mail').get(sheet)
  }

  rowOf({ code }: Mail): MailRow | null {
    return this.getCfg('MailConfig').get(code)
  }

  /** The body has tags; the groups of its invitation are shown apart from it. */
  getMailText(mail: Mail): readonly [title: string, body: string] {
    const row = this.rowOf(mail)
    if (!row) {
      return NOBODY
    }
    const body = row.content.replace(GREETING, () => `${asWords(models.RoleModel.vo.name)}：\n${INDENT}`)
    const values = mail.content_placeholder.map((value) => value.replace(CONTACT, ''))
    return [replaceText(row.name, mail.title_placeholder), replaceText(body, values)]
  }

  getMailLastTime(sendTime: number): number {
    return zq.timer.getServerTime() - sendTime
  }

  hasUnreadMail(type?: number): boolean {
    return [...this.mails.values()].some(
      (mail) => asksForPlayer(mail) && (type === undefined || this.rowOf(mail)?.type === type),
    )
  }

  // ---------------------------------------------------------------- badges

  protected override checkRed(): void {
    for (const [red, type] of Object.entries(REDS)) {
      zq.rd.setRdTimes(Number(red), this.hasUnreadMail(type) ? 1 : 0)
    }
  }

  checkOpen(): boolean {
    return checkOpenLimit(uiidOf('MailPage'), false)
  }
}
