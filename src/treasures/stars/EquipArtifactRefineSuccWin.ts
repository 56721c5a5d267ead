/*
 * Shows what a treasure has gained with its last star: stars, attributes and skills, each before
 * and after. The earlier state isn't stored but derived from the present treasure, and drawNews
 * pairs the two states into rows for the list items. Closing the window sends two events, one of
 * them chosen by the kind of treasure.
 */
import { AttrEnum } from '../../app/attributes/AttrEnum'
import type { AttrLine } from '../../app/attributes/attrLine'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { SkillIcon } from '../../items/widgets/SkillIcon'
import { BEHIND_NEWS, edition, playHeadline } from '../../partners/growth/headline'
import { BaseItem, BaseWinComp, ComStars, XListItem } from '../../ui'
import type { TreasureVO } from '../TreasureVO'
import { twinOf } from '../twins'

interface AttrNews {
  readonly before: AttrLine | undefined
  readonly after: AttrLine | undefined
}
interface SkillNews {
  readonly owner: TreasureVO
  readonly skill: number
  readonly before: number
  readonly after: number
}

/** Draws a treasure's values before and after the last step. */
export function drawNews(view: BaseWinComp, treasure: TreasureVO, earlier: () => TreasureVO): void {
  // The icon gets a copy that can't be clicked, which leaves the treasure's own options alone.
  view.get('BaseItem', BaseItem, { data: treasure.clone().carry({ canClick: false }) })
  // the earlier treasure is only lent: everything is read before it is asked for again
  const before = earlier().getAttributes().toDescriptions()
  const known = earlier().getSkills(true)
  const after = treasure.getAttributes().toDescriptions()
  // Lines are paired by position, so an attribute beyond the end of the earlier list has no
  // `before`.
  view.updateXList(
    'listAttr',
    after.map((line, at): AttrNews => ({ before: before[at], after: line })),
  )
  const levels = treasure.getSkills(true)
  // The rows follow the earlier skills and find the new level at the same position; where there is
  // none, the old level is repeated. A skill at 1 that now stands at 2 gives a row from 1 to 2.
  const skills = known.map(([skill, level], at): SkillNews => {
    return { owner: treasure, skill, before: level, after: levels[at]?.[1] ?? level }
  })
  view.setShown('skillsNode', skills.length > 0)
  view.updateXList('listSkill', skills)
}

/** A treasure has gained a star. */
export class EquipArtifactRefineSuccWin extends BaseWinComp<TreasureVO> {
  override _darkAlpha = BEHIND_NEWS

  override initView(): void {
    const { _vdata: treasure } = this
    // The treasure already has its new star, so the earlier one is asked for with an offset of -1.
    this.get('starsBefore', ComStars)?.setStars(treasure.getTempByStar(-1).star)
    this.get('starsAfter', ComStars)?.setStars(treasure.star)
    // Passed as a function, because drawNews has to ask for the lent treasure afresh for
    // attributes and for skills.
    drawNews(this, treasure, () => treasure.getTempByStar(-1))
    playHeadline(this.get('effNode'), edition(50000119, 50000098))
  }

  override onDispose(): void {
    zq.gms.dispatchEvent('ArtifactRefineSuccClose')
    zq.gms.dispatchEvent(twinOf(this._vdata).events.block, false)
  }
}

/** An attribute before and after. */
export class EquipRefineSuccAttrItem extends XListItem<AttrNews> {
  override dataChanged(): void {
    const { before, after } = this.data
    // The earlier line names the attribute; for a new one the later line steps in, and the old
    // value stays blank.
    const line = before ?? after
    this.updateImg('imgAttr', AttrEnum.getAttrIcon(line?.key ?? 0))
    this.updateLabel('lbAttrName', `${line?.name ?? ''}  ${before?.showValue ?? ''}`)
    this.updateLabel('lbNextVal', after?.showValue ?? '')
  }
}

/** A skill before and after. */
export class RefineSuccSkillItem extends XListItem<SkillNews> {
  override dataChanged(): void {
    const { owner, skill, before, after } = this.data
    for (const [place, level] of [
      ['skillBefore', before],
      ['skillAfter', after],
    ] as const) {
      // A skill at level 0 borrows the config of level 1, so there is something to draw, while
      // `level` stays 0 and isLock marks it as locked.
      const cfg = CfgUtils.getSkillEffByCode(skill, Math.max(level, 1))
      const shown = { cfg, owner: owner, level, isLock: level <= 0, isGray: false, showLevel: true }
      this.get(place, SkillIcon)?.setData(shown)
    }
  }
}

register('EquipRefineSuccAttrItem', EquipRefineSuccAttrItem)
register('RefineSuccSkillItem', RefineSuccSkillItem)
