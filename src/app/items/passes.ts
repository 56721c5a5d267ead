import { shared } from '../registry'
import { DAY } from '../spans'
import { DateUtils } from '../utils/DateUtils'
import { zq } from '../zq'
import { openAlertWin } from './alerts'
import { localized } from './texts'

/** The end of a pass that is for sale: levels that the player doesn't reach by then bring nothing. */
export interface PassTerm {
  /** Gives the seconds until the pass ends. */
  readonly left: () => number
  /** the number of the level that the player has reached, and of the last one */
  readonly reached: number
  readonly last: number
}

interface Level {
  readonly id: number
  readonly exp: number
}

export const termOf = (levels: readonly Level[], score: number, left: () => number): PassTerm => ({
  left,
  reached: levels.filter(({ exp }) => exp <= score).at(-1)?.id ?? 0,
  last: levels.at(-1)?.id ?? 0,
})

/** Tells the player if the pass has ended. More than the offered time belongs to the next pass, which has begun since. */
function isOver(term?: PassTerm, offered = Number.POSITIVE_INFINITY): boolean {
  const left = term?.left() ?? offered
  const hasEnded = left <= 0 || left > offered
  if (hasEnded) {
    zq.module.toast('privilege.over', true)
  }
  return hasEnded
}

/**
 * Buys a pass. On the last day the player is asked once more, unless he has reached all levels. Returns false if the pass has
 * ended. A pass without a term never ends.
 */
export function buyPass(charge: number, term?: PassTerm, bought?: number): boolean {
  const pay = () => shared.SdkUtils?.pay(charge, ...(bought === undefined ? [] : [1, bought]))
  if (isOver(term)) {
    return false
  }
  const seconds = term?.left() ?? Number.POSITIVE_INFINITY
  if (term && seconds <= DAY && term.reached < term.last) {
    const time = DateUtils.getFormatBySecond3(seconds)
    const content = localized('common.passEnds', [time, term.reached, term.last])
    // it may end while the player thinks about the question
    openAlertWin({ content, sureObj: { func: () => isOver(term, DAY) || pay() } })
  } else {
    pay()
  }
  return true
}
