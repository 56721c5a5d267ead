/*
 * Tempers the pieces of one partner, one chosen piece at a time. A tab picks the piece and fills
 * the line cells, the bonus bar and the buttons; btnCl then either unlocks the piece or goes
 * through temperOnceAgreed to sendCl. The field stage moves to 'asks' with the request, to 'plays'
 * with the partner update, and back to 'rests' with the event 'CuiLianBtnReset'. Outside 'rests'
 * btnCl does nothing. The bonus is noted before the request, so that the gain can be worked out
 * after the update.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { models, UIID } from '../../app/registry'
import { Tip } from '../../app/tips'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { ProgressBar } from '../../engine'
import type { CardVO } from '../../partners/CardVO'
import { BaseItem, BaseWinComp, ComBuyButton, TabBar, XList, XToggle } from '../../ui'
import type { EquipVO } from '../EquipVO'
import { bonusOf, isAwake, linesOf, mainAttribute, mostBonus } from '../gear/lines'
import { ownerOf, partOf } from '../gear/plan'
import { slotsOf } from './TemperSlot'
import { EquipClAttrItem } from './temperCells'
import {
  canPayOrLead,
  countOf,
  drawHoldings,
  isAllLocked,
  pointAt,
  temperConfig,
  temperCost,
  temperOnceAgreed,
} from './tempering'

/** number of lines that a piece needs before its bonus can be raised separately */
const ALL_LINES = 5
const GAIN_TIP = 'gui/common/AttrRollTip'
const GUIDE = 'nodeGuide'

export interface TemperData {
  readonly vo: CardVO
  readonly part?: number
}

/** state of a temper: none, without an answer yet, or with its effects playing */
type Stage = 'rests' | 'asks' | 'plays'

/** Tempers the equipment of a partner. The lasting bonus only rises; the lines are rolled anew unless they are locked. */
export class EquipCuiLianWin extends BaseWinComp<TemperData> {
  private piece: EquipVO | null = null
  private stage: Stage = 'rests'
  /** the bonus before the last temper */
  private bonusBefore = 0

  override initEvents(): void {
    const taps: { readonly [button: string]: () => void } = {
      btnCl: this.onCuiLian,
      btnAotu: this.onAutoCl,
      btnOpenAuto: () => zq.module.open(UIID.CuiLianFastUpWin, { vo: this.piece as EquipVO }),
      nodeNoClick: () => {},
    }
    for (const [button, tap] of Object.entries(taps)) {
      const onTap = () => {
        // The guide ends before the button's own action, so that onAutoCl can show it again. For
        // nodeNoClick, ending the guide is the whole effect.
        this.endGuide()
        tap.call(this)
      }
      this.setOnClickButton(button, onTap, undefined, undefined, button === 'nodeNoClick')
    }
    this.get('checkClick', XToggle)?.setOnClickToggle(() => {
      models.CardModel.cuiLianCheck = !models.CardModel.cuiLianCheck
    })
    this.addEvent('PartnerLvUpdate', (_, { code }) => this.onPartner(code))
    this.addEvent('CuiLianBtnReset', this.onPlayed)
    this.addEvent('CuiLianMoreCnt', (_, count) => {
      this.endGuide()
      this.sendCl(count)
    })
  }

  override initView(): void {
    const { vo, part } = this._vdata
    drawHoldings(this)
    // The card in the model goes before the one passed in, which serves only if the model has
    // none.
    const pieces = (models.CardModel.getCard(vo.code) ?? vo).getEquips()
    this.get('checkClick', XToggle, { isChecked: models.CardModel.cuiLianCheck })
    const tabs = this.get('equipList', TabBar)
    // The listener is set before setClickIndex below, because piece is filled only in choose.
    tabs?.setClickListener(({ itemData }: { itemData: { vo: EquipVO } }) => this.choose(itemData.vo))
    this.updateList(
      'equipList',
      pieces.map((piece) => ({ vo: piece, openId: UIID.EquipCuiLianWin })),
    )
    const waiting = pieces.findIndex((piece) => models.CardModel.checkOneCuiLianByVo(piece))
    // A given part counts from 1, so part 3 opens index 2. Without one, the first piece that
    // checkOneCuiLianByVo reports is opened, else the first awake piece. If none is found,
    // findIndex gives -1 and Math.max turns it into 0.
    const first = part ? part - 1 : waiting >= 0 ? waiting : pieces.findIndex(isAwake)
    tabs?.setClickIndex(Math.max(first, 0))
  }

  override close(): void {
    models.SettingModel.setPsSchedule()
    super.close()
  }

  private choose(piece: EquipVO): void {
    this.endGuide()
    // This must come before the drawing below, since drawPiece and drawButtons read this.piece
    // without a null check.
    this.piece = piece
    this.bonusBefore = bonusOf(piece)
    this.updateXList('lstAttr', slotsOf(piece))
    this.keepDrawn(this.drawPiece)
    this.keepDrawn(this.drawButtons)
  }

  private endGuide(): void {
    this.setShown('nodeNoClick', false)
    pointAt(this, GUIDE, false)
  }

  // ---------------------------------------------------------------- drawing

  private drawPiece(): void {
    const piece = this.piece as EquipVO
    const plain = { countVisible: false, lvVisible: false, canClick: false }
    this.get('BaseItem', BaseItem, { data: piece.clone().carry(plain) })
    this.updateLabel('lbName', { text: piece.name, colour: CfgUtils.getQualityColor(piece.cfg?.quality ?? 0) })
    const main = mainAttribute(piece)
    this.updateLabel('lbAttr', main ? `${main.name}: ${main.showValue}` : '')
    const [bonus, most] = [bonusOf(piece), mostBonus(piece)]
    this.updateLabel('lbBarTxt', this.localized('equip.gjj', [main?.name, MathUtls.toOneSimple(bonus)]))
    // A bonus of 30 out of 120 fills 0.25 of the bar. A limit of 0 gives an empty bar instead of a
    // division by zero.
    this.get('barx', ProgressBar, { progress: most > 0 ? bonus / most : 0 })
    this.updateImg('barx.the bar', `equip1#img_jingdu_0${bonus === most ? 3 : 2}`, false)
  }

  private drawButtons(): void {
    const piece = this.piece as EquipVO
    const count = linesOf(piece).length
    // With every line locked a single temper is refused in sendCl, so no price is shown. A piece
    // with a count of 0 isn't stuck, because the button unlocks it first.
    const isStuck = countOf(piece) > 0 && isAllLocked(piece)
    this.setShown('lbLockTxt', count > 0 && isStuck)
    this.setShown('btnOpenAuto', count === ALL_LINES)
    this.get('btnCl', ComBuyButton)
      ?.setCost(isStuck ? [] : temperCost(piece))
      .setActionText(this.localized(count > 0 ? 'equip.cl' : 'equip.jscl'))
      .showGrowth(models.CardModel.checkOneCuiLianByVo(piece))
  }

  // ---------------------------------------------------------------- tempering

  private onPartner(code: number): void {
    // Updates of other partners, or without an open request, are passed over. Moving to 'plays' at
    // once also keeps a second update of the same partner from starting the effects again.
    if (this.stage === 'asks' && this.piece && ownerOf(this.piece).code === code) {
      this.stage = 'plays'
      // after the new lines are drawn
      this.scheduleOnce(this.celebrate)
    }
  }

  /** Plays the effects on the new lines, and shows the gain of the bonus. */
  private celebrate(): void {
    const piece = this.piece as EquipVO
    const cells = this.get('lstAttr', XList)?.displayData ?? []
    const slots = cells.flatMap(({ item }) => item.getComponent(EquipClAttrItem) ?? [])
    // Closed places have no line and locked lines weren't rolled, so neither flashes.
    const rolled = slots.filter(({ line }) => line && !line.is_lock)
    for (const slot of rolled) {
      slot.flash()
    }
    // With nothing to flash the stage goes straight back to 'rests', or btnCl would go on ignoring
    // taps.
    this.stage = rolled.length > 0 ? 'plays' : 'rests'
    // sendCl noted the old bonus: 117 before and 120 now shows a gain of 3. At the limit the gain
    // is 0 and no tip appears.
    const gain = bonusOf(piece) - this.bonusBefore
    const parent = this.get('boxBar')
    if (gain > 0 && parent) {
      const main = mainAttribute(piece)
      zq.gms.dispatchEvent('UpdateAttrCost', {
        type: 3,
        parent,
        key: main?.key ?? 0,
        content: `${MathUtls.toOneSimple(gain)}${main?.name}`,
        path: GAIN_TIP,
        pos: { x: 0, y: -40 },
      })
    }
  }

  private onPlayed(): void {
    // Only 'plays' ends here; a request that is still open stays in 'asks'.
    this.stage = this.stage === 'plays' ? 'rests' : this.stage
  }

  private onCuiLian(): void {
    const { piece, stage } = this
    if (!piece || stage !== 'rests') {
      return
    }
    if (!isAwake(piece)) {
      zq.module.toast(Tip.gearIsLow, false, [temperConfig().quench_unlock])
      return
    }
    // This stands before the choice below, so the first unlocking has to meet the price as well.
    if (!canPayOrLead(temperCost(piece))) {
      return
    }
    if (countOf(piece) === 0) {
      // The stage stays at 'rests' here, so the update after an unlock plays no effects and shows
      // no gain.
      zq.proxy.partner.Req_Sub_Equipment_Quench_Unlock(ownerOf(piece).code, partOf(piece))
    } else {
      temperOnceAgreed(piece, () => this.sendCl(1))
    }
  }

  /** Sends one or several tempers. Several open the next line, and locks don't matter for them. */
  private sendCl(count: number): void {
    const { piece } = this
    if (!piece) {
      return
    }
    if (count === 1 && isAllLocked(piece)) {
      zq.module.toast('equip.clMadeTip4', true)
      return
    }
    // The stage and the old bonus are set before the request goes out, since onPartner reacts only
    // in 'asks' and celebrate subtracts bonusBefore.
    this.stage = 'asks'
    this.bonusBefore = bonusOf(piece)
    this.whenAnswered(
      () => zq.proxy.partner.Req_Sub_Equipment_Quench(ownerOf(piece).code, partOf(piece), count),
      (state) => {
        // After 'done' the stage stays where the partner update has left it. Any other outcome
        // frees the button for another try.
        this.stage = state === 'done' ? this.stage : 'rests'
      },
    )
  }

  private onAutoCl(): void {
    const { piece } = this
    if (piece && linesOf(piece).length > 0) {
      zq.module.open(UIID.CuiLianAutoMadeWin, piece)
    } else {
      zq.module.toast(Tip.temperingIsShut)
      // The node stays up until the next tap on one of the buttons, where endGuide hides it
      // together with the pointer.
      this.setShown('nodeNoClick', true)
      pointAt(this, GUIDE, true)
    }
  }
}
