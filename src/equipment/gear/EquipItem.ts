/*
 * Draws one piece with its attribute, its suit and a button for the next step of its growth. A
 * plan made from the piece steers the lower half: a level bar while there is a next level, and the
 * tempering bar with its lines after that. A press goes to pressPiece, which gets the
 * strengthening effect as a callback. Growth started in other windows arrives as an event and
 * plays its effect on the item with the same code. Drawing and pressing share touchedAt, so a tap
 * right after either is dropped.
 */
import { getAttr } from '../../app/attributes/attrLine'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { game, ProgressBar, register } from '../../engine'
import { BaseItem, BgTypes, ComBuyButton, XListItem } from '../../ui'
import type { EquipVO } from '../EquipVO'
import './EquipTipAttrItem'
import { bonusOf, isAwake, mainAttribute, mostBonus, shownLines } from './lines'
import { actionOf, ownerOf, type PiecePlan, planOf, pressPiece } from './plan'
import { suitOf } from './suits'

const Effect = { strengthen: 51000909, break: 51000916 } as const
/** milliseconds in which a second tap is ignored, since the first one has changed the button */
const GUARD = 200
/**
 * Lower end of the level bar before the first break, where no earlier cap exists.
 */
const LEVEL_ONE = 1

/** Shows a piece of equipment with a button for its next step: strengthening, a break, or tempering. */
export class EquipItem extends XListItem<EquipVO> {
  private touchedAt = Number.NEGATIVE_INFINITY

  override initEvents(): void {
    this.setOnClickButton('btnUp', this.onPress)
    this.makeButton('boxSuit', () => zq.module.open(UIID.EquipSuitTipsWin, ownerOf(this.data)))
    // The event reaches every item that listens, so onGrown has to compare the code.
    this.addEvent('EquipBreakUpdate', (_, code) => this.onGrown(code))
  }

  // ---------------------------------------------------------------- drawing

  override dataChanged(): void {
    const piece = this.data
    if (!piece) {
      return
    }
    // New data may turn the button from strengthening into a break, so the guard starts with each
    // drawing and not only with a press.
    this.touchedAt = game.clock.now()
    const item = this.get('BaseItem', BaseItem, { data: piece })
    item?.setClick(() => zq.module.open(UIID.EquipTipsWin, piece), this)
    this.updateLabel('labName', piece.name)
    this.drawAttribute(piece)
    this.drawSuit(piece)
    const plan = planOf(piece)
    this.drawButton(piece, plan)
    this.setShown('barLevel', plan.next !== null)
    this.setShown('barCl', plan.next === null)
    this.setShown('listCl', plan.next === null)
    if (plan.next) {
      this.drawLevel(piece, plan)
    } else {
      this.drawTempering(piece)
    }
  }

  private drawAttribute(piece: EquipVO): void {
    const main = mainAttribute(piece)
    // The tempering bonus counts only once the piece is awake. Number() makes sure that the two
    // are added and not joined as text: 120 and 5 give 125.
    const shown = main && getAttr(main.key, Number(main.value) + (isAwake(piece) ? bonusOf(piece) : 0))
    this.updateLabel('labAttr', shown ? `${shown.name}+${shown.showValue}` : '')
  }

  private drawSuit(piece: EquipVO): void {
    // The suit is looked up by the break level of this piece, so pieces of one partner can show
    // different suits.
    const { rows, count } = suitOf(ownerOf(piece), piece.break_level)
    const [suit] = rows
    this.setShown('boxSuit', !!suit)
    if (suit) {
      this.updateImg('imgSuit', `equip1_tz#img_lv${piece.break_level}`, false)
      this.updateLabel('labSuit', `${suit.name}（${count}/4）`)
    }
  }

  /**
   * The growth mark concerns tempering alone, so the model is asked only when no level is left.
   * Before that, grey tells that the next step can't be taken now.
   */
  private drawButton(piece: EquipVO, plan: PiecePlan): void {
    this.get('btnUp', ComBuyButton)
      ?.setCost(plan.cost)
      .setActionText(actionOf(plan))
      .setBgImg(plan.isBreakDue ? 'common1#btn_erji_2' : BgTypes.Small_Yellow)
      .setGray(!plan.canGrow)
      .showGrowth(plan.next === null && models.CardModel.checkOneCuiLianByVo(piece))
  }

  /**
   * Fills the bar between the cap of the previous break and the current one, not from zero. With
   * caps of 20 and 40, a piece of break level 1 and level 30 stands at (30 - 20) / (40 - 20) =
   * 0.5.
   */
  private drawLevel(piece: EquipVO, { isBreakDue }: PiecePlan): void {
    const limits = zq.cfg.get('Equip').get('Config').equip_limit
    const low = limits[piece.break_level - 1] || LEVEL_ONE
    const high = limits[piece.break_level] ?? low
    this.get('barLevel', ProgressBar, { progress: (piece.level - low) / (high - low) })
    this.updateImg('barLevel.the bar', `equip1#img_jingdu_0${isBreakDue ? 3 : 2}`, false)
    this.updateLabel('labLevel', `${piece.level}/${high}`)
  }

  private drawTempering(piece: EquipVO): void {
    const [bonus, most] = [bonusOf(piece), mostBonus(piece)]
    // A piece that can't gain a bonus has a most of 0, and the check avoids a division by zero.
    this.get('barCl', ProgressBar, { progress: most > 0 ? bonus / most : 0 })
    this.updateImg('barCl.the bar', `equip1#img_jingdu_0${bonus === most ? 3 : 2}`, false)
    this.updateXList('listCl', shownLines(piece))
  }

  // ---------------------------------------------------------------- growing

  private onPress(): void {
    const now = game.clock.now()
    // Exactly 200 ms is still too early. An ignored tap doesn't renew touchedAt, so quick tapping
    // can't block the button for longer than the guard.
    if (this.data && now - this.touchedAt > GUARD) {
      this.touchedAt = now
      pressPiece(this.data, () => this.playerEff())
    }
  }

  private onGrown(code: number): void {
    const piece = this.data
    if (piece?.code === code) {
      // The confirmation window sends the event before its request, so a break is still due at
      // this moment and gets its own effect. In other cases the strengthening effect plays.
      planOf(piece).isBreakDue ? this.playerJinJieEff() : this.playerEff()
    }
  }

  playerEff(): void {
    this.play('nodeUp', Effect.strengthen)
  }

  playerJinJieEff(): void {
    this.play('nodeBreak', Effect.break)
  }

  /**
   * The effect removes itself when it ends, so repeated presses leave nothing behind in the
   * layout.
   */
  private play(place: string, effect: number): void {
    zq.display.addSkeleton(effect, this.get(place), { isAutoPlay: true, isAutoRemove: true })
  }
}

register('EquipItem', EquipItem)
