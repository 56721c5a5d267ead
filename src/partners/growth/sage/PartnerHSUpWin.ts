/*
 * Fills the window shown after a partner gains a stage: icon and name of the stage before and
 * after, the attributes that rose, and a skill or a skin that came with it. It reads the partner
 * after the change, so the stage he left is looked up with offset -1. A god level above 0 switches
 * the rows, the headline and the skill part to the god chain. Closing it may announce a new skin
 * and then sends PartnerHSUpClose, on which the ladder panel lifts its input cover.
 */
import { AttributesVO } from '../../../app/attributes/AttributesVO'
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { QualityType } from '../../../app/items/GameEnum'
import { GameEvent, models } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { SkillIcon } from '../../../items/widgets/SkillIcon'
import { BaseWinComp, XListItem } from '../../../ui'
import { CardModel } from '../../CardModel'
import type { CardVO } from '../../CardVO'
import { PartnerFormatItem } from '../../cells/PartnerFormatItem'
import type { PartnerSageRow } from '../../tables'
import { type Change, changesOf, risingPlaces } from '../changes'
import { BEHIND_NEWS, playHeadline } from '../headline'

const Headline = { god: 50000134, sage: 50000136 } as const
const GLOW = 51001074
const NONE = 'common.none'

/**
 * A row with id 0 counts as no stage, just like null. The empty path is also what hides the left
 * icon in initView.
 */
const pictureOf = (row: PartnerSageRow | null): string => (row && row.id > 0 ? `picture@sage/${row.icon_id}` : '')

/** A stage that was reached, and its gains. */
export class PartnerHSUpWin extends BaseWinComp<CardVO> {
  override _darkAlpha = BEHIND_NEWS

  override initView(): void {
    const { _vdata: vo } = this
    const [before, after] = this.getSteps(vo)
    this.get('PartnerFormatItem', PartnerFormatItem, { data: { vo, other: { textType: QualityType.Drak } } })
    this.updateImg('imgNowJie', pictureOf(before), false)
    this.setShown('imgNowJie', pictureOf(before) !== '')
    this.updateImg('imgNextJie', pictureOf(after), false)
    this.updateLabel('lbJieLeft', before?.state_name || this.localized(NONE))
    this.updateLabel('lbJieRight', after?.state_name ?? '')
    const field = `attribute_${vo.cfg?.orienta ?? 0}` as const
    const linesOf = (row: PartnerSageRow | null) => AttributesVO.create(row?.[field]).toDescriptions()
    // the attributes of god stages are added to those of the last sage stage
    const earlier = vo.god_level > 0 ? vo.getGodCfg(-1) : before
    this.updateXList('listAttr', changesOf(linesOf(earlier), linesOf(after)))
    playHeadline(this.get('effNode'), vo.god_level > 0 ? Headline.god : Headline.sage)
    this.drawSkill(vo)
  }

  /**
   * The stage that was left and the one that was reached. If the god row below is null or has id
   * 0, the partner has just come from the sage chain, so his present sage stage stands on the
   * left.
   */
  private getSteps(vo: CardVO): [PartnerSageRow | null, PartnerSageRow | null] {
    if (vo.god_level > 0) {
      const earlier = vo.getGodCfg(-1)
      return [earlier && earlier.id > 0 ? earlier : vo.getRefiningCfg(), vo.getGodCfg()]
    }
    return [vo.getRefiningCfg(-1), vo.getRefiningCfg()]
  }

  /** God stages teach nothing. */
  private drawSkill(vo: CardVO): void {
    const levels = vo.getRefiningCfg()?.skills_lv
    const places = vo.god_level > 0 ? [] : risingPlaces(vo.getRefiningCfg(-1)?.skills_lv, levels)
    // Takes the first raised place whose skill has a config at level 1. Without one the place is
    // -1, which finds no skill and keeps the box hidden.
    const place = places.find((at) => CfgUtils.getSkillEffByCode(vo.cfg?.skill?.[at] ?? 0, 1, true)) ?? -1
    const skill = vo.cfg?.skill?.[place]
    // The skill has precedence, so the two boxes are not shown together.
    const hasSkin = !skill && this.hasSkin(vo)
    this.setShown('boxSkill', !!skill)
    this.setShown('skinNode', hasSkin)
    if (skill) {
      // A level of 0 or none is read as 1.
      const cfg = CfgUtils.getSkillEffByCode(skill, levels?.[place] || 1)
      const shown = { cfg, owner: vo, isGray: false, showLevel: false, showJueX: true, isJX: true }
      this.get('SkillIcon1', SkillIcon)?.setData(shown)
      this.updateLabel('lbSkillName1', cfg?.name ?? '')
      this.updateLabel('lbSkillLevel1', '')
      zq.display.addSkeleton(GLOW, this.get('imgKuang'), { isAutoPlay: true, loop: true })
    } else if (hasSkin) {
      this.updateLabel('lbSkin', this.localized('huasheng.lockSkin', vo.name))
    }
  }

  /** The last sage stage has just given a skin that the player didn't have. */
  private hasSkin(vo: CardVO): boolean {
    const skin = vo.cfg?.sage_skin ?? 0
    const isNew = !vo.actSkins.includes(skin) || CardModel.ins.isSkinUnseen(skin)
    return skin > 0 && isNew && vo.god_level === 0 && !vo.getRefiningCfg(1)
  }

  /**
   * Asks hasSkin again, so a skin whose line gave way to a skill is still announced here.
   */
  override onDispose(): void {
    const { _vdata: vo } = this
    if (this.hasSkin(vo)) {
      models.RoleModel.showNewWin(vo.cfg?.sage_skin ?? 0)
    }
    zq.gms.dispatchEvent(GameEvent.PartnerHSUpClose)
  }
}

/** An attribute that the stage has raised. */
export class PartnerHSUpItem extends XListItem<Change> {
  override dataChanged(): void {
    const { name, before, after } = this.data
    this.updateLabel('lbAttrName', name)
    this.updateLabel('lbNowVal', before)
    this.updateLabel('lbNextVal', after)
  }
}

register('PartnerHSUpItem', PartnerHSUpItem)
