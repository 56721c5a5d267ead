// Notices of the contest in its chat channel.
import { GameUtils } from '../../app/items/GameUtils'
import { localized, replaceText } from '../../app/items/texts'
import { zq } from '../../app/zq'
import { TopDuelUpgrade } from './TopDuelVal'
import { titles } from './titles'

export interface ContestLine {
  /** id of the notice's text */
  readonly content: string | number
  readonly params: readonly (string | number)[]
}
/**
 * Turns a notice's raw parameters into the values for its text.
 */
type Fill = (params: ContestLine['params']) => readonly unknown[]

/**
 * The first parameter is a role id, from which the server's number is derived, and the second the
 * name.
 */
const person: Fill = ([role = 0, name]) => [localized('peakDuel.qufu2', [GameUtils.roleID2SID(role), name])]
const asTold: Fill = ([first]) => [first]
/**
 * Type 3 is looked up as size 8; an unknown type gives 0.
 */
const round: Fill = ([type = 0]) => [titles.round(TopDuelUpgrade[Number(type)] ?? 0)]

/**
 * Both bounds belong to the range.
 */
const FILLS: readonly (readonly [from: number, until: number, fill: Fill])[] = [
  [901150, 901151, person],
  [901152, 901154, asTold],
  [901155, 901160, round],
]

export function transChatInfo({ content, params }: ContestLine): string | undefined {
  const id = Number(content)
  // An id outside the ranges, or content that isn't a number, finds no fill, and the result is
  // undefined.
  const fill = FILLS.find(([from, until]) => from <= id && id <= until)?.[2]
  const row = fill && zq.cfg.get('Tips').get('Tips').get(id)
  return row ? replaceText(row.dec, fill(params)) : undefined
}
