import { zq } from '../../app/zq'
import { log } from '../../framework/log'
import type { Socket, SocketOptions } from './WebSock'

export const NetNodeState = { Closed: 0, Connecting: 1, Checking: 2, Working: 3 } as const
export type NetNodeState = (typeof NetNodeState)[keyof typeof NetNodeState]

/** Owns a socket: its state, and the attempts to get it back when it was lost. */
export abstract class NetNode {
  /** automatic attempts left */
  protected _autoReconnect = 0
  /** ms between a loss and the next attempt */
  protected _reconnetTimeOut = 1500
  protected _state: NetNodeState = NetNodeState.Closed
  private _connectOptions: SocketOptions | null = null
  private _reconnectTimer: string | null = null

  constructor(protected readonly _socket: Socket) {
    _socket.onConnected = () => this.onConnected()
    _socket.onMessage = (bytes) => this.onMessage(bytes)
    _socket.onError = (error) => log.net.error('socket onError', error)
    _socket.onClosed = () => this.onClosed()
  }

  /** Whether a loss of the socket is to be dealt with now. */
  protected abstract onDisconnect(): boolean
  protected abstract onMessage(bytes: Uint8Array): void

  getState(): NetNodeState {
    return this._state
  }

  get isOpen(): boolean {
    return this._socket.isOpen
  }

  /** Does nothing unless the node is closed; tells whether an attempt has started. */
  connect(options: SocketOptions): boolean {
    if (this._state !== NetNodeState.Closed) {
      return false
    }
    this._state = NetNodeState.Connecting
    if (!this._socket.connect(options)) {
      return false
    }
    this._connectOptions = options
    return true
  }

  /** Asks the socket to close; its report ends the connection. */
  close(code?: number, reason?: string): this {
    this.clearTimer()
    this._socket.close(code, reason)
    return this
  }

  /** Deals with a loss without waiting for the socket's report. */
  doOnClosed(): void {
    this.onClosed()
  }

  rejectReconnect(): void {
    this._autoReconnect = 0
    this.clearTimer()
  }

  /** Gives up the present connection or attempt. */
  abandon(): void {
    this.clearTimer()
    this._socket.drop()
    this._state = NetNodeState.Closed
  }

  /** where the last attempt went */
  get url(): string | undefined {
    return this._connectOptions?.url
  }

  protected onConnected(): void {
    this._state = NetNodeState.Working
    log.net.info('连接验证成功，进入工作状态')
  }

  private onClosed(): void {
    this.clearTimer()
    log.net.info('socket onClosed')
    if (!this.onDisconnect()) {
      log.net.info('断开连接')
    } else if (this._autoReconnect === 0) {
      this._state = NetNodeState.Closed
    } else {
      this._reconnectTimer = zq.timer.scheduleOnce(() => this.autoReconnect(), this._reconnetTimeOut / 1000)
    }
  }

  private autoReconnect(): void {
    this._reconnectTimer = null
    this._socket.close()
    this._state = NetNodeState.Closed
    if (this._connectOptions) {
      this.connect(this._connectOptions)
    }
    if (this._autoReconnect > 0) {
      this._autoReconnect--
    }
    log.net.info('autoReconnect', this._autoReconnect)
  }

  private clearTimer(): void {
    if (this._reconnectTimer) {
      zq.timer.unschedule(this._reconnectTimer)
      this._reconnectTimer = null
    }
  }
}
