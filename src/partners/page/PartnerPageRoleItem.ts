/*
 * Draws the places of the line-up: the hero or a partner with figure, power, progress to the next
 * break and the button for the next level. The stages of `PageCell` spread the work, and `seen`
 * and `shownModel` remember what was drawn, so that effects start on a change and not on each
 * redraw. The card's background leaves the cell and follows it from among the list's cells, which
 * is why `layCard` and `takeCardBack` have to work as a pair. Free places have a small class of
 * their own at the end.
 */
import { Race } from '../../app/items/GameEnum'
import { UIID } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { Layout, type Node, NodeEvent, ProgressBar, register } from '../../engine'
import { RoleModel } from '../../role/RoleModel'
import { RoleVal } from '../../role/RoleVal'
import { RoleVO } from '../../role/RoleVO'
import { BgTypes, ComBuyButton } from '../../ui'
import { CardModel } from '../CardModel'
import type { CardVO } from '../CardVO'
import type { Unit } from '../cells/unitOptions'
import { levelWords } from '../detail/levelButton'
import { drawTag, TagKind } from '../widgets/tagEffect'
import { breakProgress } from './breakProgress'
import { openLineUp, openUnit } from './openUnit'
import { PageCell } from './PageCell'

/**
 * Takes the place of a quality in the names of the hero's images, as in `card_ys_99`.
 */
const HERO_SLOT = 99
/**
 * One of these with a count above 0 is enough to light the hero's badge.
 */
const HERO_BADGES = [700202, 700206, RoleVal.Red.godton, RoleVal.Red.fairy]
const Effect = { levelUp: 51005210, fullBar: 51005211, creation: 51005218 } as const

/** on the dark ground of the price */
const Cost = { enough: 'FFF8E4', missing: 'FFAB97' } as const

/** of the line that tells the power: below the plate of the name, or beside it where that is a long one */
const POWER = { below: { left: 8, right: 8, bottom: 122 }, beside: { left: 46, right: 4, bottom: 122 } } as const
/**
 * Plates are 27 a letter plus 16, at least 118 and at most 170 high. Four letters give 124, so the
 * power stays below; five give 151, and it moves beside the plate.
 */
const PLATE_ROOM = 146

/** the values that were drawn last; NaN before the first time, since no number is above it */
const UNSEEN = { level: Number.NaN, break_level: Number.NaN, progress: 0 }

/** A place of the main line-up: its unit, and the next level. */
export class PartnerPageRoleItem extends PageCell {
  /**
   * Skeleton of the figure that stands there now, 0 for none.
   */
  private shownModel = 0
  private seen = UNSEEN
  /**
   * Kept as a node, since it isn't a child of this cell any more once `layCard` has moved it.
   */
  private card: Node | null = null

  override initEvents(): void {
    this.card = this.get('imgCard')
    this.makeButton('btnArea', () => this.data.vo && openUnit(this.data.vo))
    this.setOnClickButton('btnUp', this.onLevelUp)
    // The background has left the cell, so it has to be moved whenever the cell's shell moves.
    this.node.parent?.on(NodeEvent.Transform, this.layCard, this)
  }

  /** a star or a new partner waits */
  isRising(vo: Unit): boolean {
    return this.checks.checkRed(vo)
  }

  private onLevelUp(): void {
    const { vo } = this.data
    if (vo instanceof RoleVO) {
      zq.proxy.role.reqRoleUp()
    } else if (vo) {
      zq.proxy.partner.reqUpgrade(vo.code)
    }
  }

  /** Figures reach over their neighbours' cards: all cards lie below all figures. */
  private layCard(): void {
    const shell = this.node.parent
    const cells = shell?.parent
    const { card } = this
    // Transform events can also come while the cell has no unit; the background then stays where
    // it is.
    if (!shell || !cells || !card?.isValid || !this.data?.vo) {
      return
    }
    if (card.parent !== cells) {
      card.removeFromParent()
      // At index 0 it lies behind the shells of all cells. The loose pin leaves its position to
      // the line at the end, which can copy the shell's coordinates because both now have the same
      // parent.
      cells.addChild(card, 0)
      this.get(card, Layout, { pin: { loose: true } })
    }
    card.setPosition(shell.x, shell.y)
  }

  /**
   * Undoes `layCard`; without it, the background would stay behind among the cells after this one
   * was emptied. Does nothing if it is already at home.
   */
  private takeCardBack(): void {
    const { card } = this
    if (card?.isValid && card.parent !== this.node) {
      card.removeFromParent()
      this.node.addChild(card, 0)
      this.get(card, Layout, { pin: { centreX: 0, centreY: 0 } })
    }
  }

  // ---------------------------------------------------------------- first: frames, words, the button

  protected override drawFrame(vo: Unit): void {
    const isHero = vo instanceof RoleVO
    const slot = isHero ? HERO_SLOT : (vo.quality ?? 0)
    this.layCard()
    // Cards of this race have their frame in `imgCard2`, and `drawEffects` empties this one.
    if (vo.cfg?.camp !== Race.Creation) {
      this.updateImg(this.card, `partner1#card_ys_${slot}`, false)
    }
    // Digits are cut from a partner's name, so "Abc2" becomes "Abc". The hero's name is the
    // player's own and keeps them.
    this.drawPlates(vo, slot, isHero ? vo.name : vo.name.replace(/\d/g, ''))
    this.showGrowth(this.hasBadge(vo), [-8, -8], 'btnArea')
    this.drawButton(vo)
  }

  private hasBadge(vo: Unit): boolean {
    return vo instanceof RoleVO
      ? HERO_BADGES.some((badge) => (zq.rd.checkRedTimes(badge) ?? 0) > 0)
      : CardModel.ins.checkUpStarRdByCode(vo.code) || CardModel.ins.checkHuaShengRdByCode(vo.code)
  }

  private drawButton(vo: Unit): void {
    const isHero = vo instanceof RoleVO
    // Both plans have the same form, so the code below needn't ask again whose it is.
    const plan = isHero ? RoleModel.ins.onGetRoleCanUpLv() : CardModel.ins.onGetCardCanUpLvByCode(vo.code)
    // No configuration for one level further means that the unit is at the top.
    const isTop = !vo.getLevelCfg(1)
    this.get('barLevel', ProgressBar, { progress: breakProgress(vo as CardVO | RoleVO) })
    this.updateImg('barLevel.the bar', `partner1#prog_lv${plan.isBreak || isTop ? 3 : 2}_g3`, false)
    // An empty price means there is nothing to buy: the button gives way to the sign in `imgMax`.
    const hasCost = plan.cost.length > 0
    this.setShown('btnUp', hasCost)
    this.setShown('imgCost', hasCost)
    this.setShown('imgMax', !hasCost)
    if (hasCost) {
      this.get('btnUp', ComBuyButton)
        ?.setCostColor(Cost.enough)
        .setCostColor1(Cost.missing)
        .setCost(plan.cost)
        .setActionText(levelWords(this, plan))
        .setBgImg(plan.isBreak ? BgTypes.Small_Green : BgTypes.Small_Yellow)
        .setGray(!plan.canUp)
        .showGrowth(!!plan.upgradeRed)
    }
    // The hero's name is the one that `GUIDED` in PartnerPage.ts waits for. Partners are numbered
    // from 1 by place: index 2 gives `PartnerPageItem.btnUp3`.
    this.registerGuide(isHero ? 'PartnerPageRoleItem.btnUp' : `PartnerPageItem.btnUp${this.index + 1}`, 'btnUp')
  }

  // ---------------------------------------------------------------- then: figure and effects

  protected override drawEffects(vo: Unit): void {
    const isCreation = vo.cfg?.camp === Race.Creation
    this.updateImg('imgCard2', isCreation ? 'partner1#card_ys_55' : '', false)
    if (isCreation) {
      this.updateImg(this.card, '', false)
      zq.display.addSkeleton(Effect.creation, this.get('nodeCreation'), { loop: true, isAutoPlay: false })
    } else {
      this.stopEffect('nodeCreation')
    }
    this.drawFigure(vo)
    this.drawProgress(vo as CardVO | RoleVO)
    drawTag(this, 'effect1', this.tagOf(vo))
  }

  private drawFigure(vo: Unit): void {
    const { skeletonId } = vo
    // A redraw with the same figure, after a new level for example, doesn't start its pose from
    // the beginning.
    if (skeletonId !== this.shownModel) {
      this.shownModel = skeletonId
      zq.display.addSkeleton(skeletonId, this.get('nodeModel'), {
        actName: 'stand2',
        loop: true,
        isAutoPlay: true,
        tag: UIID.PartnerPage,
        suffix: vo.getSkinSuffix(),
      })
    }
  }

  private drawProgress(vo: CardVO | RoleVO): void {
    const progress = breakProgress(vo)
    const { level, break_level } = vo
    // A full bar glows only if a further level exists. `seen` starts with a progress of 0, so a
    // bar that is full at the first drawing glows too.
    if (progress < 1 || !vo.getLevelCfg(1)) {
      this.stopEffect('nodeBar')
    } else if (progress !== this.seen.progress) {
      zq.display.addSkeleton(Effect.fullBar, this.get('nodeBar'), { loop: true, isAutoPlay: true })
    }
    // Going from level 10 to 11 plays the effect, and so does a break, which raises `break_level`.
    // The first drawing compares with NaN and stays quiet.
    if (level > this.seen.level || break_level > this.seen.break_level) {
      zq.display.addSkeleton(Effect.levelUp, this.get('nodeLevelUp'), { isAutoPlay: true, isAutoRemove: true })
    }
    // Has to come last, as the comparisons above need the former values.
    this.seen = { level, break_level, progress }
  }

  private tagOf(vo: Unit): number {
    const { checks } = this
    // The first match wins: a star goes before a skin to wear, and that before the last tag.
    if (checks.checkRed(vo) || checks.checkSkinUpRed(vo)) {
      return TagKind.star
    }
    return checks.checkSkillSkin(vo) ? TagKind.wear : checks.checkHuaSheng(vo) ? TagKind.sage : TagKind.none
  }

  // ---------------------------------------------------------------- at last: its power

  protected override drawRest(vo: Unit): void {
    // `drawPlates` sets this height in the first stage, so it is ready by now.
    const isLong = (this.get('imgTips')?.height ?? 0) > PLATE_ROOM
    this.get('labPower', Layout, { pin: isLong ? POWER.beside : POWER.below })
    if (vo instanceof RoleVO) {
      // The hero's line tells `click_hurt` under its own label, not the power.
      this.updateLabel('labPower', `${this.localized('role.djsh')}：${MathUtls.toOneSimple(vo.click_hurt)}`)
    } else {
      this.drawPower(vo.power)
    }
  }

  override dataCleared(): void {
    this.takeCardBack()
    // The figure is disposed of below. If its id stayed here, the next unit with the same skeleton
    // would get no figure.
    this.shownModel = 0
    // Otherwise the next unit would be measured against this one's level and could play the effect
    // without having risen.
    this.seen = UNSEEN
    for (const image of ['imgTips', 'imgRect', 'imgRace', 'imgStard', 'imgCard2', 'imgHS']) {
      this.updateImg(image, '')
    }
    this.updateImg(this.card, '')
    for (const label of ['labName', 'labLevel', 'labPower']) {
      this.updateLabel(label, '')
    }
    this.setShown('btnUp', false)
    this.setShown('imgCost', false)
    this.get('barLevel', ProgressBar, { progress: 0 })
    for (const place of ['nodeModel', 'nodeBar', 'nodeCreation']) {
      this.stopEffect(place)
    }
    drawTag(this, 'effect1', TagKind.none)
  }
}

/** A free place of the line-up; a tap leads to where it can be filled. */
export class PartnerPageEmptyItem extends PageCell {
  override initEvents(): void {
    // The whole place can be tapped, as it has no button of its own.
    this.makeButton(this.node, openLineUp)
  }

  /**
   * The base class demands these three. `dataChanged` doesn't reach them here, since a free place
   * has no unit.
   */
  protected override drawFrame(): void {}
  protected override drawEffects(): void {}
  protected override drawRest(): void {}
}

// The names by which the `is` in the prefab finds these classes.
register('PartnerPageRoleItem', PartnerPageRoleItem)
register('PartnerPageEmptyItem', PartnerPageEmptyItem)
