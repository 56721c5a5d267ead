import { BaseModel } from '../app/BaseModel'
import { AGREEMENT_PAGES, CHANNELS, NO_PACKAGE } from './settings'

/** The account that the host has logged in, and the special rules of its channel. */
export class AccountModel extends BaseModel {
  declare static readonly ins: AccountModel

  uid = ''
  /** package (channel) id */
  gcid: number | string = NO_PACKAGE
  /** the host's proof of the login; the server checks it */
  token = ''

  get isHuaWeiChannel(): boolean {
    return this.isOn('huaWei')
  }

  /** @public */
  get isWxOfficial(): boolean {
    return this.isOn('wxOfficial')
  }

  get isPemblorChannel(): boolean {
    return this.isOn('pemblor')
  }

  get isDrosselChannel(): boolean {
    return this.isOn('drossel')
  }

  /** @public */
  get shouldRemovePrivacyContact(): boolean {
    return this.isOn('withoutPrivacyContact')
  }

  /** @public */
  get isQQChannel(): boolean {
    return this.isOn('qq')
  }

  /** Page of the privacy policy; null where the client shows the text itself. */
  getPrivacyWebURL(): string | null {
    return this.agreementPages?.privacy ?? null
  }

  getUserDealWebURL(): string | null {
    return this.agreementPages?.userDeal ?? null
  }

  private get agreementPages() {
    if (this.isHuaWeiChannel) {
      return AGREEMENT_PAGES.huaWei
    }
    return this.isPemblorChannel ? AGREEMENT_PAGES.pemblor : null
  }

  private isOn(channel: keyof typeof CHANNELS): boolean {
    return (CHANNELS[channel] as readonly number[]).includes(Number(this.gcid))
  }
}
