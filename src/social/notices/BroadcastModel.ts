import type { Message } from '../../../proto'
import { BaseModel } from '../../app/BaseModel'
import { GmsMgr } from '../../app/GmsMgr'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { game } from '../../engine'

/** A tip of the server, or an announcement of the operators. */
export type MarqueeMessage =
  | { readonly tip_id: number; readonly params: readonly string[] }
  | { readonly content: string; readonly tip_id?: undefined; readonly params?: undefined }

interface Announcement {
  readonly id: number
  readonly content: string
  readonly end_time: number
  readonly interval_time: number
  readonly gcid: number
  /** server time in seconds at which it was shown last */
  last_time: number
}

const WITHDRAWN = 2
const SILENCE_MS = 1_800_000
/** kinds of tips from here on can't be silenced */
const IMPORTANT = 3

export const tipTypeOf = ({ tip_id }: MarqueeMessage): number | undefined =>
  tip_id === undefined ? undefined : zq.cfg.get('Tips').get('Tips').get(tip_id)?.type

/** The queue of texts that run across the screen, one after the other. */
export class BroadcastModel extends BaseModel {
  declare static readonly ins: BroadcastModel
  isPlaying = false
  private readonly waiting: MarqueeMessage[] = []
  private readonly announcements = new Map<number, Announcement>()
  /** kind of tip -> time at which the player closed one, by the game's clock */
  private readonly silencedAt = new Map<number, number>()

  addBroadcast(message: MarqueeMessage): void {
    if (message.tip_id !== undefined) {
      const type = tipTypeOf(message) ?? 1
      const since = this.silencedAt.get(type)
      if (since !== undefined && type < IMPORTANT && game.clock.now() - since < SILENCE_MS) {
        return
      }
      this.silencedAt.delete(type)
    }
    this.waiting.push(message)
    this.checkThenPlay()
  }

  checkThenPlay(): void {
    const next = this.isPlaying ? undefined : this.waiting.shift()
    if (next) {
      GmsMgr.dispatchEvent('GlobalPlayBroadcast', next)
    }
  }

  /** Silences tips of this kind for a while. */
  setShowFlag(message: MarqueeMessage): void {
    const type = tipTypeOf(message)
    if (type !== undefined) {
      this.silencedAt.set(type, game.clock.now())
    }
  }

  // ---------------------------------------------------------------- announcements

  onResBackendBroadcast({ type, ...announcement }: Message<'Announcement'>): void {
    const { id, gcid } = announcement
    if (type === WITHDRAWN) {
      this.announcements.delete(id)
    } else if (gcid === 0 || gcid === Number(models.AccountModel.gcid)) {
      this.announcements.set(id, { ...announcement, last_time: 0 })
    }
  }

  /** Adds each announcement that is due, unless its last turn is still waiting. */
  onSec(): void {
    const now = zq.timer.getServerTime()
    for (const one of this.announcements.values()) {
      // while the clock was wrong the last turn may have been noted with a time in the future
      const isDue = Math.abs(now - one.last_time) >= one.interval_time
      const isWaiting = this.waiting.some((other) => other.tip_id === undefined && other.content === one.content)
      if (one.end_time >= now && isDue && !isWaiting) {
        one.last_time = now
        this.addBroadcast({ content: one.content })
      }
    }
  }
}
