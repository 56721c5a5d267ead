// Lines with the player's progress in a dungeon.
import { localized } from '../../app/items/texts'
import { DateUtils } from '../../app/utils/DateUtils'
import type { RichSegment } from '../../ui'

export const TEXT = '#ffe8ab'
const LEFT = '#8aff92'
const NONE = '#C24649'
const CLOSED = '#C4C2C2'

export type Line = readonly RichSegment[]

const segment = (text: string | number, textColor = TEXT): RichSegment => ({ text: String(text), textColor })
export const line = (key: string, ...values: readonly (string | number)[]): Line => [segment(localized(key, values))]
export const plain = (text: string): Line => [segment(text)]
export const closedLine = (key: string): Line => [segment(localized(key), CLOSED)]
export const floorLine = (floor: number): Line => line('copy.jinduxceng', floor)

/** Until something ends. */
export const untilLine = (key: string, seconds: number): Line => line(key, DateUtils.getFormatBySecond3_2(seconds))

/** The remaining and the whole number of something. `space` separates the numbers. */
export const leftLine = (words: string, left: number, of: number, space = ''): Line => [
  segment(`${words}：`),
  segment(`${left}${space}`, left > 0 ? LEFT : NONE),
  segment(`/${space}${of}`),
]

/** A dungeon whose stages can be swept a few times a day. */
export interface Swept {
  checkOpenAndPassOne(type: number): boolean
  getSweep(type: number): number
}

/** The line about sweeps; empty while no stage can be swept. */
export const sweepLine = ({ sweepCount, mopCount }: { sweepCount: number; mopCount: number }, space = ''): Line =>
  mopCount === 0 ? [] : leftLine(localized('copy.sd'), sweepCount, mopCount, space)

/** Sweeps left today over the types from 1 on; empty while no stage can be swept. */
export function getSweepText(model: Swept, types: number, daily: number, space = ''): Line {
  const used = Array.from({ length: types }, (_, at) => at + 1)
    .filter((type) => model.checkOpenAndPassOne(type))
    .map((type) => model.getSweep(type))
  const left = used.reduce((sum, one) => sum + daily - one, 0)
  return sweepLine({ sweepCount: left, mopCount: used.length * daily }, space)
}
