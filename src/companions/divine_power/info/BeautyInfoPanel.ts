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

const CHIPS_MISSING = 901201
const BETWEEN = 0.3
const GAIN_TIP = 'gui/common/AttrRollTip'
const { BasicValue } = AttrEnum.DescType
/** glows behind whoever is shown */
const GLOW = 51006001
const TAG = UIID.PartnerInfoWin

/** Everything about a divine power but its law: levels and stars are asked for at once, and their gains rise. */
export class BeautyInfoPanel extends GodtonInfoPanel {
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

  /** What it would have stands there from the beginning, only without a value. */
  protected override attributesOf(vo: BeautyVO, isOwned: boolean): AttrLine[] {
    return vo
      .getAttributes()
      .toDescriptions()
      .map(({ key, value }) => CfgUtils.getAttr(key, isOwned ? value : 0))
  }

  /** A level beyond the last one still tells its price. */
  protected override drawButtons(vo: BeautyVO, isOwned: boolean): void {
    super.drawButtons(vo, isOwned)
    this.setShown('boxHeld', isOwned)
    if (!isOwned) {
      return
    }
    const { upLevel, cost } = LEVEL.plan(vo.code)
    if (upLevel === 0 && cost.length > 0) {
      this.get('btnUp', ComBuyButton)
        ?.setCost(cost.slice(0, 1))
        .setActionText(this.localized('cards.up'))
        .setGray(false)
    }
    const [held, price] = [vo.getChipsNum(), vo.getNextStarChips()]
    const isTop = price < 0
    this.updateLabel('lbHeld', isTop ? `${held}` : `${held}/${price}`)
    this.get('proHeld', ProgressBar, { progress: isTop ? 1 : Math.min(held / price, 1) })
  }

  /** Who joins or leaves moves in the strip, and nobody else does. */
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

  protected override onStar(vo: BeautyVO): void {
    const price = vo.getStarPrice()
    if (!this.screens.model().hasNextStar(vo)) {
      return
    }
    if (!vo.isCanUpStar()) {
      const name = coloured(vo.name, vo.colour())
      zq.module.toast(CHIPS_MISSING, false, [name])
    } else if (GameUtils.isEnoughItem(price, false, undefined, true)) {
      this.rollGains(vo, 0, 1)
      POWER.askStar(vo)
    }
  }

  /** What so many levels and stars add rises from the attributes, one after the other. */
  private rollGains(vo: BeautyVO, levels: number, stars: number): void {
    const parent = this.get('lbAllAttr')
    const before = new Map(
      vo
        .getAttributes()
        .toDescriptions(BasicValue)
        .map(({ key, value }) => [key, value]),
    )
    const level_id = vo.getLevelCfg(levels)?.id ?? vo.level_id
    const after = vo.getTemp().update({ level_id, star: vo.star + stars }, true)
    for (const [at, { key, value }] of after.getAttributes().toDescriptions(BasicValue).entries()) {
      const more = big(value).minus(before.get(key) ?? 0)
      const tip = () => {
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
