// Draws the own skill of a divine power.
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { zq } from '../../app/zq'
import { SkillIcon } from '../../items/widgets/SkillIcon'
import type { BaseViewComp } from '../../ui'
import type { BeautyVO } from '../BeautyVO'
import { asOwner } from '../screens'

/** Colours of the description, and of the numbers in it. */
export const OnPaper = { words: '6f5a49', numbers: '188d1b' } as const
export const OnGlass = { words: 'e8dcc0', numbers: '9bdc85' } as const

interface SkillPower {
  readonly energy: number
  readonly cd: number
}

/** Energy that the skill takes, and rounds until the next use. */
export function costOf(skill: number): SkillPower {
  const row = zq.cfg.get('Skill').get('SkillConfig').get(skill)
  return { energy: row?.skill_energy ?? 0, cd: row?.cd ?? 0 }
}

/** Fills `SkillIcon`, `labSkillName` and `labSkillDec`. */
export function drawSkill(view: BaseViewComp, vo: BeautyVO, colours: typeof OnPaper | typeof OnGlass): void {
  const effect = vo.getSkillEffCfg()
  view.get('SkillIcon', SkillIcon)?.setData({
    cfg: effect,
    owner: asOwner(vo),
    level: vo.getSkillLevel(),
    showLevel: false,
    isGray: false,
  })
  view.updateLabel('labSkillName', `${effect?.name ?? ''} Lv.${vo.getSkillLevel()}`)
  const words = CfgUtils.setDescColor(CfgUtils.transferCfgDesc(effect?.dec_full ?? effect?.dec), colours.numbers)
  view.updateRichText('labSkillDec', [{ text: words, textColor: colours.words }])
}
