import { CfgUtils } from '../app/cfg/CfgUtils'
import { QualityType, SystemType } from '../app/items/GameEnum'
import { MathUtls } from '../app/utils/MathUtls'
import { EditBox, register } from '../engine'
import { XListItem } from '../ui'

/** An item that a developer can get. */
export interface GmRow {
  readonly code: number
  count: number
  star?: number
}

const STEP = 10
const NO_QUALITY = '#FFFFFF'
/** kinds of items with stars */
const STARRED: readonly number[] = [SystemType.DevelopmentPartner, SystemType.Treasured, SystemType.Relic]

/** An item with its code and name, and the wanted number. */
export class GmListItem extends XListItem<GmRow> {
  /** The row whose text box is open. The list may have given the cell another row before the box closes. */
  private edited: GmRow | null = null

  override initEvents(): void {
    this.setOnClickButton('btnAdd', () => this.setCount(this.data, this.data.count + STEP))
    this.onEdit('edbCount', (row, text) => this.setCount(row, wholeNumber(text)))
    this.onEdit('edbStar', (row, text) => {
      row.star = MathUtls.toInt(text)
    })
  }

  private onEdit(name: string, take: (row: GmRow, text: string) => void): void {
    const box = this.get(name, EditBox)
    box?.node.on('editing-began', () => {
      this.edited = this.data
    })
    box?.node.on('editing-ended', () => {
      take(this.edited ?? this.data, box.text)
      this.edited = null
    })
  }

  private setCount(row: GmRow, count: number): void {
    row.count = count
    this.get('edbCount', EditBox, { text: String(this.data.count) })
  }

  override dataChanged(): void {
    for (const name of ['edbCount', 'edbStar']) {
      this.get(name, EditBox)?.close()
    }
    const { data: row } = this
    const { code, count } = row
    const kind = CfgUtils.getCodeType(code)
    const cfg = CfgUtils.getCfgByCode(code)
    const label = this.updateLabel('labInfo', [`[${code}]`, cfg?.name ?? []].flat().join('\n'))
    if (label) {
      label.colour = cfg?.quality ? CfgUtils.getQualityColor(cfg.quality, QualityType.TipsName) : NO_QUALITY
    }
    this.get('edbCount', EditBox, { text: String(count) })
    this.setShown('edbStar', STARRED.includes(kind))
    this.get('edbStar', EditBox, { text: '' })
    if (kind === SystemType.Treasured) {
      row.star = 0
    }
  }
}

/** Returns 0 if the text isn't a whole number. */
function wholeNumber(text: string): number {
  const number = Math.trunc(Number(text))
  return Number.isSafeInteger(number) ? number : 0
}

register('GmListItem', GmListItem)
