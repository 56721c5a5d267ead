/*
 * Asks whether a unit shall break through, with the gains, the unlocked skills and the price. The
 * unit is compared with its own trial object one level higher, and the differences become list
 * rows. A click runs through `onClick`, `onEffPalyer` and `onBreakLevel`, which sends the request
 * and closes the window. `isEqualLv` is set while drawing and read by the button, the click and
 * the delayed shortage report, so drawing has to come first.
 */
import { Tip } from '../../../app/tips'
import '../../../items/widgets/SkillIcon'
import type { ItemPair } from '../../../app/cfg/rows'
import { GameUtils } from '../../../app/items/GameUtils'
import { UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { Layout, register } from '../../../engine'
import { BaseWinComp, ComBuyButton, XListItem } from '../../../ui'
import { CardModel } from '../../CardModel'
import { CardVO } from '../../CardVO'
import type { Change } from '../changes'
import { asOwner, type BreakingUnit, breakChanges, isHero, unlockedSkills } from './unit'

const ASKS_AFTER = 0.2

export interface BreakRow {
  /** 0 for values that are no attributes */
  readonly key: number
  readonly name: string
  readonly val1: string
  readonly val2: string
  /**
   * Puts the localized `role.quanti` in front of the name; the row can't tell this from its other
   * values.
   */
  readonly isRole: boolean
}

/** Asks whether a unit shall break through, and shows the gains. Hero and divine powers have windows of their own. */
export class PartnerBreakUpLvWin<Unit extends BreakingUnit = BreakingUnit> extends BaseWinComp<Unit> {
  /** the partner stands as high as the hero */
  protected isEqualLv = false

  override initEvents(): void {
    this.setOnClickButton('btnBreak', () => this.onClick('btnBreak'))
  }

  override initView(): void {
    this.setShown('boxRect', false)
    this.setShown('tgAuto', false)
    // `drawChanges` also sets `isEqualLv`, which the report scheduled below reads.
    this.keepDrawn(this.drawChanges)
    this.setSkeleton(this._vdata.skeletonId)
    this.registerGuide('PartnerBreakUpLvWin.btnBreak', 'btnBreak')
    this.scheduleOnce(this.reportShortage, ASKS_AFTER)
  }

  private drawChanges(): void {
    const { _vdata: unit } = this
    // `next` is lent, as any further call for a trial overwrites it. Skills and changes are
    // therefore taken from it before anything is drawn.
    const [now, next] = this.getCurrAndNext()
    // The level limit concerns partners; for a unit that is no `CardVO` the flag stays false.
    this.isEqualLv = unit instanceof CardVO && CardModel.ins.onGetCardCanUpLvByCode(unit.code).isEqualLv
    const isRole = isHero(unit)
    const skills = unlockedSkills(now, next)
    const rows = this.changes(now as Unit, next as Unit).map(({ key, name, before, after }) => ({
      key,
      name,
      val1: before,
      val2: after,
      isRole,
    }))
    // The rows of the hook come first. The attribute rows are text by now, so a hook that asks for
    // another trial object doesn't disturb them.
    this.updateXList('listAttr', [...this.getQualityDesc(), ...rows])
    this.setShown('skillBox', skills.length > 0)
    this.updateXList(
      'listSkill',
      skills.map((cfg) => ({ cfg, showName: true, owner: asOwner(unit), isGray: false, isLock: false })),
    )
    this.drawButton()
  }

  private drawButton(): void {
    this.get('btnBreak', ComBuyButton)
      ?.setAutoCheck(!this.isEqualLv)
      .setCost(this.getBreakCost())
      .setActionText(this.localized('cards.break'))
  }

  /** Offers the missing things to a player who can't pay. */
  private reportShortage(): void {
    const cost = this.getBreakCost()
    const [first] = cost
    // An empty price reports nothing. Otherwise the first entry is named, whichever of the entries
    // is short; the level limit leads here as well.
    if (first && (this.isEqualLv || !GameUtils.isEnoughItem(cost))) {
      zq.proxy.activity.reqNoItem(first[0])
    }
  }

  // ---------------------------------------------------------------- hooks

  protected changes(now: Unit, next: Unit): Change[] {
    return breakChanges(now, next)
  }

  getCurrAndNext(): [BreakingUnit, BreakingUnit] {
    const { _vdata: unit } = this
    // A unit at level 3 is compared with its trial at level 4. Without trials both places hold the
    // unit itself.
    return [unit, unit.getTempByBreakLevel?.(1) ?? unit]
  }

  /** Hook: rows above those of the attributes. */
  getQualityDesc(): BreakRow[] {
    return []
  }

  /**
   * Read by the button, the report and the click alike, so an override changes all three together.
   */
  getBreakCost(): readonly ItemPair[] {
    return CardModel.ins.onGetCardCanUpLvByCode(this._vdata.code).cost
  }

  setSkeleton(skeletonId: number): void {
    zq.display.addSkeleton(skeletonId, this.get('boxSke'), {
      loop: true,
      isAutoPlay: true,
      tag: UIID.PartnerBreakUpLvWin,
      suffix: this._vdata.getSkinSuffix?.() ?? '',
    })
  }

  onClick(_button: string): void {
    // The level limit is tested before the price, so a blocked player reads about the level even
    // if the items are missing too.
    if (this.isEqualLv) {
      zq.module.toast(Tip.heroIsLow)
    } else if (GameUtils.isEnoughItem(this.getBreakCost(), false, false, true)) {
      this.onEffPalyer()
    }
  }

  /** Hook: plays an animation before the request is sent. */
  onEffPalyer(): void {
    // An override has to call `onBreakLevel` itself when its animation is over, or no request is
    // sent.
    this.onBreakLevel()
  }

  onBreakLevel(): void {
    // The window doesn't wait for an answer: it closes as soon as the request is out.
    zq.proxy.partner.reqBreak(this._vdata.code)
    this.setShown('boxRect', false)
    this.close()
  }

  /** Darkens the screen while an effect plays. */
  createRect(): void {
    this.setShown('boxRect', true)
    // The height of the safe area replaces the fixed 1280 of the frame. `onBreakLevel` hides the
    // layer again.
    this.get('boxRect', Layout, { height: zq.display.getSafeSize().height })
  }
}

/** An attribute before and after the break. */
export class PartnerBreakLvItem extends XListItem<BreakRow> {
  override dataChanged(): void {
    const { key, name, val1, val2, isRole } = this.data
    // Key 0 marks a value that is no attribute; such a row keeps its texts but has no picture.
    this.setShown('imgAttr', key > 0)
    this.updateImg('imgAttr', key > 0 ? `common1_attr#attr_${key}` : '')
    this.updateLabel('lbAttrName', isRole ? `${this.localized('role.quanti')}${name}` : name)
    this.updateLabel('lbNowVal', val1)
    this.updateLabel('lbNextVal', val2)
  }
}

register('PartnerBreakLvItem', PartnerBreakLvItem)
