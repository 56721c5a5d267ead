import { Handler } from '../../../app/Handler'
import type { ComHolder } from './ComHolder'
import { HolderEnum } from './enums'
import { Manager } from './kit/Manager'

// biome-ignore lint/suspicious/noExplicitAny: the queue keeps what its caller gives
type Callback = (...args: any[]) => unknown

/** Calls that run at the end of a frame, in the order of their requests. */
class FrameQueue extends Manager {
  private queue: Handler[] = []

  internal_push_handlers(target: unknown, method: Callback, args: readonly unknown[]): void {
    this.queue.push(Handler.create(target, method, args))
  }

  /** calls that are added meanwhile wait for the next frame */
  internal_lateUpdate(): void {
    const now = this.queue
    this.queue = []
    for (const handler of now) {
      handler.run()
    }
  }
}

/** Also lets only some cells a frame begin with the later stages of their drawing. */
export class FramesManger extends FrameQueue {
  /** 0: cells draw their first stage only */
  frameByFrameRenderNum = 0
  /** a cell that leaves has no place any more, or that of another entry already */
  private readonly waiting = new Set<ComHolder>()

  internal_push_holder(holder: ComHolder): void {
    if (this.frameByFrameRenderNum > 0) {
      this.waiting.add(holder)
    }
  }

  internal_remove_holder(holder: ComHolder): void {
    this.waiting.delete(holder)
  }

  getHolders(): ComHolder[] {
    return [...this.waiting].sort((a, b) => a.index - b.index)
  }

  override internal_lateUpdate(): void {
    super.internal_lateUpdate()
    for (const holder of this.waiting.size > 0 ? this.getHolders().slice(0, this.frameByFrameRenderNum) : []) {
      this.internal_remove_holder(holder)
      holder.emit(HolderEnum.EventType.DATA_CHANGED, true)
    }
  }
}
