import type { AttrLine } from '../../app/attributes/attrLine'
import { register } from '../../engine'
import { XListItem } from '../../ui'
import type { BeastSoulVO } from '../BeastSoulVO'

const MARKS = [1, 2, 3, 4] as const
/** each mark stands for so many percent of the highest value */
const STEP = 20

export interface SonRow {
  readonly line: AttrLine
  /** value in percent of the highest possible one */
  readonly rate: number
  /** the row has a dark background */
  readonly isDark: boolean
}

export const sonRows = (soul: BeastSoulVO, isDark: boolean): SonRow[] =>
  soul
    .getSonAttributes()
    .toDescriptions()
    .map((line) => ({ line, rate: soul.getAttrRate({ key: line.key, value: line.value }), isDark }))

/** Shows a random attribute, with marks for the height of its value. */
export class BeastSoulSonItem extends XListItem<SonRow> {
  override dataChanged(): void {
    const { line, rate, isDark } = this.data
    this.updateLabel('labSon', { text: `${line.name}：${line.showValue}`, colour: isDark ? '#f4e6c2' : '#4a3023' })
    for (const mark of MARKS) {
      this.updateImg(`imgMark${mark}`, `equip6#img_jindu${rate > STEP * mark ? 1 : 2}`)
    }
  }
}

register('BeastSoulSonItem', BeastSoulSonItem)
