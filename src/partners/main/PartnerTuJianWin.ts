/*
 * Walks through the rows of the atlas and shows each partner as a card built for the occasion by
 * grownCard. The arrows move the position and return to the listed form, while the two foot
 * buttons keep the position and change only the growth. Each of these paths ends in show, which
 * redraws everything.
 */
import { BaseWinComp, XButton } from '../../ui'
import { CardModel } from '../CardModel'
import { DetailPage, PartnerSXWin } from '../detail/PartnerSXWin'
import type { PartnerViewData } from '../info/HideShowTypeEnum'
import type { AtlasRow } from '../tables'
import { Growth, grownCard } from './grown'
import { Speaker } from './Speaker'

/** Partners of the handbook, one at a time, as they begin and as far as they can grow. */
export class PartnerTuJianWin extends BaseWinComp<PartnerViewData> {
  private readonly speaker = new Speaker()
  private rows: readonly Pick<AtlasRow, 'id' | 'type'>[] = []
  private at = 0

  override initEvents(): void {
    this.setOnClickButton('btnLeft', () => this.step(-1))
    this.setOnClickButton('btnRight', () => this.step(1))
    this.setOnClickButton('nodeTab1', () => this.show(Growth.initial))
    this.setOnClickButton('nodeTab2', () => this.show(Growth.full))
  }

  override initView(): void {
    const { code } = this._vdata.vo
    const listed = CardModel.ins.getAtlasLst()
    const place = listed.findIndex(({ id }) => id === code)
    // A partner outside the atlas becomes the only row, so neither arrow appears.
    this.rows = place < 0 ? [{ id: code, type: 0 }] : listed
    this.at = Math.max(place, 0)
    this.scheduleOnce(() => this.show(Growth.listed))
  }

  private step(by: number): void {
    // Stays within the rows: with five of them, a step on from 4 remains at 4.
    this.at = Math.max(0, Math.min(this.at + by, this.rows.length - 1))
    this.show(Growth.listed)
  }

  private show(growth: Growth): void {
    const row = this.rows[this.at]
    if (!row) {
      return
    }
    const vo = grownCard(row, growth)
    // A copy, so the object given by the opener keeps its own partner.
    this._vdata = { ...this._vdata, vo }
    this.updateLabel('labTitle', vo.name)
    this.updateImg('imgPage', `partner2#card1_sx_${vo.cfg?.quality}`, false)
    this.get('panelInfo', PartnerSXWin)?.setData(this._vdata, DetailPage.Level)
    // The listed form also marks the second button, so that one is lit when the window opens.
    const chosen = growth === Growth.initial ? 'nodeTab1' : 'nodeTab2'
    for (const button of ['nodeTab1', 'nodeTab2']) {
      this.get(button, XButton)?.setBgImage(button === chosen ? 'skin#tabOn' : 'skin#tabOff')
    }
    this.setShown('btnLeft', this.at > 0)
    this.setShown('btnRight', this.at < this.rows.length - 1)
    this.speaker.speak(vo)
  }
}
