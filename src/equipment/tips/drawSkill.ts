import { CfgUtils } from '../../app/cfg/CfgUtils'
import { QualityType } from '../../app/items/GameEnum'
import type { PropVO } from '../../items/PropVO'
import { SkillIcon } from '../../items/widgets/SkillIcon'
import type { BaseViewComp } from '../../ui'
import { type SoulSkill, skillColour, skillRow } from '../souls/skills'

const WORDS = 'd4b289'
const NO_NAME = '#fed097'

/** Text keys for an empty place. */
export interface NoSkill {
  readonly name: string
  readonly about: string
}

/** Draws a skill of a soul or flame, with a mark behind its name, or the text for an empty place. */
export function drawSkill(
  view: BaseViewComp,
  at: string | number,
  skill: SoulSkill | null | undefined,
  owner: PropVO | null,
  instead: NoSkill,
  mark = '',
): void {
  const cfg = skill ? skillRow(skill) : null
  view
    .get(`SkillIcon${at}`, SkillIcon)
    ?.setData(cfg && skill ? { cfg, owner, level: skill[1], isGray: false, showLevel: false } : null)
  view.setShown(`imgNoSkill${at}`, cfg === null)
  view.updateLabel(`labSkill${at}`, {
    text: cfg ? `${cfg.name}${mark}` : view.localized(instead.name),
    colour: skill && cfg ? skillColour(skill[0], QualityType.TipsName) : NO_NAME,
  })
  const text = cfg ? CfgUtils.transferCfgDesc(cfg.dec) : view.localized(instead.about)
  view.updateRichText(`richSkill${at}`, [{ text, textColor: WORDS }])
}
