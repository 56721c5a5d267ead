/*
 * Draws a partner's stars, the gains of the next one and the chips held, next to a dial of two
 * mirrored pointers and a filled sector. StarPanel decides when to draw and calls drawCard,
 * telling it whether the same partner was shown before. When the window that celebrates a star
 * closes, PartnerXMClose arrives here, and the dial goes back to 0, clicking is allowed again and
 * the partner goes to celebrateStar.
 */
import { AttrEnum } from '../../../app/attributes/AttrEnum'
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { GameEvent, models, UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { type Node, register, Shape, stopTweens, tween } from '../../../engine'
import { ComBuyButton } from '../../../ui'
import type { CardVO } from '../../CardVO'
import { celebrateStar, drawStarRows } from '../../detail/starPage'
import { CommonInfoBtnPanel } from '../../info/CommonInfoBtnPanel'
import { StarPanel, starShares } from './StarPanel'
import { drawStarSkill } from './starSkill'

const RADIUS = 275
/** the sector reaches that much beyond the pointer */
const BEYOND = 5
const HINT = { shown: 2, fading: 0.6 } as const
const HELD = { enough: '#7a5334', missing: '#ca2626' } as const
const HELP = [
  ['xuemai.dec1', '6d3a29'],
  ['xuemai.dec2', '1c881f'],
  ['xuemai.dec3', '6d3a29'],
  ['xuemai.dec4', '1c881f'],
] as const

/** A partner's stars on a dial; the window around the panel decides the effect of its button. */
export class CommonStarPanel extends StarPanel {
  /**
   * Any value above 0 makes StarPanel schedule the celebration window instead of opening it at
   * once.
   */
  protected override readonly celebratesAfter = 1

  override initEvents(): void {
    this.setOnClickButton('btnUp', this.clickUp)
    this.makeButton('imgPoint2', this.openUpAttr)
    this.setOnClickButton('btnPreview', this.clickPriview)
    this.addEvent(GameEvent.PartnerXMClose, this.onAngleReset)
  }

  override initShow(): void {
    super.initShow()
    const pieces = HELP.map(([key, textColor]) => ({ text: this.localized(key), textColor }))
    this.updateRichText('lbDec', pieces)
  }

  clickUp(): void {}
  /** @public */
  clickAddChip(): void {}

  clickPriview(): void {
    zq.module.open(UIID.PartnerTSPriviewWin, this._vdata.vo)
  }

  protected override drawCard(card: CardVO, isSame: boolean): void {
    const next = card.getStarCfg(1)
    // Star rows are left alone when the same partner is drawn again, so a new star does not appear
    // in them here; onAngleReset passes the partner on once the celebration has closed.
    if (!isSame) {
      drawStarRows(this, card)
      this.openUpAttr()
    }
    // At the last star there is no next row, so list and cost keep their old content and the
    // button is hidden below.
    if (next) {
      this.updateXList(
        'attrList',
        starShares(card, card.getOwnAttributes().toDescriptions(AttrEnum.DescType.BasicValue)),
      )
      // The button shows the number of chips held, not a price: with 12 in the bag it reads 12,
      // and growth is marked from the first chip on.
      const chips = models.BagModel.getItemCount(card.chip)
      this.get('btnUp', ComBuyButton)
        ?.setAutoCheck(false)
        .setCostColor(HELD.enough)
        .setCostColor1(HELD.missing)
        .setCost([[card.chip, chips]])
        .showGrowth(chips > 0)
    }
    this.setShown('btnUp', next !== null && !this._vdata.hideBtn)
    drawStarSkill(this, card, true)
    this.updateLabel('lbName', card.name)
    this.get('CommonInfoBtnPanel', CommonInfoBtnPanel)?.setData(this._vdata)
    this.updateImg('imgIcon', CfgUtils.getIconByCode(card.chip))
  }

  // ---------------------------------------------------------------- the hint, which goes by itself

  openUpAttr(): void {
    const box = this.get('boxUpAttr')
    if (box) {
      // A fade still running from an earlier call would go on dimming the box, so it is stopped
      // before the hint returns to full opacity for 2 and then fades over 0.6.
      stopTweens(box)
      box.opacity = 255
      tween(box).delay(HINT.shown).to(HINT.fading, { opacity: 0 }).start()
    }
  }

  // ---------------------------------------------------------------- the dial

  private onAngleReset(): void {
    this.setAngle(0)
    this.isCanClickUp = true
    // The event can come before the panel has been given any data.
    const { vo } = this._vdata ?? {}
    if (vo) {
      celebrateStar(this, vo)
    }
  }

  private setAngle(angle: number): void {
    this.turn(this.get('imgPoint'), angle)
    // The second pointer mirrors the first: at 30 it stands at 330.
    this.turn(this.get('imgPoint2'), 360 - angle)
    const rim: number[] = []
    // One rim point per degree, both ends included: an angle of 0 gives the six points from 0 to 5
    // degrees, which with the centre make a narrow wedge.
    for (let degrees = 0; degrees <= angle + BEYOND; degrees++) {
      const turn = (degrees * Math.PI) / 180
      rim.push(Math.cos(turn) * RADIUS, Math.sin(turn) * RADIUS)
    }
    this.get('Node22', Shape)
      ?.clear()
      .polygon(0, 0, ...rim)
      .fill('#ff0000')
  }

  private turn(pointer: Node | null, angle: number): void {
    if (pointer) {
      pointer.angle = angle
    }
  }
}

register('CommonStarPanel', CommonStarPanel)
