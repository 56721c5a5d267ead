import { velmora } from '../../proto'
import { frame } from '../../proto/frames'
import type { Socket, SocketOptions } from './socket/WebSock'

const ignore = (): void => {}

/** A socket that a test opens, closes and speaks through. */
export class FakeSocket implements Socket {
  onConnected = ignore
  onMessage: (bytes: Uint8Array) => void = ignore
  onError: (error: unknown) => void = ignore
  onClosed = ignore
  isOpen = false
  isDropped = false
  /** addresses of all attempts */
  readonly attempts: string[] = []
  readonly sent: [id: number, body: object][] = []

  connect({ url }: SocketOptions): boolean {
    this.attempts.push(url)
    return true
  }

  send(bytes: Uint8Array): void {
    if (this.isOpen) {
      const id = new DataView(bytes.buffer).getUint16(2, true)
      this.sent.push([id, velmora.decode(velmora.map[id] as never, bytes.subarray(4))])
    }
  }

  close(): void {
    this.isOpen = false
  }

  drop(): void {
    this.isOpen = false
    this.isDropped = true
  }

  /** The attempt succeeds. */
  open(): void {
    this.isOpen = true
    this.onConnected()
  }

  /** The connection is lost, or the attempt has failed. */
  lose(): void {
    this.isOpen = false
    this.onClosed()
  }

  receive(...blocks: Uint8Array[]): void {
    for (const block of blocks) {
      this.onMessage(block)
    }
  }

  get sentIds(): number[] {
    return this.sent.map(([id]) => id)
  }
}

/** A frame with the given bytes as its body. */
export const rawFrame = (id: number, body: Uint8Array): Uint8Array => frame(id, body, body.length + 4)
