/*
 * Draws one place of a line-up: ground, race, job, stars, level and moving figure of a card or a
 * role, or an empty place when there is no unit. updateImage stores what to show and draws at once
 * if the view is already shown; otherwise initShow draws the stored values later. Both end in
 * redraw, which fills the flat parts and then leaves the realm label and the skeleton to two
 * helpers. The skeleton last drawn is remembered, so that a redraw with the same one doesn't add
 * it again.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { QualityType } from '../../app/items/GameEnum'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { CardVO } from '../../partners/CardVO'
import { RoleVO } from '../../role/RoleVO'
import { BaseViewComp, ComStars, SkeletonComponet } from '../../ui'

export type Standing = CardVO | RoleVO
/** Side of a figure. Enemies look in the other direction. */
export const Side = { own: 1, enemy: 2 } as const
export type Side = (typeof Side)[keyof typeof Side]

/** opacity of a unit that has fallen */
const FAINT = 178

/** Shows a place of a line-up, with the figure of its unit. */
export class PartnerFormatImage extends BaseViewComp {
  protected unit: Standing | null = null
  protected side: Side = Side.own
  private shadow = '0'
  /**
   * Skeleton id that was drawn last; 0 means no figure.
   */
  private shownSkeleton = 0

  override initShow(): void {
    this.redraw()
  }

  /** Sets the unit. `shadow` is the look of an empty place. */
  updateImage(unit?: Standing | null, side: Side = Side.own, shadow = '0'): this {
    this.unit = unit ?? null
    this.side = side
    this.shadow = shadow
    if (this.isShow) {
      this.redraw()
    }
    return this
  }

  protected redraw(): void {
    const { unit, shadow } = this
    const cfg = unit?.cfg
    // A role counts as having no stars here, so its star row turns transparent below.
    const star = unit instanceof CardVO ? unit.star : 0
    this.updateImg('imgShadow', `common1#buzhend_${unit?.quality ?? shadow}`, false)
    this.updateImg('imgRace', cfg?.camp ? `common1#zhongzu${cfg.camp}` : '', false)
    this.updateImg('imgJob', cfg?.orienta ? `common1#zhiye${cfg.orienta}` : '', false)
    this.get('compStars', ComStars)?.setStars(star)
    this.updateLabel('labLevel', `Lv.${unit?.level ?? 0}`)
    this.drawRealm()
    this.setShown('nodeInfo', unit instanceof CardVO && unit.getHpRate() > 0)
    this.get('compStars', { opacity: star > 0 ? 255 : 0 })
    this.drawFigure()
  }

  private drawRealm(): void {
    const stage = this.unit instanceof RoleVO ? this.unit.getRefiningBreakCfg() : null
    const label = this.updateLabel('labDesc', stage?.name1 ?? '')
    if (label) {
      label.colour = stage ? CfgUtils.getQualityColor(stage.quality ?? 0, QualityType.Format) : '#ffffff'
    }
  }

  private drawFigure(): void {
    const { unit, side } = this
    // The opacity is set before the comparison below, so that a unit that falls while its skeleton
    // stays the same still turns faint. An empty place gives undefined, not 0, and so gets 255.
    const place = this.get('nodeSpine', { opacity: unit?.getHpRate() === 0 ? FAINT : 255 })
    const skeleton = unit?.skeletonId ?? 0
    if (skeleton === this.shownSkeleton) {
      return
    }
    this.shownSkeleton = skeleton
    if (!unit) {
      place?.getComponent(SkeletonComponet)?.dispose()
      return
    }
    zq.display.addSkeleton(skeleton, place, {
      actName: 'stand2',
      loop: true,
      isAutoPlay: true,
      flip: side === Side.enemy,
      suffix: unit.getSkinSuffix(),
      tag: unit.options?.uiid ?? UIID.PartnerFormatPage,
    })
  }
}

register('PartnerFormatImage', PartnerFormatImage)
