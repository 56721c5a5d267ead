/*
 * Gives the rest of the client one lasting object for the game connection, while a single
 * NetNodeGame does the work behind it. The order is setProtocolMap, init, connect; before init,
 * calls that need the node do nothing or report a closed connection. Outgoing messages pass
 * through sendMsg to the node, and incoming ones go from the node to MsgModel, while listeners
 * register on GmsMgr.proxy by message id.
 */
import { GlobalVar } from '../../app/GlobalVar'
import { GmsMgr } from '../../app/GmsMgr'
import type { MessageBody } from '../../app/registry'
import { requests } from '../../app/requests'
import type { NetService } from '../../app/services'
import { zq } from '../../app/zq'
import type { Listener } from '../../framework/messages'
import { MsgModel } from '../MsgModel'
import { NetNodeState } from './NetNode'
import { NetNodeGame, type ProtocolMap } from './NetNodeGame'
import { type Socket, type SocketOptions, WebSock } from './WebSock'

const NORMAL_CLOSURE = 1000

/** The connection to the game server, as the rest of the client uses it. */
export class NetMgr implements NetService {
  private _net: NetNodeGame | null = null
  /**
   * Kept from the latest connect, even one that was refused, so that reconnect goes to the server
   * chosen last.
   */
  private _options: SocketOptions | null = null
  private protocolMap: ProtocolMap = {}

  constructor(private readonly makeSocket: () => Socket = () => new WebSock()) {}

  setProtocolMap(map: unknown): void {
    this.protocolMap = map as ProtocolMap
  }

  /** Makes the connection's node, once; the protocol map must be there. */
  init(): this {
    // The node takes the map when it is built, so a map set after this has no effect on it.
    if (!this._net) {
      this._net = new NetNodeGame(this.makeSocket(), this.protocolMap, (id, body) =>
        MsgModel.ins.onReceiveMsg(id, body),
      )
      GmsMgr.on('GameServerConnected', this.onServerConnected, this)
    }
    return this
  }

  connect(options: SocketOptions): boolean {
    this._options = options
    // The node refuses to connect unless it is closed, so another address needs the old attempt
    // dropped first; the same address leaves it alone and gives false.
    if (this._net?.url !== undefined && this._net.url !== options.url) {
      // the player has chosen another server while the first one was still being tried
      this._net.abandon()
    }
    return this._net?.connect(options) ?? false
  }

  abandon(): void {
    this._net?.abandon()
  }

  reconnect(): void {
    if (this._options) {
      this.connect(this._options)
    }
  }

  close(handleAtOnce = false): void {
    this._net?.close(NORMAL_CLOSURE, 'no')
    // Applies the rules for a loss now; if the socket's own report follows, it starts the wait for
    // the next attempt afresh.
    if (handleAtOnce) {
      this._net?.doOnClosed()
    }
  }

  getState(): number {
    return this._net?.getState() ?? NetNodeState.Closed
  }

  get isOpen(): boolean {
    return this._net?.isOpen ?? false
  }

  rejectReconnect(): void {
    this._net?.rejectReconnect()
  }

  setReconnectTimes(count?: number): void {
    this._net?.resetAutoReconnectTimes(count)
  }

  /** Once the game tables are there, every new connection logs in by itself. */
  private onServerConnected(): void {
    if (GlobalVar.isLoadCfg) {
      zq.proxy.main.reqLogin()
    }
  }

  onMsg(id: number, handler: (id: string, body: never) => void, target: unknown, once = false): void {
    GmsMgr.proxy[once ? 'once' : 'on'](id, handler as Listener, target)
  }

  offMsg(id: number, handler: (id: string, body: never) => void, target: unknown): void {
    GmsMgr.proxy.off(id, handler as Listener, target)
  }

  sendMsg<Id extends number>(id: Id, body: MessageBody<Id>): void {
    requests.sent(id)
    this._net?.send(id, body as object)
  }
}
