/*
 * Shows the hero in the panel made for partners: figure, rank, skills, attributes and the price of
 * the next level. `updateInfo` redraws everything from the hero's present state, while the level
 * button follows the plan of `RoleModel`. In a preview the buttons that would change him are
 * hidden and his skills appear at level 1. Levelling itself is left to the role proxy.
 */
import { Ask } from '../../../../proto'
import { AttrEnum } from '../../../app/attributes/AttrEnum'
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { QualityType } from '../../../app/items/GameEnum'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { openOther } from '../../../items/otherViews'
import { drawLevelButton } from '../../../partners/detail/levelButton'
import { CommonInfoPanel } from '../../../partners/info/CommonInfoPanel'
import { RoleModel } from '../../RoleModel'
import type { RoleVO } from '../../RoleVO'
import { standHero } from '../figure'
import { skillCells } from '../occupation/occupations'

/**
 * Skeleton played once the server has accepted a change of occupation.
 */
const CHANGED = 51001201
/** of the page on which sex is chosen: an existing role changes it */
const CHANGES = 1
/**
 * Colours of the price on the level button, for what is held and what is lacking.
 */
const Price = { enough: '7a5334', missing: 'ca2626' } as const

/** The hero as partners are shown: strength, skills, the next level. */
export class RoleLevelInfoPanel extends CommonInfoPanel {
  protected override readonly changingButtons = ['btnUpLevel', 'btnReset', 'btnPreview', 'btnSex']

  /**
   * Skeleton drawn last, with 0 for none yet. `updateInfo` runs often, and comparing with this
   * keeps an unchanged figure from being put up again.
   */
  private figureId = 0

  /**
   * The base class types `vo` for partners; here it holds the hero, so the cast goes through
   * `unknown`.
   */
  private get hero(): RoleVO {
    return this.vo as unknown as RoleVO
  }

  override initEvents(): void {
    super.initEvents()
    this.setOnClickButton('btnReset', () => openOther('RoleOccWin'))
    this.setOnClickButton('btnSex', () => openOther('CreateRolePage', { type: CHANGES }))
    this.onResActionSuc(Ask.changeOccupation, this.celebrate)
    this.registerGuide('CommonInfoPanel.btnReset', 'btnReset')
  }

  protected override updateInfo(): void {
    // A redraw may come before any hero has been set.
    if (!this.vo) {
      return
    }
    const { hero } = this
    this.drawHead(hero)
    this.setSkeleton()
    this.updateXList('listAttr', hero.getAttributes().toDescriptions(AttrEnum.DescType.BasicValue))
    // A skill at level 0 is drawn grey. In a preview every skill counts as level 1, so none is
    // grey.
    const skills = hero.getCommonSkills().map(([skill, level]) => [skill, this.isPreview ? 1 : level] as const)
    this.updateXList(
      'listSkill',
      skillCells(skills, hero).map((cell) => ({ ...cell, isGray: cell.level === 0 })),
    )
    this.updateUpLevelInfo()
    this.updateBg()
  }

  private drawHead(hero: RoleVO): void {
    const { qualification, quality, name, level } = hero
    this.setShown('imgZz', qualification > 0)
    this.updateImg('imgZz', qualification > 0 ? `common1_zh#zz${qualification}` : '')
    const label = this.updateLabel('labName', name)
    if (label) {
      label.colour = CfgUtils.getQualityColor(quality, QualityType.Drak)
    }
    // Without a refining row the rank is 0, which picks both the picture `img_lv0` and the colour
    // of quality 0.
    const rank = hero.getRefiningBreakCfg()?.quality ?? 0
    this.updateImg('imgRealm', `common1#img_lv${rank}`, false)
    const realm = this.updateLabel('labRealm', hero.getRefiningName())
    if (realm) {
      realm.colour = CfgUtils.getQualityColor(rank, QualityType.Drak)
    }
    this.updateLabel('labLevel', this.localized('cards.dengji', level))
  }

  protected override priviewHideBtn(): void {
    for (const name of this.changingButtons) {
      this.setShown(name, false)
    }
  }

  protected override updateUpLevelInfo(): void {
    // An empty cost means that no step is left, so `imgMax` takes the button's place. A step he
    // cannot pay for still has a cost, so the button stays and shows the price. In a preview
    // neither is shown.
    const plan = RoleModel.ins.onGetRoleCanUpLv()
    const hasCost = plan.cost.length > 0
    this.setShown('imgMax', !hasCost && !this.isPreview)
    this.setShown('btnUpLevel', hasCost && !this.isPreview)
    if (hasCost) {
      drawLevelButton(this, 'btnUpLevel', plan)?.setCostColor(Price.enough).setCostColor1(Price.missing)
    }
  }

  protected override clickUpLevel(): void {
    // The proxy chooses what a click does: it asks for levels, opens the break, or shows what is
    // lacking.
    zq.proxy.role.reqRoleUp()
  }

  private celebrate(): void {
    zq.display.addSkeleton(CHANGED, this.get('nodeChange'), { isAutoPlay: true })
  }

  /** The figure changes only with his looks. */
  protected override setSkeleton(): undefined {
    const { skeletonId } = this.hero
    if (skeletonId !== this.figureId) {
      this.figureId = skeletonId
      standHero(this.get('nodeModel'), this.hero)
    }
  }
}

register('RoleLevelInfoPanel', RoleLevelInfoPanel)
