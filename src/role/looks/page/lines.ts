import type { AttrLine } from '../../../app/attributes/attrLine'
import type { BaseViewComp } from '../../../ui'
import { rich } from '../../../ui'

const GAP = '     '
const GOOD = '#1d7a52'

/** The attributes of a look for the whole team, in one line. */
export function totalWords(view: BaseViewComp, lines: readonly AttrLine[]): string {
  const none = view.localized('role.wsx')
  const words = lines.map(({ name, value, showValue }) =>
    Number(value) === 0 ? none : `${name}<color=${GOOD}>+${showValue}</color>`,
  )
  const isEmpty = words.every((one) => one === none)
  return view.localized('role.quantishuxing1', isEmpty ? none : rich(words.join(GAP)))
}

/** Attributes two to a line, for a box of their own. */
export const inPairs = (lines: readonly AttrLine[]): string =>
  lines
    .map(({ name, showValue }, at) => `${name}+${showValue}${at % 2 === 0 ? GAP : '\n'}`)
    .join('')
    .trimEnd()
