/*
 * Fills a small window for one skill with its name, icon, cooldown, description and, for a skill
 * of a bound flame, the name of that partner. All of it depends on the config row found from the
 * window's data: without a row the window closes before anything is drawn.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { QualityType } from '../../../app/items/GameEnum'
import { zq } from '../../../app/zq'
import { getSkillCfgForTips, isPassive, type SkillData, SkillIcon } from '../../../items/widgets/SkillIcon'
import { cooldownWords } from '../../../partners/skills/skillLevels'
import { BaseWinComp, TipsColor } from '../../../ui'
import { skillColour } from '../skills'

const EXCLUSIVE = 'd4b289'

/** Explains a skill of a soul or a flame. */
export class SoulTipsWin extends BaseWinComp<SkillData> {
  override _darkAlpha = 0

  override initView(): void {
    const { owner = null, level = 1 } = this._vdata
    const row = getSkillCfgForTips(this._vdata)
    if (!row) {
      this.close()
      return
    }
    this.updateLabel('labelName', { text: row.name ?? '', colour: skillColour(row.id, QualityType.TipsName) })
    this.get('SkillIcon', SkillIcon)?.setData({ cfg: row, owner, level, isGray: false, showLevel: false })
    this.setShown('labelCd', !isPassive(row.id))
    this.updateLabel('labelCd', cooldownWords(row.id))
    this.updateRichText('richDesc', [{ text: CfgUtils.transferCfgDesc(row.dec), textColor: TipsColor.skillRule }])
    this.drawExclusive(row.id)
  }

  /**
   * Searches backwards, from the skill to the first flame whose skill_id list contains it. No such
   * flame, a flame without partner_id and a partner without a name all end in an empty name, which
   * hides the line.
   */
  private drawExclusive(skill: number): void {
    const flame = zq.cfg
      .get('Equip')
      .get('EquipFlame')
      .values.find(({ skill_id }) => skill_id?.includes(skill))
    const name = flame?.partner_id ? (CfgUtils.getCfgByCode(flame.partner_id)?.name ?? '') : ''
    this.setShown('richExclusive', name !== '')
    this.updateRichText('richExclusive', [
      { text: name && this.localized('equip.shuxingxiandingjihuo', [name]), textColor: EXCLUSIVE },
    ])
  }
}
