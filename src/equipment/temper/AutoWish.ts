import { GameUtils } from '../../app/items/GameUtils'
import { Tip } from '../../app/tips'
import type { EquipVO } from '../EquipVO'
import { linesOf, type TemperLine } from '../gear/lines'
import { isAllLocked, temperCost } from './tempering'

/** The reason why the run can't go on, as text ids: for a running one, and for one that hasn't begun. */
export interface Stop {
  readonly running: number
  readonly idle: number
  /** the piece has a line that the player wants */
  readonly isHit?: boolean
}

const Stops = {
  allLocked: { running: Tip.temperingEnded, idle: Tip.allLocked },
  hit: { running: Tip.temperingEnded, idle: Tip.hasWantedLine, isHit: true },
  nothingWanted: { running: Tip.temperingEnded, idle: Tip.chooseAttributes },
} as const

/** The lines that the player wants. */
export class AutoWish {
  /** attribute -> whether the player wants it */
  readonly attributes = new Map<number, boolean>()
  /** lowest quality, from 0 */
  quality = 0

  get wanted(): number[] {
    return [...this.attributes].flatMap(([id, isWanted]) => (isWanted ? id : [])).sort((a, b) => a - b)
  }

  isHit({ key, quality }: TemperLine): boolean {
    return this.attributes.get(key) === true && quality >= this.quality
  }

  /** Removes the attributes of locked lines, which can't be rolled again. */
  forgetLocked(piece: EquipVO): void {
    for (const { key, is_lock } of linesOf(piece)) {
      if (is_lock) {
        this.attributes.set(key, false)
      }
    }
  }

  /** Tells why the next temper isn't possible, or null if it is. If materials are missing, the ways to them open. */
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
