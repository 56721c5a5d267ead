import type { Message } from '../../../proto'
import type { Catch } from './FishPackage'

export type AwayReport = Message<'Res_Fishing_Away'>
export type GainData = AwayReport | readonly Catch[]

/** The queue of new catches. Only one window is open at a time. */
export class GainQueue {
  isOpen = false
  /** the player has switched off windows for new catches */
  isMuted = false
  /** another view covers the fishing ground: a battle, another event */
  isCovered = false
  private shown: GainData | undefined
  private readonly away: AwayReport[] = []
  private readonly live: Catch[][] = []

  constructor(private readonly show: (data: GainData) => void) {}

  addReport(report: AwayReport): void {
    this.away.push(report)
    this.next()
  }

  /** Adds a catch. Of each kind only the last catch is shown. */
  addCatch(caught: Catch): void {
    const [waiting, ...others] = this.live
    this.live.splice(0, 1 + others.length, [...(waiting ?? []).filter(({ id }) => id !== caught.id), caught], ...others)
    this.next()
  }

  next(): void {
    const data = this.isOpen
      ? undefined
      : (this.away.pop() ?? (this.isMuted || this.isCovered ? undefined : this.live.pop()))
    if (data) {
      this.isOpen = true
      this.shown = data
      this.show(data)
    }
  }

  /** Called when the window with these data has closed, or could not open. */
  over(data: GainData): void {
    if (data === this.shown) {
      this.isOpen = false
    }
  }
}
