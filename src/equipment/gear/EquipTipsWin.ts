/*
 * Shows one piece in full: its head, main attribute, tempered lines, suit and description, and
 * buttons to grow, temper or reset it. The whole tip is drawn by drawPiece, which initView hands
 * to keepDrawn. Buttons depend on canAct, so the same window also serves as a plain tip for a
 * piece that nobody wears. Growing goes through the plan and pressPiece, while tempering and
 * resetting use the wearer and the part of the piece and close the tip.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { QualityType } from '../../app/items/GameEnum'
import { UIID } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { BaseItem, BaseWinComp, BgTypes, ComBuyButton, type RichSegment, TipsColor } from '../../ui'
import type { EquipVO } from '../EquipVO'
import type { SlotOptions } from '../slots/slotKinds'
import './EquipTipAttrItem'
import { ASLEEP, bonusOf, isAwake, mainAttribute, shownLines } from './lines'
import { actionOf, ownerOf, partOf, planOf, pressPiece } from './plan'
import { resetPieces } from './resetEquips'
import { attributesOf, suitOf } from './suits'

/**
 * These colours have no leading #, unlike those given to labels, because they go into segments of
 * rich text.
 */
const ACTIVE = '8aff92'
const ATTRIBUTE = 'D4B289'
const LEVEL = 'bea07c'
/** colours on a dark background */
const Cost = { enough: 'FFF8E4', missing: 'FFAB97' } as const
/** height that is never reached, so the list doesn't scroll */
const ENDLESS = 1000

/** Explains a piece of equipment and its suit, with buttons for its growth. */
export class EquipTipsWin extends BaseWinComp<EquipVO> {
  override _darkAlpha = 0

  override initEvents(): void {
    this.setOnClickButton('btnUp', () => {
      const piece = this._vdata
      // The callback passes the growth on as an event, so that an EquipItem with this piece plays
      // the effect.
      pressPiece(piece, () => zq.gms.dispatchEvent('EquipBreakUpdate', piece.code))
    })
    this.setOnClickButton('btnCl', this.onTemper)
    this.setOnClickButton('btnHelpCl', () => zq.module.showHelpWin(UIID.EquipCuiLianWin))
    this.setOnClickButton('btnReset', this.onReset)
  }

  override initView(): void {
    this.keepDrawn(this.drawPiece)
  }

  /** Tells whether the tip has buttons. A piece without a wearer has none. */
  private get canAct(): boolean {
    // The requests name the wearer, so a piece without one can't be grown from here. Options may
    // be null, which leaves the buttons on.
    return this._vdata.owner !== null && !(this._vdata.options as SlotOptions | null)?.noCLBtn
  }

  private drawPiece(): void {
    const piece = this._vdata
    this.drawHead(piece)
    this.drawAttributes(piece)
    this.drawSuit(piece)
    const dec = piece.cfg?.dec ?? ''
    this.setShown('richDesc', dec !== '')
    this.updateRichText('richDesc', [{ text: CfgUtils.transferCfgDesc(dec), textColor: TipsColor.tipsRule }])
    this.drawButtons(piece)
  }

  private drawHead(piece: EquipVO): void {
    const { quality = 0, part = 0 } = piece.cfg ?? {}
    this.updateImg('imgBg', `common1_bg#tips${quality}_g3`, false)
    // Options are carried by a clone, so hiding the level and the count affects this tip and not
    // the worn piece that other views draw.
    const shown = piece.clone().carry({ lvVisible: false, countVisible: false })
    this.get('BaseItem', BaseItem, { data: shown })
    this.updateLabel('labName', { text: piece.name, colour: CfgUtils.getQualityColor(quality, QualityType.TipsName) })
    this.updateLabel('labType', this.localized('equip.type') + CfgUtils.getPartName(part))
    this.updateLabel('labQuality', this.localized('common.quality1') + CfgUtils.getQualityName(quality))
    this.updateRichText('richLevel', [{ text: this.localized('tips.dengji') + piece.levelId, textColor: LEVEL }])
  }

  private drawAttributes(piece: EquipVO): void {
    const main = mainAttribute(piece)
    const bonus = bonusOf(piece)
    const words: RichSegment[] = main ? [{ text: `${main.name}：${main.showValue}`, textColor: ATTRIBUTE }] : []
    // A bonus is shown even while it sleeps, but in the duller colour and apart from the main
    // value, which is given without it.
    if (bonus > 0) {
      const text = this.localized('cards.permaent', MathUtls.toOneSimple(bonus))
      words.push({ text, textColor: isAwake(piece) ? ACTIVE : ASLEEP })
    }
    this.updateRichText('richAttr', words)
    const lines = shownLines(piece, true)
    this.setShown('listCl', lines.length > 0)
    this.updateXList('listCl', lines).setScrollMaxSize(ENDLESS, false)
  }

  /**
   * Builds two texts that stand side by side, so both get one entry for each attribute of each
   * step. Adding a line to only one of them would shift the notes against their gains.
   */
  private drawSuit(piece: EquipVO): void {
    const { rows, count, active } = suitOf(ownerOf(piece), piece.break_level)
    this.setShown('boxSuit', rows.length > 0)
    this.updateLabel('labSuit', `${this.localized('equip.suitAttr')} （${count}/4）`)
    const gains: RichSegment[] = []
    const notes: RichSegment[] = []
    for (const row of rows) {
      const { cid, suit_attribute } = row
      // Being active and having enough pieces are separate questions. A step with enough pieces
      // that isn't in force stays pale, but has no note.
      const textColor = active.includes(row) ? ACTIVE : TipsColor.skillUnAct
      for (const { name, showValue } of attributesOf(suit_attribute)) {
        gains.push({ text: `${name}  +${showValue}`, textColor, props: { br: true } })
        // The note tells how many pieces the step needs: with 3 worn, the step for 4 gets one and
        // the step for 2 gets a space. The space keeps the line in place.
        notes.push({
          text: count >= cid ? ' ' : `(${this.localized('equip.active', cid)})`,
          textColor,
          props: { br: true },
        })
      }
    }
    this.updateRichText('richSuit', withoutLastBreak(gains))
    this.updateRichText('richNote', withoutLastBreak(notes))
  }

  private drawButtons(piece: EquipVO): void {
    const { canAct } = this
    // Tempering needs both a wearer and an awake piece. If only the second is lacking, the lock
    // text with the required level stands in for the tempering box.
    const canTemper = canAct && isAwake(piece)
    this.setShown('boxButtons', canAct)
    // At level 1 there is nothing to give back, so the reset is hidden.
    this.setShown('btnReset', piece.levelId > 1)
    this.setShown('boxCl', canTemper)
    this.setShown('labLock', canAct && !canTemper)
    const { quench_unlock } = zq.cfg.get('Equip').get('Config')
    this.updateLabel('labLock', this.localized('equip.clLockLevelAct', quench_unlock))
    // The growth button needs a plan, which is worked out only for a tip with buttons.
    if (!canAct) {
      return
    }
    const plan = planOf(piece)
    // After the last level the button disappears, and only tempering is left.
    this.setShown('btnUp', plan.next !== null)
    this.get('btnUp', ComBuyButton)
      ?.setCostColor(Cost.enough)
      .setCostColor1(Cost.missing)
      .setCost(plan.cost)
      .setActionText(actionOf(plan))
      .setBgImg(plan.isBreakDue ? 'common1#btn_erji_2' : BgTypes.Small_Yellow)
  }

  private onTemper(): void {
    const piece = this._vdata
    zq.module.open(UIID.EquipCuiLianWin, { vo: ownerOf(piece), part: partOf(piece) })
    this.close()
  }

  private onReset(): void {
    const piece = this._vdata
    // The request is sent from a callback, so resetPieces decides whether and when it goes out.
    // The piece is held in a local constant, as the tip closes without waiting for that.
    resetPieces([piece], () => zq.proxy.partner.Req_Sub_Equipment_Reborn(ownerOf(piece).code, partOf(piece)))
    this.close()
  }
}

/**
 * Takes the line break from the last segment, which would otherwise leave an empty line at the
 * end. The other segments are passed on as they are, and an empty list stays empty.
 */
function withoutLastBreak(words: readonly RichSegment[]): RichSegment[] {
  return words.map((word, at) => (at === words.length - 1 ? { ...word, props: {} } : word))
}
