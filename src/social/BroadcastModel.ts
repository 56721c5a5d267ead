import { BaseModel } from '../app/BaseModel'
import { GmsMgr } from '../app/GmsMgr'

export class BroadcastModel extends BaseModel {
  declare static readonly ins: BroadcastModel

  isPlaying = false
  // biome-ignore lint/suspicious/noExplicitAny: the server's record of a broadcast
  private readonly stored = new Map<number, any>()

  // biome-ignore lint/suspicious/noExplicitAny: as above
  onResBackendBroadcast(body: any): void {
    if (body.type === 2) {
      this.stored.delete(body.id)
    } else {
      this.stored.set(body.id, body)
    }
  }

  addBroadcast(message: unknown): void {
    GmsMgr.dispatchEvent('GlobalPlayBroadcast', message)
  }

  /** Repeats the broadcasts whose interval has passed. */
  onSec(): void {}
}
