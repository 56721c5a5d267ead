export interface Frame {
  readonly id: number
  readonly body: Uint8Array
}

/** u16 length of the whole frame, u16 message id */
const HEADER = 4

/** Puts frames together from the blocks in which they arrive. */
export class FrameBuffer {
  private bytes: Uint8Array = new Uint8Array()
  /** where the next unread byte lies */
  private at = 0
  /** length of the frame that is being put together; 0 while it hasn't been read */
  private length = 0

  clear(): void {
    this.bytes = new Uint8Array()
    this.at = 0
    this.length = 0
  }

  add(block: Uint8Array): void {
    const left = this.bytes.length - this.at
    if (left === 0) {
      this.bytes = block
    } else {
      const joined = new Uint8Array(left + block.length)
      joined.set(this.bytes.subarray(this.at))
      joined.set(block, left)
      this.bytes = joined
    }
    this.at = 0
  }

  /** The next complete frame, or null; throws when the stream can't be read any further. */
  next(): Frame | null {
    if (this.unread < HEADER) {
      return null
    }
    if (this.length === 0) {
      this.length = this.u16()
      if (this.length < HEADER) {
        throw new Error(`a frame of ${this.length} bytes can't be`)
      }
    }
    if (this.unread < this.length - 2) {
      return null
    }
    const id = this.u16()
    const end = this.at + this.length - HEADER
    const body = this.bytes.subarray(this.at, end)
    this.at = end
    this.length = 0
    return { id, body }
  }

  private get unread(): number {
    return this.bytes.length - this.at
  }

  private u16(): number {
    const { bytes, at } = this
    this.at = at + 2
    return (bytes[at] as number) | ((bytes[at + 1] as number) << 8)
  }
}
