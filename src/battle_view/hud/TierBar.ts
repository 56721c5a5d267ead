/*
 * Shows growing damage as a bar that fills anew for each award tier. `show` turns the damage into
 * segments and queues them, and `startNext` hands one at a time to the StepBar. `step` is called
 * once a frame and starts the next segment when a run has arrived. While the bar moves, the label
 * is computed from the drawn width, so the two agree.
 */
import { StepBar } from './StepBar'
import { stepsFor } from './TopHead'

export const TIER_FULL = 577

interface Segment {
  /** damage shown in the end */
  hurt: number
  maxHurt: number
  num: number
}

/** The damage done to a boss, from award to award: each fills the bar once. */
export class TierBar {
  /** the highest award that was queued */
  private preMaxHurt = 0
  private readonly queue: Segment[] = []
  private maxHurt = 0
  private hurt = 0
  private readonly bar: StepBar

  constructor(
    draw: (width: number) => void,
    private readonly label: (shown: number, goal: number) => void,
  ) {
    this.bar = new StepBar((width) => {
      draw(width)
      if (this.maxHurt > 0) {
        // Half a bar (288.5 of 577) in a tier of 100 reads 50. The cap keeps rounding up from
        // passing the goal.
        label(Math.min(this.maxHurt, Math.ceil((this.maxHurt * width) / TIER_FULL)), this.maxHurt)
      }
    })
  }

  reset(): void {
    this.preMaxHurt = 0
    this.queue.length = 0
    // Cleared before the snap because the draw callback reads it: with 0 the bar is drawn and no
    // label is written.
    this.maxHurt = 0
    this.hurt = 0
    this.bar.snap(0)
  }

  /** `thresholds` in ascending order */
  show(damage: number, thresholds: readonly number[], timeScale: number): void {
    // On the first call the first award counts as known: damage 250 of [100, 200, 400] queues
    // 200/200 and 250/400, but no run for 100.
    const before = this.preMaxHurt || (thresholds[0] ?? 0)
    const shown = this.maxHurt
    let isSameTier = false
    let isOpen = false
    for (const threshold of thresholds) {
      isOpen = threshold > damage
      if (isOpen) {
        this.queue.push({ hurt: damage, maxHurt: threshold, num: stepsFor(timeScale) })
        isSameTier = shown === threshold
      } else if (threshold > before) {
        this.queue.push({ hurt: threshold, maxHurt: threshold, num: stepsFor(timeScale, 10) })
      }
      this.preMaxHurt = threshold
      if (isOpen) {
        break
      }
    }
    const last = thresholds[thresholds.length - 1]
    if (last !== undefined && !isOpen && this.queue.length === 0 && (this.hurt < this.maxHurt || shown === 0)) {
      // all awards are won: the last tier stays full
      this.queue.push({ hurt: last, maxHurt: last, num: stepsFor(timeScale, 10) })
    }
    if (shown === 0 && this.queue.length === 0) {
      this.bar.snap(0)
      this.label(0, thresholds[0] ?? 0)
    }
    if (shown === 0 || isSameTier || this.bar.num === 0) {
      this.startNext()
    }
  }

  private startNext(): void {
    // The head stays queued while the shown tier fills up: at 50/100 with 200/200 next, the bar
    // first runs to 100/100, and the following call takes 200/200 from 0.
    const next = this.queue[0]
    if (!next) {
      return
    }
    let segment = next
    let from = this.bar.width
    if (next.hurt > this.maxHurt && this.hurt !== this.maxHurt) {
      // first the tier that is shown gets full
      segment = { hurt: this.maxHurt, maxHurt: this.maxHurt, num: next.num }
    } else {
      from = next.hurt > this.maxHurt ? 0 : from
      this.queue.shift()
    }
    this.maxHurt = segment.maxHurt
    this.hurt = segment.hurt
    this.bar.run((TIER_FULL * segment.hurt) / segment.maxHurt, segment.num, from)
  }

  step(dt: number): void {
    // `true` keeps a slow frame from cutting a run short, so every segment takes its full number
    // of steps.
    if (this.bar.step(dt, true)) {
      this.startNext()
    }
  }
}
