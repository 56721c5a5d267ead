import { GameUtils } from '../../app/items/GameUtils'
import { Tip } from '../../app/tips'
import type { EquipVO } from '../EquipVO'
import { linesOf, type TemperLine } from '../gear/lines'
import { isAllLocked, temperCost } from './rules'

/** Why no further step goes out: what is said while the run is on, and before it has begun. */
export interface Stop {
  readonly running: number
  readonly idle: number
  /** what was looked for is there already */
  readonly isHit?: boolean
}

const ENDED = 900443
const Stops = {
  allLocked: { running: ENDED, idle: Tip.allLocked },
  hit: { running: ENDED, idle: 900440, isHit: true },
  nothingWanted: { running: ENDED, idle: 900441 },
} as const

/** What the player is looking for. */
export class AutoWish {
  /** attribute -> whether it is wanted */
  readonly attributes = new Map<number, boolean>()
  /** the least quality, from 0 */
  quality = 0

  get wanted(): number[] {
    return [...this.attributes].flatMap(([id, isWanted]) => (isWanted ? id : [])).sort((a, b) => a - b)
  }

  isHit({ key, quality }: TemperLine): boolean {
    return this.attributes.get(key) === true && quality >= this.quality
  }

  /** What lies on a locked line can't be rolled again. */
  forgetLocked(piece: EquipVO): void {
    for (const { key, is_lock } of linesOf(piece)) {
      if (is_lock) {
        this.attributes.set(key, false)
      }
    }
  }

  /** Whether another step makes sense: null when it does; without the materials the ways to them have opened. */
  check(piece: EquipVO): Stop | 'unpaid' | null {
    const lines = linesOf(piece)
    if (!GameUtils.isEnoughItem(temperCost(piece), true, undefined, true)) {
      return 'unpaid'
    }
    if (isAllLocked(piece)) {
      return Stops.allLocked
    }
    if (lines.some((line) => this.isHit(line) || (line.is_lock && this.attributes.get(line.key)))) {
      return Stops.hit
    }
    return this.wanted.length === 0 ? Stops.nothingWanted : null
  }
}
