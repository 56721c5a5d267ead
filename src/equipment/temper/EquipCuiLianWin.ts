import { Ask, Tell } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { models, UIID } from '../../app/registry'
import { Tip } from '../../app/tips'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { ProgressBar } from '../../engine'
import type { CardVO } from '../../partners/CardVO'
import { BaseItem, BaseWinComp, ComBuyButton, TabBar, XToggle } from '../../ui'
import type { EquipVO } from '../EquipVO'
import { bonusOf, isAwake, linesOf, mainAttribute, mostBonus } from '../gear/lines'
import { ownerOf, partOf } from '../gear/plan'
import {
  ask,
  canPayOrLead,
  countOf,
  drawHoldings,
  isAllLocked,
  isAtRisk,
  pointAt,
  temperConfig,
  temperCost,
} from './rules'
import { slotsOf } from './TemperSlot'
import './temperCells'

const Request = {
  auto: Ask.temperByItself,
  unlock: Ask.unlockTemper,
  temper: Ask.temper,
  fast: Ask.temperQuickly,
  define: Ask.defineTemper,
} as const
/** lines that a piece must have before its bonus can be raised alone */
const ALL_LINES = 5
const GAIN_TIP = 'gui/common/AttrRollTip'
const GUIDE = 'nodeGuide'

export interface TemperData {
  readonly vo: CardVO
  readonly part?: number
}

/** one temper at a time: it is asked for, its result comes and is drawn, and its effects play */
type Stage = 'rests' | 'asks' | 'comes' | 'plays'

/** Tempers the equipment of a partner: a bonus that only grows, and lines that are rolled until they are locked. */
export class EquipCuiLianWin extends BaseWinComp<TemperData> {
  private piece: EquipVO | null = null
  private stage: Stage = 'rests'
  /** the bonus that was drawn last */
  private shownBonus = 0

  override initEvents(): void {
    const taps: { readonly [button: string]: () => void } = {
      btnCl: this.onCuiLian,
      btnAotu: this.onAutoCl,
      btnOpenAuto: () => zq.module.open(UIID.CuiLianFastUpWin, { vo: this.piece as EquipVO }),
      nodeNoClick: () => {},
    }
    for (const [button, tap] of Object.entries(taps)) {
      const onTap = () => {
        pointAt(this, GUIDE, false)
        tap.call(this)
      }
      this.setOnClickButton(button, onTap, undefined, undefined, button === 'nodeNoClick')
    }
    this.get('checkClick', XToggle)?.setOnClickToggle(() => {
      models.CardModel.cuiLianCheck = !models.CardModel.cuiLianCheck
    })
    this.addEvent('PartnerLvUpdate', (_, { code }) => this.onPartner(code))
    this.addEvent('RoleInfoChange', this.redrawSoon)
    this.addEvent('CuiLianBtnReset', this.onPlayed)
    this.addEvent('CuiLianMoreCnt', (_, count) => {
      pointAt(this, GUIDE, false)
      this.sendCl(count)
    })
    for (const request of Object.values(Request)) {
      this.onResActionSuc(request, this.redrawSoon)
    }
    this.onProxyMsg(Tell.thing, () => drawHoldings(this))
  }

  override initView(): void {
    const { vo, part } = this._vdata
    const pieces = (models.CardModel.getCard(vo.code) ?? vo).getEquips()
    this.get('checkClick', XToggle, { isChecked: models.CardModel.cuiLianCheck })
    const tabs = this.get('equipList', TabBar)
    tabs?.setClickListener(({ itemData }: { itemData: { vo: EquipVO } }) => this.choose(itemData.vo))
    this.updateList(
      'equipList',
      pieces.map((piece) => ({ vo: piece, openId: UIID.EquipCuiLianWin })),
    )
    const waiting = pieces.findIndex((piece) => models.CardModel.checkOneCuiLianByVo(piece))
    const first = part ? part - 1 : waiting >= 0 ? waiting : pieces.findIndex(isAwake)
    tabs?.setClickIndex(Math.max(first, 0))
  }

  override onResume(data?: TemperData): void {
    super.onResume(data)
    this.redrawSoon()
  }

  override close(): void {
    models.SettingModel.setPsSchedule()
    super.close()
  }

  private choose(piece: EquipVO): void {
    pointAt(this, GUIDE, false)
    this.piece = piece
    this.shownBonus = bonusOf(piece)
    this.redraw()
  }

  // ---------------------------------------------------------------- drawing

  private onPartner(code: number): void {
    if (this.piece && ownerOf(this.piece).code === code) {
      this.stage = this.stage === 'asks' ? 'comes' : this.stage
      this.redrawSoon()
    }
  }

  /** What one temper changes comes in several messages, and is drawn once. */
  private redrawSoon(): void {
    this.unschedule(this.redrawNow)
    this.scheduleOnce(this.redrawNow)
  }

  private readonly redrawNow = (): void => {
    if (this.isOnTopView()) {
      this.get('equipList', TabBar)?.updateAll()
      this.redraw()
    }
  }

  private redraw(): void {
    const { piece } = this
    if (!piece) {
      return
    }
    const hasCome = this.stage === 'comes'
    this.setShown('nodeNoClick', false)
    pointAt(this, GUIDE, false)
    drawHoldings(this)
    this.drawPiece(piece)
    this.drawBonus(piece)
    const isFresh = hasCome && linesOf(piece).some(({ is_lock }) => !is_lock)
    this.updateXList(
      'lstAttr',
      slotsOf(piece, ({ is_lock }) => hasCome && !is_lock),
    )
    this.drawButtons(piece)
    if (hasCome) {
      this.stage = isFresh ? 'plays' : 'rests'
    }
  }

  private drawPiece(piece: EquipVO): void {
    const plain = { countVisible: false, lvVisible: false, canClick: false }
    this.get('BaseItem', BaseItem, { data: piece.clone().carry(plain) })
    this.updateLabel('lbName', { text: piece.name, colour: CfgUtils.getQualityColor(piece.cfg?.quality ?? 0) })
    const main = mainAttribute(piece)
    this.updateLabel('lbAttr', main ? `${main.name}: ${main.showValue}` : '')
  }

  private drawBonus(piece: EquipVO): void {
    const main = mainAttribute(piece)
    const [bonus, most] = [bonusOf(piece), mostBonus(piece)]
    this.updateLabel('lbBarTxt', this.localized('equip.gjj', [main?.name, MathUtls.toOneSimple(bonus)]))
    this.get('barx', ProgressBar, { progress: most > 0 ? bonus / most : 0 })
    this.updateImg('barx.the bar', `equip1#img_jingdu_0${bonus === most ? 3 : 2}`, false)
    const parent = this.get('boxBar')
    if (this.stage === 'comes' && bonus > this.shownBonus && parent) {
      zq.gms.dispatchEvent('UpdateAttrCost', {
        type: 3,
        parent,
        key: main?.key ?? 0,
        content: `${MathUtls.toOneSimple(bonus - this.shownBonus)}${main?.name}`,
        path: GAIN_TIP,
        pos: { x: 0, y: -40 },
      })
    }
    this.shownBonus = bonus
  }

  private drawButtons(piece: EquipVO): void {
    const count = linesOf(piece).length
    const isStuck = countOf(piece) > 0 && isAllLocked(piece)
    this.setShown('lbLockTxt', count > 0 && isStuck)
    this.setShown('btnOpenAuto', count === ALL_LINES)
    this.get('btnCl', ComBuyButton)
      ?.setCost(isStuck ? [] : temperCost(piece))
      .setActionText(this.localized(count > 0 ? 'equip.cl' : 'equip.jscl'))
      .showGrowth(models.CardModel.checkOneCuiLianByVo(piece))
  }

  // ---------------------------------------------------------------- tempering

  private onPlayed(): void {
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
    this.setShown('nodeNoClick', false)
    if (!canPayOrLead(temperCost(piece))) {
      return
    }
    if (countOf(piece) === 0) {
      zq.proxy.partner.Req_Sub_Equipment_Quench_Unlock(ownerOf(piece).code, partOf(piece))
    } else if (models.CardModel.cuiLianCheck && linesOf(piece).some(isAtRisk)) {
      ask(this.localized('equip.clLock'), () => this.sendCl(1))
    } else {
      this.sendCl(1)
    }
  }

  /** Several tempers at once lead to the next line, whatever is locked. */
  private sendCl(count: number): void {
    const { piece } = this
    if (!piece) {
      return
    }
    if (count === 1 && isAllLocked(piece)) {
      zq.module.toast('equip.clMadeTip4', true)
      return
    }
    this.stage = 'asks'
    this.whenAnswered(
      () => zq.proxy.partner.Req_Sub_Equipment_Quench(ownerOf(piece).code, partOf(piece), count),
      (fate) => {
        this.stage = fate === 'done' ? this.stage : 'rests'
      },
    )
  }

  private onAutoCl(): void {
    const { piece } = this
    if (piece && linesOf(piece).length > 0) {
      zq.module.open(UIID.CuiLianAutoMadeWin, piece)
    } else {
      zq.module.toast(Tip.temperingIsShut)
      this.setShown('nodeNoClick', true)
      pointAt(this, GUIDE, true)
    }
  }
}
