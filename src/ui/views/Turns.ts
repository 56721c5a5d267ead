import type { RequestState } from '../../app/requests'
import { Tap } from '../../app/Tap'
import type { BaseViewComp } from './BaseViewComp'

/**
 * Queues taps that are faster than the answers: each thing is requested after the last answer, and two taps on one thing count
 * once.
 */
export class Turns<Thing> {
  private asked: Tap | null = null
  private now: Thing | undefined
  private readonly waiting = new Map<Thing, () => void>()

  constructor(private readonly view: BaseViewComp) {}

  take(thing: Thing, act: () => void): void {
    if (this.asked?.isOwed) {
      if (thing !== this.now) {
        this.waiting.set(thing, act)
      }
      return
    }
    this.now = thing
    this.asked = new Tap()
    this.asked.run(() => this.view.whenAnswered(act, this.next))
    // a tap that had nothing to ask for has no answer that leads on
    if (!this.asked.isOwed) {
      this.next('done')
    }
  }

  private readonly next = (state: RequestState): void => {
    const [first] = this.waiting
    if (state === 'lost') {
      this.waiting.clear()
    } else if (first) {
      this.waiting.delete(first[0])
      this.take(...first)
    }
  }
}
