/*
 * Gives the cells for tempered lines their shared behaviour. slotsOf makes one entry for each
 * limit in the config, and each cell looks up its line by place, so a cell beyond the existing
 * lines is drawn as closed. Subclasses supply the rate label, its brackets and the look of a
 * closed place.
 */
import { getAttr } from '../../app/attributes/attrLine'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { zq } from '../../app/zq'
import { XButton, XListItem } from '../../ui'
import type { EquipVO } from '../EquipVO'
import { linesOf, type TemperLine } from '../gear/lines'
import { countOf, rateOf, switchLock, temperConfig } from './tempering'

const ROLLED = 51000911

export interface SlotData {
  readonly piece: EquipVO
  /** counts from 0 */
  readonly place: number
}

/** Lists all places for lines of a piece, also the closed ones. */
export const slotsOf = (piece: EquipVO): SlotData[] =>
  (temperConfig().quench_limit ?? []).map((_, place) => ({ piece, place }))

/** Base of the cells for tempered lines. */
export abstract class TemperSlot extends XListItem<SlotData> {
  protected abstract readonly rateLabel: string
  /** brackets around the rate */
  protected abstract readonly brackets: readonly [string, string]
  /**
   * isNext holds for the first place after the existing lines. missing is the limit of the place
   * less the count of the piece: a limit of 30 and a count of 12 give 18.
   */
  protected abstract drawClosed(isNext: boolean, missing: number): void

  override initEvents(): void {
    this.setOnClickButton('btnLock', this.onLock)
  }

  protected onLock(): void {
    switchLock(this.data.piece, this.data.place)
  }

  override dataChanged(): void {
    const { piece, place } = this.data
    const lines = linesOf(piece)
    const line = lines[place]
    this.setShown('boxAttr', !!line)
    this.setShown('boxLock', !line)
    if (line) {
      this.drawLine(line)
    } else {
      this.drawClosed(place === lines.length, (temperConfig().quench_limit?.[place] ?? 0) - countOf(piece))
    }
  }

  private drawLine(line: TemperLine): void {
    const { name, showValue } = getAttr(line.key, line.value)
    const colour = CfgUtils.getQualityColor(line.quality)
    // With the brackets '(' and '%)' a rate of 80 reads '(80%)'.
    const [open, close] = this.brackets
    this.updateLabel('lbAttrName', { text: name, colour })
    this.updateLabel('lbAttrVal', { text: `+${showValue}`, colour })
    this.updateLabel(this.rateLabel, { text: `${open}${rateOf(line)}${close}`, colour })
    this.updateImg('imgStone', `equip4#icon_${line.quality}`, false)
    this.get('btnLock', XButton)?.setBgImage(`equip4#btn_${line.is_lock ? 'js' : 'sd'}`)
  }

  get line(): TemperLine | undefined {
    // Read from the piece at each call, so it gives the new line after a temper, and undefined for
    // a closed place.
    return linesOf(this.data.piece)[this.data.place]
  }

  /** Plays the effect of a new line, or of one that the player wants. */
  flash(): void {
    const { quality } = this.line ?? {}
    // Quality 5 plays 'effect5'; without a line, or with quality 0, the name is plain 'effect'.
    const actName = `effect${quality || ''}`
    zq.display.addSkeleton(ROLLED, this.get('nodeEff'), { actName, isAutoPlay: true, isAutoRemove: true })
  }
}
