/*
 * Fetches the contact of the players' group over HTTP and keeps it, so that later calls to
 * getContact resolve without a request. A failed request is logged and rejects the promise, and
 * nothing is kept.
 */
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { game } from '../../engine'
import { ofClient } from '../../framework/client'
import { log } from '../../framework/log'

export interface Contact {
  /** number of the group */
  readonly contact?: string
  readonly content?: string
}

const PATH = 'qq/contact'

/** The group in which players talk outside the game. */
export class QQModel {
  private static readonly own = ofClient(() => new QQModel())

  static get ins(): QQModel {
    return QQModel.own()
  }

  private known: Contact | null = null

  keep(answer: Contact | null): void {
    this.known = answer
  }

  getContact(): Promise<Contact> {
    return new Promise((resolve, reject) => {
      if (this.known) {
        resolve(this.known)
        return
      }
      // A null answer resolves as an empty contact, yet null is what gets kept, so the next call
      // asks the server again.
      const keep = (answer: Contact | null) => {
        this.keep(answer)
        resolve(answer ?? {})
      }
      const fail = (reason: unknown) => {
        log.business.warn(PATH, reason)
        reject(reason)
      }
      zq.http.service2.getWithParams(PATH, { gcid: models.AccountModel.gcid, rt: game.chance() }, keep, fail)
    })
  }
}
