import { Ask, Tell } from '../../proto'
import { BaseModel } from '../app/BaseModel'
import { GmsMgr } from '../app/GmsMgr'
import { shared } from '../app/registry'
import { zq } from '../app/zq'
import { log } from '../framework/log'

// biome-ignore lint/suspicious/noExplicitAny: the id tells what a body is
type Body = any
interface Entry {
  readonly id: number
  readonly msg: Body
}

const LOGIN = Tell.login
const CREATE_ROLE_REQUIRED = Tell.roleMissing
const CREATE_ROLE = Ask.createRole
const TIP = Tell.tip
const BATCH_START = Tell.batchBegins
const BATCH_END = Tell.batchEnds
const ACTION_SUCCESS = Tell.done
/** heartbeat, answer to the ping, compress list, end of the session: they speak of the connection itself and never wait */
const AT_ONCE = new Set<number>([Tell.heartbeat, Tell.ping, Tell.zippedMessages, Tell.kickedOff])
const BEFORE_LOGIN = new Set<number>([TIP, CREATE_ROLE_REQUIRED])

/**
 * The gate for all messages of the server: holds back messages that come before the login reply, and delivers the pushes of
 * one answer together.
 */
export class MsgModel extends BaseModel {
  declare static readonly ins: MsgModel

  /** the login reply arrived after the latest login request */
  isSucLogin = false
  /** the latest login created the role */
  isNewPlayer = false
  private _zipIds: ReadonlySet<number> = new Set()
  private _msgList: Entry[] = []
  private _collectFlag = false

  /** messages are being held back @public */
  get collectFlag(): boolean {
    return this._collectFlag
  }

  onReceiveMsg(id: number, msg: Body): void {
    if (AT_ONCE.has(id)) {
      this.dispatchMsg(id, msg)
    } else if (id === LOGIN) {
      this.onLogin(msg)
    } else if (this.isSucLogin) {
      this.onGameMsg(id, msg)
    } else if (BEFORE_LOGIN.has(id) || (id === ACTION_SUCCESS && msg.req_id === CREATE_ROLE)) {
      this.dispatchMsg(id, msg)
    } else {
      this.insertMsg({ id, msg })
    }
  }

  private onLogin(msg: Body): void {
    // the game may be entered while the reply is being delivered, and asks for this then
    this.isNewPlayer = msg.is_create === 1
    this.insertMsg({ id: LOGIN, msg })
    this.dispatchAll()
    this.isSucLogin = true
    if (this.isNewPlayer) {
      shared.SdkUtils?.trackEvent('complete_create_role')
    }
  }

  private onGameMsg(id: number, msg: Body): void {
    if (id === BATCH_START) {
      this.clear()
      this.insertMsg({ id, msg })
    } else if (id === BATCH_END) {
      this.insertMsg({ id, msg })
      this.dispatchAll()
    } else if (id === TIP) {
      if (msg.req_id) {
        // a refusal: the messages of its batch are dropped
        this.clear()
      }
      this.dispatchMsg(id, msg)
    } else if (this._collectFlag) {
      this.insertMsg({ id, msg })
    } else {
      this.dispatchMsg(id, msg)
    }
  }

  dispatchMsg(id: number, msg: Body): void {
    log.net.info(`[${id}]`, msg)
    GmsMgr.proxy.dispatchEvent(id, msg)
    zq.gameMgr.setPingBack(true)
  }

  private dispatchAll(): void {
    for (const { id, msg } of this.shiftAll()) {
      this.dispatchMsg(id, msg)
    }
  }

  insertMsg(entry: Entry, atFront = false): void {
    this._msgList[atFront ? 'unshift' : 'push'](entry)
    this._collectFlag = true
  }

  /** Gives the held messages and forgets them. */
  shiftAll(): Entry[] {
    const list = this._msgList
    this.clear()
    return list
  }

  clear(): void {
    this._msgList = []
    this._collectFlag = false
  }

  /** Bodies of these messages arrive compressed. */
  setZipIds(ids: readonly number[]): void {
    this._zipIds = new Set(ids)
  }

  isZiped(id: number): boolean {
    return this._zipIds.has(id)
  }
}
