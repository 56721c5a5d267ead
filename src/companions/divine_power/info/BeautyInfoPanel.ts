/*
 * Adapts the shared panel of divine powers to the older page: it swaps some screens, adds a glow
 * and a bar of held chips, and lets gains rise when a level or star is requested. The base class
 * calls the overridden drawing and asking methods, which mostly run its own version first and then
 * add to it. Both `askLevels` and `onStar` end in `rollGains`, which works out the gains from the
 * tables and doesn't wait for the answer.
 */
import { AttrEnum } from '../../../app/attributes/AttrEnum'
import type { AttrLine } from '../../../app/attributes/attrLine'
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { GameUtils } from '../../../app/items/GameUtils'
import { aside, heed } from '../../../app/reads'
import { models, UIID } from '../../../app/registry'
import { Tip } from '../../../app/tips'
import { big } from '../../../app/utils/big'
import { MathUtls } from '../../../app/utils/MathUtls'
import { zq } from '../../../app/zq'
import { type Node, ProgressBar, register } from '../../../engine'
import { ComBuyButton, coloured, XList } from '../../../ui'
import type { BeautyVO } from '../../BeautyVO'
import type { Figure } from '../../page/CompanionPanel'
import type { CompanionScreens, LevelPlan } from '../../screens'
import { GodtonInfoPanel } from '../page/GodtonInfoPanel'
import { LEVEL, POWER } from '../screens'
import { BeautyBaseItem } from './BeautyBaseItem'

/**
 * Delay from one gain label to the next; the third one waits 2 * 0.3 = 0.6.
 */
const BETWEEN = 0.3
const GAIN_TIP = 'gui/common/AttrRollTip'
const { BasicValue } = AttrEnum.DescType
/** effect behind the shown divine power */
const GLOW = 51006001
const TAG = UIID.PartnerInfoWin

/**
 * Shows a divine power without its law. Levels and stars are requested without a question, and the gains rise from the
 * attributes.
 */
export class BeautyInfoPanel extends GodtonInfoPanel {
  /**
   * The entries after the spread replace those of `POWER`. A reset needs a `level_id` above 1.
   */
  protected override readonly screens: CompanionScreens<BeautyVO> = {
    ...POWER,
    level: { ...LEVEL, tellsShortage: true, keepsWaysShut: true },
    second: undefined,
    reset: { view: 'BeautyResetWin', can: ({ level_id }) => level_id > 1, nothing: Tip.notGrown },
  }

  protected override readonly figures: readonly Figure[] = [
    { place: 'skeModel', actName: 'stand', suffix: 'ui', y: -60, tag: TAG },
  ]

  override initShow(): void {
    // Without this handler a cell has no `Unlocking`, and a tap on a divine power that could be
    // unlocked would ask nothing.
    this.get('tab', XList)?.setInitHandler((cell: Node) => {
      cell.getComponent(BeautyBaseItem)?.setUnlocking(this.unlocking)
    })
    super.initShow()
    this.keepDrawn(this.followTeam)
    zq.display.addSkeleton(GLOW, this.get('boxGlow'), { loop: true, isAutoPlay: true, y: 100, tag: TAG })
  }

  protected override drawHead(vo: BeautyVO, isOwned: boolean): void {
    super.drawHead(vo, isOwned)
    this.updateLabel('lbLevel', vo.levelName)
    this.updateLabel('lbScore', this.localized('beauty.zhan', vo.level_id ? MathUtls.toOneSimple(vo.power) : 0))
  }

  /** Lists the attributes. A divine power that the player lacks has them, too, with the value 0. */
  protected override attributesOf(vo: BeautyVO, isOwned: boolean): AttrLine[] {
    return vo
      .getAttributes()
      .toDescriptions()
      .map(({ key, value }) => CfgUtils.getAttr(key, isOwned ? value : 0))
  }

  /** Draws the buttons. If the player can't pay for the next level, its price is shown all the same. */
  protected override drawButtons(vo: BeautyVO, isOwned: boolean): void {
    super.drawButtons(vo, isOwned)
    this.setShown('boxHeld', isOwned)
    if (!isOwned) {
      return
    }
    // An `upLevel` of 0 with a cost means that the next level exists but can't be paid. The button
    // then shows the first item of the cost and isn't greyed.
    const { upLevel, cost } = LEVEL.plan(vo.code)
    if (upLevel === 0 && cost.length > 0) {
      this.get('btnUp', ComBuyButton)
        ?.setCost(cost.slice(0, 1))
        .setActionText(this.localized('cards.up'))
        .setGray(false)
    }
    // A negative price stands for the highest star: the label shows just the held number and the
    // bar is full. Otherwise 30 of 50 chips fill the bar to 0.6, and 80 of 50 are capped at 1.
    const [held, price] = [vo.getChipsNum(), vo.getNextStarChips()]
    const isTop = price < 0
    this.updateLabel('lbHeld', isTop ? `${held}` : `${held}/${price}`)
    this.get('proHeld', ProgressBar, { progress: isTop ? 1 : Math.min(held / price, 1) })
  }

  /** Sorts the strip anew when divine powers join or leave the main line-up. */
  private followTeam(): void {
    heed(() => models.FormModel.getMain().getBeauties(true))
    aside(() => {
      this.sortAnew()
      this.drawArrows()
    })
  }

  protected override askLevels(vo: BeautyVO, plan: LevelPlan): void {
    super.askLevels(vo, plan)
    this.rollGains(vo, plan.upLevel, 0)
  }

  /**
   * Nothing happens at the highest star. Missing chips bring up a message with the coloured name,
   * and the star is requested once the item check has passed, too.
   */
  protected override onStar(vo: BeautyVO): void {
    const price = vo.getStarPrice()
    if (!this.screens.model().hasNextStar(vo)) {
      return
    }
    if (!vo.isCanUpStar()) {
      const name = coloured(vo.name, vo.colour())
      zq.module.toast(Tip.lacksChips, false, [name])
    } else if (GameUtils.isEnoughItem(price, false, undefined, true)) {
      // The gains are worked out from `vo` as it stands. If it already had the new star, they
      // would be those of the star after it.
      this.rollGains(vo, 0, 1)
      POWER.askStar(vo)
    }
  }

  /** Shows the gain of each attribute as a rising label, one after the other. */
  private rollGains(vo: BeautyVO, levels: number, stars: number): void {
    const parent = this.get('lbAllAttr')
    const before = new Map(
      vo
        .getAttributes()
        .toDescriptions(BasicValue)
        .map(({ key, value }) => [key, value]),
    )
    // `levels` counts from the present level; where no such level exists, the present one is kept.
    const level_id = vo.getLevelCfg(levels)?.id ?? vo.level_id
    // The raised state is set on a temporary object, so `vo` keeps its own level and star.
    const after = vo.getTemp().update({ level_id, star: vo.star + stars }, true)
    for (const [at, { key, value }] of after.getAttributes().toDescriptions(BasicValue).entries()) {
      // An attribute that rises from 1200 to 1350 gives 150; one that is new counts from 0.
      const more = big(value).minus(before.get(key) ?? 0)
      const tip = () => {
        // A delayed label may come due after its parent has been destroyed.
        if (parent?.isValid) {
          const content = MathUtls.toOneSimple(more.toFixed())
          zq.gms.dispatchEvent('UpdateAttrCost', { type: 3, parent, key, content, path: GAIN_TIP })
        }
      }
      if (at === 0) {
        tip()
      } else {
        this.scheduleOnce(tip, at * BETWEEN)
      }
    }
  }
}

register('BeautyInfoPanel', BeautyInfoPanel)
