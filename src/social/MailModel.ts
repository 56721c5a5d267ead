import { BaseModel } from '../app/BaseModel'

export class MailModel extends BaseModel {
  declare static readonly ins: MailModel

  // biome-ignore lint/suspicious/noExplicitAny: the server's record of a mail
  private readonly mails = new Map<number, any>()

  // biome-ignore lint/suspicious/noExplicitAny: as above
  updateMailInfo(mail: any): void {
    this.mails.set(mail.id, mail)
    this.checkRed()
  }
}
