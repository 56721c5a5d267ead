import { log } from '../../framework/log'
import { totalTime } from '../bt/constants'

const PATIENCE = 40000
const LOG_GAP = 2000

/** A guide keeps the fight waiting: tells the log when that takes long. */
export class GuidePatience {
  private since: number | null = null
  private warned = 0

  constructor(private readonly complaint: string) {}

  begin(): void {
    this.since = totalTime()
    this.warned = 0
  }

  over(): void {
    this.since = null
  }

  check(): void {
    const now = totalTime()
    if (this.since !== null && now - this.since > PATIENCE && now - this.warned > LOG_GAP) {
      this.warned = now
      log.custom.warn(this.complaint)
    }
  }
}
