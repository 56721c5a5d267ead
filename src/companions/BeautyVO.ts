/*
 * Describes one divine power by its record from the server and its config rows. Level, law level
 * and star each select a row, and realm, prices, skills and attributes are derived from these rows
 * on each call. The getTemp methods set another level on a temporary copy for previews. Values set
 * through setExtraInfo take precedence over computed attributes.
 */
import type { Message } from '../../proto'
import { velmora } from '../../proto'
import { AttrEnum } from '../app/attributes/AttrEnum'
import { AttributesVO } from '../app/attributes/AttributesVO'
import { CfgUtils } from '../app/cfg/CfgUtils'
import type { BeautyRow, SkillLevelRow, SkillPair } from '../app/cfg/rows'
import { GameUtils } from '../app/items/GameUtils'
import { models } from '../app/registry'
import { big } from '../app/utils/big'
import { zq } from '../app/zq'
import { extraAttributes } from '../items/extraInfo'
import type { PropMeta } from '../items/PropVO'
import { type CompanionTeam, CompanionVO, cappedSkill, skillEffect, skillsAs, starBonus } from './CompanionVO'
import { refundOfPower, starCap } from './rules'
import type { BeautyLvRow, BeautyStarRow, LawLvRow } from './tables'

interface BeautyTypes {
  meta: Message<'Couple'> & PropMeta
  cfg: BeautyRow
  owner: CompanionTeam
}

const beauty = () => zq.cfg.get('Beauty')

/** The highest star that the server's age allows. */
export function beautyStarCap(): number {
  return starCap(beauty().get('Config').restrict, models.ServerModel.flyCnt)
}

/** A divine power. */
export class BeautyVO extends CompanionVO<BeautyTypes> {
  /** view that explains its skills */
  get skillWindow(): string {
    return 'BeautySkillTipsWin'
  }

  override getMetaTemplet(): BeautyTypes['meta'] {
    // Where both templates have the same field, the one of the base class wins.
    return { ...velmora.create('Couple'), ...super.getMetaTemplet() }
  }

  get level_id(): number {
    return this.getMeta('level_id') ?? 0
  }

  get level(): number {
    return this.level_id
  }

  /** realm */
  get break_level(): number {
    // Derived from the level row and not stored, so it changes together with level_id; without a
    // row it is 0.
    return this.getLevelCfg()?.lv_id ?? 0
  }

  get rule_level(): number {
    return this.getMeta('rule_level') ?? 0
  }

  get rule_break(): number {
    return this.getRuleLevelCfg()?.lv_id ?? 0
  }

  override get newQuality(): number {
    // With thresholds 3 and 6 that give 1 and 2, a power of quality 5 at star 4 has passed only
    // the first and counts as 6. Prices still go by the plain quality.
    return this.quality + starBonus(beauty().get('Config')[`star_limit_${this.quality}`], this.star)
  }

  get levelName(): string {
    return this.getLevelName()
  }

  getLevelCfg(offset = 0): BeautyLvRow | null {
    return beauty().get('BeautyLv').get(this.level_id, offset)
  }

  getRuleLevelCfg(offset = 0): LawLvRow | null {
    return beauty().get('LawLv').get(this.rule_level, offset)
  }

  /** None above the star cap, nor where this quality has no price. */
  override getStarCfg(offset = 0): BeautyStarRow | null {
    // The cap applies only to other stars, so a power finds the row of its present star even above
    // the cap. With cap 5 and star 5, offset 1 gives null, and the base class then reports -1
    // chips and an empty price.
    const isAbove = offset !== 0 && this.star + offset > beautyStarCap()
    const row = isAbove ? null : beauty().get('BeautyStar').get(this.star, offset)
    return row?.[`fragment_cost${this.quality}`] ? row : null
  }

  getLevelName(offset = 0): string {
    const row = this.getLevelCfg(offset)
    return GameUtils.localized('cards.level', [row?.lv_dec ?? '', row?.num ?? 0])
  }

  getTempByLevel(offset = 0): this {
    // The second argument keeps the other fields of the record, so only the level differs. Without
    // a row the level becomes 0.
    return this.getTemp().update({ level_id: this.getLevelCfg(offset)?.id ?? 0 }, true)
  }

  /** Gives the divine power at the highest level of a realm, counted in steps from the present one. */
  getTempByBreakLevel(steps = 0): this {
    const realm = this.break_level + steps
    // Takes the last matching row, so the rows of a realm must be in ascending order. From realm
    // 2, one step gives the last level of realm 3; a realm without rows gives level 0.
    const last = beauty()
      .get('BeautyLv')
      .values.filter(({ lv_id }) => lv_id === realm)
      .at(-1)
    return this.getTemp().update({ level_id: last?.id ?? 0 }, true)
  }

  override getUnLockChips(): number {
    return beauty().get('Config').unlock[this.quality] ?? 0
  }

  // skills

  getSkillCfg(): ReturnType<typeof CfgUtils.getSkillByCode> {
    return CfgUtils.getSkillByCode(this.cfg?.skill ?? 0)
  }

  getSkillLevel(): number {
    // The star is the index into skill_lv; a missing entry and a 0 both become level 1.
    return this.cfg?.skill_lv?.[this.star] || 1
  }

  getSkillEffCfg(): SkillLevelRow | null {
    return skillEffect(this.cfg?.skill ?? 0, this.getSkillLevel())
  }

  getSkill(): [skill: number, level: number] | [] {
    const skill = this.cfg?.skill
    // Unlike getSkillLevel, the level given here is capped at the top of the skill's table.
    return skill ? cappedSkill(skill, this.getSkillLevel()) : []
  }

  getCommonSkills(): SkillPair[] {
    return []
  }

  /** Gives the skills that the divine power uses in fights: its own skill and those of its law. */
  getSkills(asMap: true, kind?: number): Map<number, number>
  getSkills(asMap?: false, kind?: number): SkillPair[]
  getSkills(asMap = false, kind?: number): Map<number, number> | SkillPair[] {
    const { cfg } = this
    const skills: SkillPair[] = [[cfg?.skill ?? 0, this.getSkillLevel()]]
    // The law row gives a level for each slot, and skill_law of the power names the skill in that
    // slot. Slots at level 0 are left out.
    for (const [slot, level] of Object.entries(this.getRuleLevelCfg()?.skill_activate ?? {})) {
      if (level) {
        skills.push([cfg?.skill_law?.[slot] ?? 0, level])
      }
    }
    // In a map, a skill that occurs twice keeps the level of its last pair, so a law skill
    // overrides the power's own.
    return skillsAs(asMap, CfgUtils.filtValidSkills(skills, kind))
  }

  // attributes

  override getAttributes(_options?: unknown, debug = false): AttributesVO {
    // Final values end the method here, before any config is read.
    const result = extraAttributes(this.given)
    if (result) {
      return result
    }
    const { cfg, quality } = this
    const sum = AttributesVO.create().openDebug(debug, 'Beauty').setTag(AttrEnum.Source.Beauty)
    if (!cfg) {
      return sum
    }
    const star = this.getStarCfg()?.star_attribute
    // Level and star multiply: 0.5 from the level and 0.2 from the star give 1.5 × 1.2 − 1 = 0.8,
    // not 0.7. Missing rows count as 0 and leave a growth of 0.
    const growth = big(this.getLevelCfg()?.attribute_plus ?? 0)
      .plus(1)
      .times(big(star ?? 0).plus(1))
      .minus(1)
    const base = AttributesVO.create()
      .openDebug(debug, 'Beauty.Base')
      .commit(cfg.attribute, growth)
      .commit(this.getRuleLevelCfg()?.[`attribute${quality}`])
    // The rare attributes go by the star alone; the level has no effect on them.
    const rare = AttributesVO.create().openDebug(debug, 'Beauty.Rare').commit(cfg.attribute_rare, star)
    return sum.commit(base.toFinally(true)).commit(rare.toJSON(true))
  }

  /** Gives the refund of a reset. */
  getRebornCost(): [code: number, count: number][] {
    return GameUtils.combineItems(refundOfPower(beauty(), this))
  }
}
