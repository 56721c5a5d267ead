import type { TypeName } from '../../../proto'
import { Ask, velmora } from '../../../proto'
import { frame } from '../../../proto/frames'
import { GlobalVar } from '../../app/GlobalVar'
import { GmsMgr } from '../../app/GmsMgr'
import { unzip } from '../../app/unzip'
import { zq } from '../../app/zq'
import { game, problems } from '../../engine'
import { log } from '../../framework/log'
import { MsgModel } from '../MsgModel'
import { type Frame, FrameBuffer } from './FrameBuffer'
import { NetNode, NetNodeState } from './NetNode'
import type { Socket } from './WebSock'

/** message id -> name of its type */
export type ProtocolMap = { readonly [id: string]: string }

const AUTO_RECONNECT_TIMES = 5
/** a socket that closes sooner after its opening (ms) is not seen as lost yet */
const SETTLE_TIME = 3500
const HEARTBEAT_ANSWER = Ask.heartbeat
const SECRETS = ['uid', 'token'] as const

/** A body for the log, without the fields by which a reader could log in. */
function forLog(body: object): object {
  const shown: { [field: string]: unknown } = { ...body }
  for (const name of SECRETS) {
    if (name in shown) {
      shown[name] = '***'
    }
  }
  return shown
}

/** The connection to the game server: messages in frames, and the rules by which it comes back. */
export class NetNodeGame extends NetNode {
  isConnected = false
  private _lastConnectSucTime = Number.NEGATIVE_INFINITY
  private readonly received = new FrameBuffer()

  constructor(
    socket: Socket,
    private readonly _msgDef: ProtocolMap,
    private readonly onReceiveMsg: (id: number, body: object) => void,
  ) {
    super(socket)
    this._autoReconnect = AUTO_RECONNECT_TIMES
  }

  resetAutoReconnectTimes(count = AUTO_RECONNECT_TIMES): void {
    this._autoReconnect = count
  }

  /** Sends a message at once; without an open socket it is lost. */
  send(id: number, body: object): void {
    const bytes = velmora.encode(this.typeOf(id), body)
    if (id !== HEARTBEAT_ANSWER) {
      log.net.info(`请求[${id}]`, forLog(body))
    }
    this._socket.send(frame(id, bytes, 0))
  }

  protected override onConnected(): void {
    this.received.clear()
    this.isConnected = true
    this.resetAutoReconnectTimes()
    super.onConnected()
    log.net.info('socket 连接成功')
    this._lastConnectSucTime = game.clock.now()
    GmsMgr.dispatchEvent('GameServerConnected')
    if (GlobalVar.isEnterGame) {
      GmsMgr.dispatchEvent('GameReconnectSuc')
    }
  }

  protected override onDisconnect(): boolean {
    log.net.info('网络断开')
    const settlesIn = this._lastConnectSucTime + SETTLE_TIME - game.clock.now()
    if (settlesIn > 0) {
      this.lookAgain(settlesIn)
      return false
    }
    this.isConnected = false
    GmsMgr.dispatchEvent('GameServerDisConnect')
    if (this._autoReconnect === 0) {
      GmsMgr.dispatchEvent('GameServerNetError')
    }
    return true
  }

  /** Checks the connection again later. In the game the ping does that. */
  private lookAgain(ms: number): void {
    if (GlobalVar.isEnterGame) {
      return
    }
    const opened = this._lastConnectSucTime
    zq.timer.scheduleOnce(() => {
      const isStillLost = opened === this._lastConnectSucTime && this._state === NetNodeState.Working
      if (isStillLost && !this._socket.isOpen) {
        this.doOnClosed()
      }
    }, ms / 1000)
  }

  protected override onMessage(block: Uint8Array): void {
    this.received.add(block)
    for (let next = this.nextFrame(); next; next = this.nextFrame()) {
      this.receive(next)
    }
  }

  private nextFrame(): Frame | null {
    try {
      return this.received.next()
    } catch (error) {
      log.net.error('what the server sends is out of step', error)
      this.received.clear()
      this.close()
      return null
    }
  }

  private receive({ id, body }: Frame): void {
    let message: object
    try {
      message = velmora.decode(this.typeOf(id), MsgModel.ins.isZiped(id) ? unzip(body) : body)
    } catch (error) {
      log.net.error(`message ${id} can't be read`, error)
      return
    }
    try {
      this.onReceiveMsg(id, message)
    } catch (error) {
      // the messages behind this one must still arrive
      problems.report(error, `message ${id}`)
    }
  }

  private typeOf(id: number): TypeName {
    const name = this._msgDef[id]
    if (!name || !velmora.has(name)) {
      throw new Error(`message ${id} has no type`)
    }
    return name
  }
}
