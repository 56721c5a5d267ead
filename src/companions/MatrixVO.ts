/*
 * Describes one matrix: its star prices, skills and attributes, read from its meta record and the
 * Matrix tables. The star row drives most of it, as it holds the prices, the skill levels and the
 * attribute bonus; there are no levels or breaks here. The position in the owner's line-up then
 * decides whether the main skills or the support skill are used.
 */
import type { Message } from '../../proto'
import { velmora } from '../../proto'
import { AttrEnum } from '../app/attributes/AttrEnum'
import { AttributesVO } from '../app/attributes/AttributesVO'
import { CfgUtils } from '../app/cfg/CfgUtils'
import type { ItemPair, MatrixRow, PropRow, SkillPair } from '../app/cfg/rows'
import { zq } from '../app/zq'
import { extraAttributes } from '../items/extraInfo'
import type { PropMeta } from '../items/PropVO'
import { type CompanionTeam, skillsAs } from './CompanionVO'
import { MatrixEnum } from './MatrixEnum'
import { SupportVO } from './SupportVO'
import type { MatrixStarRow } from './tables'

interface MatrixTypes {
  meta: Message<'Matrix'> & PropMeta
  cfg: MatrixRow
  owner: CompanionTeam
}

const matrix = () => zq.cfg.get('Matrix')

export class MatrixVO extends SupportVO<MatrixTypes> {
  /** view that explains its skills */
  get skillWindow(): string {
    return 'MatrixSkillTipsWin'
  }

  override getMetaTemplet(): MatrixTypes['meta'] {
    // Spread last, the inherited template wins over the message default for a shared key.
    return { ...velmora.create('Matrix'), ...super.getMetaTemplet() }
  }

  override getStarCfg(offset = 0): MatrixStarRow | null {
    // Unlike for fairies, no star cap applies here: the table alone decides whether a star exists.
    return matrix().get('Star').get(this.star, offset)
  }

  /** Gives the price of a star. `kind`: 1 for its own chips only, 2 for the other items only, otherwise both. @public */
  getUpStarCost(kind = 0, offset = 0): ItemPair[] {
    const row = this.getStarCfg(offset)
    const chips = row?.[`fragment_cost${this.quality}`]
    // With 20 chips and one helping item, `kind` 0 gives both entries, 1 just the chips and 2 just
    // the item. A missing star row gives an empty list.
    const own: ItemPair[] = chips && kind !== 2 ? [[this.chip, chips]] : []
    return [...own, ...((kind !== 1 && row?.[`fragment_cost_help${this.quality}`]) || [])]
  }

  override getUnLockChips(): number {
    return matrix().get('Config').unlock[this.quality] ?? 0
  }

  override getChipsCfg(): PropRow | null {
    // The chip item is the one whose `image` equals the matrix code; of several matches the first
    // is taken.
    return zq.cfg.get('Prop').get('Prop').getByMap({ image: this.code })[0] ?? null
  }

  // skills

  getMainSkillLevel(): readonly number[] {
    return this.getStarCfg()?.[`skill_up${this.quality}`] ?? []
  }

  getAssistSkillLevel(): number {
    return this.getStarCfg()?.[`skill_help_up${this.quality}`] ?? 0
  }

  getCommonSkills(): [skill: number, level: number][] {
    const levels = this.getMainSkillLevel()
    // Slot numbers start at 1, so slot 1 reads index 0. A slot without a skill or level still
    // yields an entry, filled with 0.
    return MatrixEnum.getMainSlots().map((slot) => [this.cfg?.skills?.[slot - 1] ?? 0, levels[slot - 1] ?? 0])
  }

  getAssitSkills(): [skill: number, level: number][] {
    return [[this.cfg?.skill_help ?? 0, this.getAssistSkillLevel()]]
  }

  /** Gives the skills that the matrix uses at a position. */
  getUseSkills(position = this.getOwner()?.getMatrixIndex(this.code) ?? -1): [skill: number, level: number][] {
    // A matrix without an owner gets position -1 and therefore no skills.
    const { MAIN, ASSIT1, ASSIT2 } = MatrixEnum.STANCE
    if (position === MAIN) {
      return this.getCommonSkills()
    }
    return position === ASSIT1 || position === ASSIT2 ? this.getAssitSkills() : []
  }

  /**
   * The overloads tie the return type to the flag: a literal true gives a Map, false or nothing
   * gives pairs.
   */
  getSkills(asMap: true, kind?: number): Map<number, number>
  getSkills(asMap?: false, kind?: number): SkillPair[]
  getSkills(asMap = false, kind?: number): Map<number, number> | SkillPair[] {
    const skills: SkillPair[] = [...this.getCommonSkills(), ...this.getAssitSkills()]
    // The lists above can contain entries with skill 0, so they pass through the filter before
    // being converted.
    return skillsAs(asMap, CfgUtils.filtValidSkills(skills, kind))
  }

  override getSkillLevel(code: number): number {
    // The support skill is looked up in its own list, so its level is used even if a main skill
    // has the same code.
    const skills = code === this.cfg?.skill_help ? this.getAssitSkills() : this.getCommonSkills()
    return skills.find(([skill]) => skill === code)?.[1] ?? 0
  }

  override getAttributes(_options?: unknown, debug = false): AttributesVO {
    // Attributes found in the given data are returned as they are, without adding table values.
    const result = extraAttributes(this.given)
    if (result) {
      return result
    }
    const { cfg } = this
    const star = this.getStarCfg()?.star_attribute
    const sum = AttributesVO.create().openDebug(debug, 'Matrix').setTag(AttrEnum.Source.Matrix)
    // The star bonus goes in directly for base and rare values alike, as there is no growth from
    // levels. Without a table row undefined is committed.
    const base = AttributesVO.create().openDebug(debug, 'Matrix.Base').commit(cfg?.attribute, star)
    const rare = AttributesVO.create().openDebug(debug, 'Matrix.Rare').commit(cfg?.attribute_rare, star)
    return sum.commit(base.toFinally(true)).commit(rare.toJSON(true))
  }
}
