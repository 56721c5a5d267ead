// Chances of a hatchery level, as rows of its windows.
import { big } from '../../app/utils/big'
import { zq } from '../../app/zq'
import type { HatchLevelRow } from '../tables'

/** "12.34%" of 1234 hundredths */
export const showRate = (hundredths = 0): string => `${Number(big(hundredths).div(100).toFixed(2))}%`

export interface RateRow {
  /** 4 to 6 */
  readonly colorIdx: number
  readonly color: string
  readonly lab0: string
  readonly lab1: string
  readonly lab2: string
  /** the same rates after the first charge */
  readonly lab1s: string
  readonly lab2s: string
  readonly isBuyFirst: boolean
  /** no further level to compare with */
  readonly isLast: boolean
  readonly isAnim?: boolean
  readonly isSuc?: boolean
  readonly arrow?: number
  readonly showSC?: boolean
  readonly curValue?: number
}

const ON_PAPER: { readonly [colour: number]: string | undefined } = { 4: '#5B1475', 5: '#94340E', 6: '#750F05' }
const ON_DARK: { readonly [colour: number]: string | undefined } = { 4: '#e6c7ff', 5: '#fed4a4', 6: '#feac97' }
const PLAIN = ['#5D4B16', '#165317', '#423C81']

/** Gives a row for each kind of award. The lower level sets the number of rows. */
export function rateRows(
  from: HatchLevelRow | null,
  to: HatchLevelRow | null,
  isBuyFirst: boolean,
  more: (at: number, value: number) => Partial<RateRow>,
  isDark = false,
): RateRow[] {
  const { level_num = [], level_num_color = [] } = zq.cfg.get('Hatch').get('Config')
  return Array.from({ length: from?.show_num ?? 0 }, (_, at) => {
    const place = at + 1
    const colorIdx = level_num_color[at] ?? 1
    const colours = isDark ? ON_DARK : ON_PAPER
    return {
      colorIdx,
      color: colours[colorIdx] ?? PLAIN[colorIdx - 1] ?? '#5D4B16',
      lab0: `${level_num[at] ?? ''}：`,
      lab1: showRate(from?.[`item_${place}`]),
      lab2: showRate(to?.[`item_${place}`]),
      lab1s: showRate(from?.[`items_${place}`]),
      lab2s: showRate(to?.[`items_${place}`]),
      isBuyFirst,
      isLast: from === to,
      ...more(at, from?.[`item_${place}`] ?? 0),
    }
  })
}
