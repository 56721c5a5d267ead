// No layout uses this component.

import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { register, TouchEventName } from '../../engine'
import type { CardVO } from '../../partners/CardVO'
import { BasePanelComp, ComBuyButton, XButton } from '../../ui'
import type { EquipVO } from '../EquipVO'
import { PARTS } from '../rules'
import { PartnerEquipItem } from '../slots/PartnerEquipItem'
import { evenLevels } from './evenLevels'
import { actionOf, partOf, planOf, pressPiece } from './plan'

/**
 * With hideBtn the buttons that act on all pieces stay hidden; selecting a single piece still
 * works.
 */
export interface EquipPanelData {
  readonly vo: CardVO
  readonly hideBtn?: boolean
}

/** Shows a partner's equipment, artifact and inner core. A tap on a piece selects it for strengthening. */
export class PartnerEquipPanel extends BasePanelComp<EquipPanelData> {
  override _prefabURL = 'gui/partner/PartnerEquipPanel'
  /**
   * Set in onActive, which has to run before anything is drawn or pressed.
   */
  private card!: CardVO
  /**
   * While this is null the buttons for all pieces are shown. A selected piece replaces them with
   * its own button, or with the mark for the highest level.
   */
  private piece: EquipVO | null = null
  /** the current touch has selected a piece */
  private isChoosing = false

  override initEvents(): void {
    this.setOnClickButton('btnReset', this.onReset)
    this.setOnClickButton('btnAll', () => this.strengthenAll())
    this.setOnClickButton('btnStrength', this.onStrengthen)
    this.addEvent('PartnerEquipItemClick', (_, piece) => this.choose(piece))
    // A touch that ends on the panel drops the selection, unless isChoosing is set.
    this.node.on(TouchEventName.End, this.onTouch, this)
  }

  override initShow(): void {
    this.onActive()
  }

  override onActive(): void {
    const { vo } = this._vdata
    // Prefers the card held by the model, so that the panel works on the current state. A card
    // that the model doesn't have is shown as it was given.
    this.card = models.CardModel.getCard(vo.code) ?? vo
    // Gear and state are drawn apart, so selecting a piece refreshes the buttons without filling
    // the slots again.
    this.keepDrawn(this.drawGear)
    this.keepDrawn(this.drawState)
  }

  // ---------------------------------------------------------------- drawing

  private drawGear(): void {
    // The mark is carried by clones, so the worn pieces don't take it into other views.
    const pieces = this.card.getEquips().map((piece) => piece.clone().carry({ isPicked: true }))
    // The order decides the slot: with four pieces the artifact goes to item5 and the inner core
    // to item6.
    const slots = [...pieces, this.card.getTreasured(true), this.card.getLifeCase(true)]
    for (const [at, gear] of slots.entries()) {
      this.get(`item${at + 1}`, PartnerEquipItem)?.setData(gear)
    }
  }

  private drawState(): void {
    const { piece } = this
    const canAct = piece === null && !this._vdata.hideBtn
    this.setShown('btnReset', canAct)
    this.setShown('btnAll', canAct)
    for (const part of PARTS) {
      this.setShown(`imgSelect${part}`, piece !== null && partOf(piece) === part)
    }
    // Without a selection the plan is null, which hides both the button and the mark for the
    // highest level.
    const plan = piece && planOf(piece)
    this.setShown('btnStrength', !!plan?.next)
    this.setShown('imgMax', plan !== null && !plan.next)
    // True as soon as one piece can gain a level.
    const canGrow = [...evenLevels(this.card.getEquips()).levels.values()].some((levels) => levels > 0)
    this.showGrowth(canGrow, undefined, 'btnAll')
    if (plan?.next) {
      this.get('btnStrength', ComBuyButton)?.setCost(plan.cost).setActionText(actionOf(plan)).setGray(!canGrow)
    }
    this.get('btnAll', XButton)?.setGrayScale(!canGrow)
  }

  // ---------------------------------------------------------------- the selected piece

  private choose({ cfg }: EquipVO): void {
    this.isChoosing = true
    // The tap that selects a piece also ends as a touch on the panel. Until the scheduled call
    // runs, onTouch leaves the selection alone; without the flag it would be dropped at once.
    this.scheduleOnce(() => {
      this.isChoosing = false
    })
    // Slots hold clones, so only the part is taken from the tapped piece and the worn one is
    // fetched from the card.
    this.piece = this.card.getEquip(cfg?.part ?? 0)
    this.keepDrawn(this.drawState)
    zq.module.open(UIID.EquipTipsWin, this.piece as EquipVO)
  }

  private onTouch(): void {
    if (this.piece && !this.isChoosing) {
      this.piece = null
      this.keepDrawn(this.drawState)
    }
  }

  private onStrengthen(): void {
    // the touch belongs to the button, so the piece stays selected
    this.isChoosing = true
    this.scheduleOnce(() => {
      this.isChoosing = false
    })
    if (this.piece) {
      // The callback is empty because this panel plays no effect of its own.
      pressPiece(this.piece, () => {})
    }
  }

  // ---------------------------------------------------------------- all pieces

  private onReset(): void {
    const { card } = this
    // A single piece above level 1 is enough to send the request, which covers the whole partner.
    // If none has grown, a message appears instead.
    if (card.getEquips().some(({ levelId }) => levelId !== 1)) {
      zq.proxy.partner.reqSubEquipResetting({ uid: card.code })
    } else {
      zq.module.toast(Tip.gearNotGrown)
    }
  }

  private strengthenAll(): void {
    const { card } = this
    const { levels, isTop } = evenLevels(card.getEquips())
    // Every piece is listed, with 0 for one that gains nothing, and the request goes out only if
    // at least one value is above 0.
    const equipments = card.getEquips().map((piece) => ({ key: partOf(piece), value: levels.get(piece) ?? 0 }))
    if (equipments.some(({ value }) => value > 0)) {
      zq.proxy.partner.reqAllEquipUpgrade({ uid: card.code, equipments, break_list: [] })
    } else if (isTop) {
      zq.module.toast(Tip.gearIsTop)
    } else {
      // Levels are left but none can be gained now, so the cost of the next level is checked for
      // the lowest piece. With levels 12, 9, 12 and 12 that is row 10. The result isn't used; the
      // call is made for its own effect.
      const lowest = Math.min(...card.getEquips().map(({ levelId }) => levelId))
      const next = zq.cfg
        .get('Equip')
        .get('EquipUpgrade')
        .get(lowest + 1)
      GameUtils.isEnoughItem(next?.upgrade_cost ?? [], true)
    }
  }
}

register('PartnerEquipPanel', PartnerEquipPanel)
