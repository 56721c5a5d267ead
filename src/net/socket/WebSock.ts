import { log } from '../../framework/log'

export interface SocketOptions {
  url: string
}

/** The socket of a node; a test replaces the browser's. */
export interface Socket {
  onConnected: () => void
  onMessage: (bytes: Uint8Array) => void
  onError: (error: unknown) => void
  onClosed: () => void
  readonly isOpen: boolean
  /** false while an earlier attempt is still connecting */
  connect(options: SocketOptions): boolean
  /** drops the bytes unless the socket is open */
  send(bytes: Uint8Array): void
  close(code?: number, reason?: string): void
  /** closes it without a report */
  drop(): void
}

const ignore = (): void => {}

/** ms; a phone between two networks would wait minutes for a server that its attempt has never reached */
const LONGEST_ATTEMPT = 10_000

/** One WebSocket at a time; reports of earlier ones are ignored. */
export class WebSock implements Socket {
  onConnected = ignore
  onMessage: (bytes: Uint8Array) => void = ignore
  onError: (error: unknown) => void = ignore
  onClosed = ignore

  private current: WebSocket | null = null

  get isOpen(): boolean {
    return this.current?.readyState === WebSocket.OPEN
  }

  connect({ url }: SocketOptions): boolean {
    if (this.current?.readyState === WebSocket.CONNECTING) {
      return false
    }
    this.current?.close()
    try {
      this.listen(new WebSocket(url))
    } catch (error) {
      log.net.error(`"${url}" is no address of a socket`, error)
      this.current = null
      // like any other attempt, this one ends after the call
      setTimeout(() => this.current ?? this.onClosed())
    }
    return true
  }

  private listen(socket: WebSocket): void {
    this.current = socket
    socket.binaryType = 'arraybuffer'
    const report =
      <E extends Event>(handle: (event: E) => void) =>
      (event: E) => {
        if (this.current === socket) {
          handle(event)
        }
      }
    // closing it ends in a report like any other failure
    const giveUp = setTimeout(() => socket.close(), LONGEST_ATTEMPT)
    socket.addEventListener('open', () => clearTimeout(giveUp))
    socket.addEventListener('close', () => clearTimeout(giveUp))
    socket.onopen = report(() => this.onConnected())
    socket.onmessage = report(({ data }: MessageEvent<ArrayBuffer>) => this.onMessage(new Uint8Array(data)))
    socket.onerror = report((event) => this.onError(event))
    socket.onclose = report(() => this.onClosed())
  }

  send(bytes: Uint8Array): void {
    if (this.isOpen) {
      this.current?.send(bytes as Uint8Array<ArrayBuffer>)
    }
  }

  close(code?: number, reason?: string): void {
    this.current?.close(code, reason)
  }

  drop(): void {
    const { current } = this
    this.current = null
    current?.close()
  }
}
