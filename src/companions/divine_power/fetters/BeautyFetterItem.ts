/*
 * Draws one fetter between divine powers and sends the request to activate or raise it. The level
 * from BeautyModel steers the whole display: undefined means not yet activated, while 0 is already
 * an active level. dataChanged picks buttons and labels by it and lets drawGains fill in the
 * numbers; both buttons end in onRaise, which asks the server and changes nothing here.
 */
import { AttributesVO } from '../../../app/attributes/AttributesVO'
import type { AttrLine } from '../../../app/attributes/attrLine'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { XButton, XListItem } from '../../../ui'
import { BeautyModel } from '../../BeautyModel'
import type { BeautyFetterRow } from '../../tables'
import { BeautyFetterPointItem, PointType } from './BeautyFetterPointItem'

export interface FetterEntry {
  readonly cfg: BeautyFetterRow
  /** code of the divine power whose fetters are listed */
  readonly seletId: number
}

const Colour = { bound: '#2f7fae', lacking: '#7d8794' } as const
const percent = (share: number): string => `${(share * 100).toFixed(1)}%`

/**
 * Takes just the last description line of a level. If the level yields no line the result is
 * undefined, which drawGains reads as no further level.
 */
const lineAt = ({ fetter_att }: BeautyFetterRow, level: number): AttrLine | undefined =>
  AttributesVO.create(fetter_att?.[level]).toDescriptions().at(-1)

/** Shows a pair of divine powers: the state of its fetter, and the attributes of the fetter. */
export class BeautyFetterItem extends XListItem<FetterEntry> {
  override initEvents(): void {
    this.setOnClickButton('btnActive', this.onRaise)
    this.setOnClickButton('btnBreak', this.onRaise)
  }

  override dataChanged(): void {
    const { cfg, seletId } = this.data
    const model = BeautyModel.ins
    const level = model.getFetterLvById(cfg.id)
    const isThere = cfg.fetter_id.every((code) => model.getVoByCode(code))
    // The chosen divine power goes to item2 and its partner to item1, whatever their order in the
    // row.
    const other = cfg.fetter_id.find((code) => code !== seletId) ?? seletId
    this.get('item1', BeautyFetterPointItem, { data: { id: other, type: PointType.small } })
    this.get('item2', BeautyFetterPointItem, { data: { id: seletId, type: PointType.small } })
    this.setShown('btnActive', level === undefined)
    // Turned grey while a partner is lacking, but still shown; onRaise checks the condition again
    // on a click.
    this.get('btnActive', XButton)?.setGrayScale(!isThere)
    this.setShown('lbNoAc', level === undefined && !isThere)
    this.setShown('lbAc', level === undefined && isThere)
    this.setShown('lbStar', level !== undefined)
    this.updateLabel('lbStar', this.localized('beauty.star1', level ?? 0))
    this.setShown('btnBreak', level !== undefined && model.canRaiseFetter(cfg))
    this.drawGains(level, isThere)
  }

  private drawGains(level: number | undefined, isThere: boolean): void {
    const { cfg } = this.data
    // Before activation the gain of level 0 is shown as a preview, and there is no next level to
    // compare with.
    const now = lineAt(cfg, level ?? 0)
    const next = level === undefined ? undefined : lineAt(cfg, level + 1)
    const share = Number(now?.value ?? 0)
    const more = Number(next?.value ?? 0)
    this.updateLabel('lbAddNow', {
      text: `${now?.name ?? ''}+${percent(share)}`,
      colour: isThere ? Colour.bound : Colour.lacking,
    })
    this.setShown('nextNode', next !== undefined)
    this.updateLabel('lbAddNext', percent(more))
    // The difference between the two levels: from 0.05 to 0.08 the labels read 8.0% and (+3.0%).
    this.updateLabel('lbAdd', `(+${percent(more - share)})`)
  }

  private onRaise(): void {
    const { cfg } = this.data
    const level = BeautyModel.ins.getFetterLvById(cfg.id)
    if (BeautyModel.ins.canRaiseFetter(cfg)) {
      // The request names the level to reach: 0 activates the fetter, and an active one at level 2
      // asks for 3. The level is read at the click, not kept from the last drawing.
      zq.proxy.beauty.Req_Couple_Activation_Fetter(cfg.id, level === undefined ? 0 : level + 1)
    }
  }
}

register('BeautyFetterItem', BeautyFetterItem)
