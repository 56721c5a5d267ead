import { AttrEnum } from '../../app/attributes/AttrEnum'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { zq } from '../../app/zq'
import { hasView } from '../../items/otherViews'
import type { SkillData } from '../../items/widgets/SkillIcon'
import { type BaseViewComp, uiidOf } from '../../ui'
import { CardModel } from '../CardModel'
import type { CardVO } from '../CardVO'
import { drawLevelButton } from './levelButton'

/** A skill at its level; a sage stage lifts it by one. */
export function skillAt(card: CardVO, place: number, [skill, level]: readonly [number, number]) {
  const [quality] = zq.cfg.get('Partner').get('Config').sage_quality
  const refining = card.getRefiningSkills()[place]
  const isSage = refining !== undefined && card.quality >= quality
  const known = level > 0 && CfgUtils.getSkillEffByCode(skill, level, true) ? level : 1
  return {
    cfg: CfgUtils.getSkillEffByCode(skill, known + Number(isSage)),
    isSage,
    isAwake: (refining?.[1] ?? 0) > 0,
  }
}

/** The place for the skill of a skin; empty until the player has chosen one. */
export function skinSkillCell(owner: CardVO, isPreview: boolean): SkillData {
  const { skinSkill } = owner
  return {
    cfg: skinSkill ? CfgUtils.getSkillEffByCode(skinSkill, 1) : null,
    owner,
    skinSkill: true,
    skinId: skinSkill,
    isPreview,
  }
}

export function detailSkills(card: CardVO, isShownOnly: boolean): SkillData[] {
  const current = card.getCommonSkills()
  const cells: SkillData[] = card.getCommonSkills(null, true).map((skill, place) => {
    const { cfg, isSage, isAwake } = skillAt(card, place, skill)
    return {
      cfg,
      owner: card,
      isGray: !isShownOnly && (current[place]?.[1] ?? 0) === 0,
      showJueX: isSage,
      isJX: !isShownOnly && isAwake,
    }
  })
  const hasSkins = !card.cfg?.skin_limit && !isShownOnly
  return hasSkins ? [...cells, skinSkillCell(card, false)] : cells
}

/** Skills, attributes, and the next level. Tells whether a skill can be awakened. */
export function drawLevelPage(view: BaseViewComp, card: CardVO, isShownOnly: boolean): boolean {
  const skills = detailSkills(card, isShownOnly)
  view.updateXList('listSkill', skills)
  view.updateXList('listAttr', card.getAttributes().toDescriptions(AttrEnum.DescType.BasicValue))
  const plan = CardModel.ins.onGetCardCanUpLvByCode(card.code)
  const hasCost = plan.cost.length > 0
  // the way to the hero's level, which holds the partner back, unless the partner is at the top
  view.setShown('boxHero', plan.isEqualLv && hasCost && !isShownOnly && hasView(uiidOf('RoleInfoPage')))
  view.setShown('btnUpLevel', hasCost && !isShownOnly)
  view.setShown('imgMax', !hasCost && !isShownOnly)
  if (hasCost && !isShownOnly) {
    drawLevelButton(view, 'btnUpLevel', plan)?.setGray(!plan.canUp)
  }
  return skills.some(({ showJueX }) => showJueX)
}
