import { zq } from '../../app/zq'

const BURST_SECONDS = 0.1

/** Several changes in a row lead to one look at each badge that they may light. */
export class BadgeChecks {
  private readonly waiting = new Set<number>()
  private timer = ''

  constructor(private readonly check: (badge: number) => void) {}

  add(...badges: readonly number[]): void {
    for (const badge of badges) {
      this.waiting.add(badge)
    }
    zq.timer.unschedule(this.timer)
    this.timer = zq.timer.scheduleOnce(() => this.checkAll(), BURST_SECONDS)
  }

  private checkAll(): void {
    const badges = [...this.waiting].sort((one, other) => one - other)
    this.waiting.clear()
    for (const badge of badges) {
      this.check(badge)
    }
  }
}
