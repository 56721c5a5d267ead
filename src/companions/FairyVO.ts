/*
 * Describes one fairy: its levels, stars, talents, skills and attributes, worked out from its meta
 * record and the Fairy tables. The current star and break level select rows, and most results are
 * read from these, so a change in the meta shows up in the next call. Skills combine three
 * sources: the break row opens them, the star row gives their level, and the meta holds the
 * player's order. `getAttributes` brings base, rare and talent values together. Missing rows
 * mostly lead to 0, null or an empty list instead of an error.
 */
import type { Message } from '../../proto'
import { velmora } from '../../proto'
import { AttrEnum } from '../app/attributes/AttrEnum'
import { AttributesVO } from '../app/attributes/AttributesVO'
import type { FairyRow, ItemPair } from '../app/cfg/rows'
import { GlobalVar } from '../app/GlobalVar'
import { GameUtils } from '../app/items/GameUtils'
import { models } from '../app/registry'
import { big } from '../app/utils/big'
import { zq } from '../app/zq'
import { extraAttributes } from '../items/extraInfo'
import type { PropMeta } from '../items/PropVO'
import { type CompanionTeam, starBonus } from './CompanionVO'
import { FairyEnum } from './FairyEnum'
import { refundOfFairy, refundOfTalents, starCap } from './rules'
import { SupportVO } from './SupportVO'
import type { FairyBreakLvRow, FairyLvRow, FairyStarRow, FairyTalentRow } from './tables'

/**
 * Fills in the type parameter of SupportVO: the stored record, the table row and the team that can
 * own the fairy.
 */
interface FairyTypes {
  meta: Message<'Fairy'> & PropMeta
  cfg: FairyRow
  owner: CompanionTeam
}

/** [skill, level, place in the order, slot] */
export type FairySkill = [skill: number, level: number, order: number, slot: number]

/** a talent point that has no levels */
const SKILL_POINT = 4

const fairy = () => zq.cfg.get('Fairy')

export class FairyVO extends SupportVO<FairyTypes> {
  /** view that explains its skills */
  get skillWindow(): string {
    return 'FairySkillTipsWin'
  }

  override getMetaTemplet(): FairyTypes['meta'] {
    // The order of the spreads matters: where both templates have a key, the inherited one wins
    // over the message default.
    return { ...velmora.create('Fairy'), ...super.getMetaTemplet() }
  }

  get level_id(): number {
    return this.getMeta('level') ?? 0
  }

  get level(): number {
    return this.level_id
  }

  get break_level(): number {
    return this.getMeta('break_level') ?? 0
  }

  override get newQuality(): number {
    return this.quality + starBonus(fairy().get('Config')[`star_limit_${this.quality}`], this.star)
  }

  getLevelCfg(offset = 0): FairyLvRow | null {
    return fairy().get('Lv').get(this.level, offset)
  }

  getBreakLevelCfg(offset = 0): FairyBreakLvRow | null {
    return fairy().get('BreakLv').get(this.break_level, offset)
  }

  /** None above the star cap; the first star may go without a price. */
  override getStarCfg(offset = 0): FairyStarRow | null {
    const cap = starCap(fairy().get('Config').restrict, models.ServerModel.flyCnt)
    // The present star (offset 0) skips the cap, so its row stays readable even if the cap is
    // lower. At star 5 with cap 5, offset 1 gives 6 > 5 and thus null.
    if (offset !== 0 && this.star + offset > cap) {
      return null
    }
    const row = fairy().get('Star').get(this.star, offset)
    // The exemption looks at the present star, not at the one asked for: at star 0 the row for
    // offset 1 also passes without a price.
    return row && (row[`fragment_cost${this.quality}`] || this.star === 0) ? row : null
  }

  getTempByBreakLevel(steps: number): this {
    return this.getTemp().update({ break_level: this.break_level + steps }, true)
  }

  override getUnLockChips(): number {
    return fairy().get('Config').unlock[this.quality] ?? 0
  }

  /** Gives the refund of a reset. */
  getRebornCost(): ItemPair[] {
    // Just the talent refunds are combined with each other, so the same item can still occur in
    // both parts of the list.
    return [
      ...refundOfFairy(fairy(), this),
      ...GameUtils.combineItems(refundOfTalents(fairy(), this.getMeta('talents'))),
    ]
  }

  // talents

  getTalentLv(id: number): number {
    // A talent without an entry in the meta counts as level 0.
    return this.getMeta('talents').find(({ key }) => key === id)?.value ?? 0
  }

  getTalentCfgById(id: number): FairyTalentRow | null {
    return fairy().get('Talent').get(id)
  }

  getTalentPointList(): FairyTalentRow[] {
    return fairy().get('Talent').getByMap({ same_id: this.code })
  }

  getTalentPointMaxLv(id: number): number {
    const row = this.getTalentCfgById(id)
    // The highest numeric key of `attribute` is the cap: keys 1, 2 and 3 give 3. The leading 0
    // keeps `Math.max` from returning -Infinity when there are no keys.
    return !row || row.type === SKILL_POINT ? 0 : Math.max(0, ...Object.keys(row.attribute ?? {}).map(Number))
  }

  talentIsCanUp(id: number): { can: boolean; tips?: string } {
    const row = this.getTalentCfgById(id)
    const level = this.getTalentLv(id)
    const { localized } = GameUtils
    // The order of the tests decides which tip is shown: full, then star, then preceding talents.
    // A point with a cap of 0 stops here at once, since 0 >= 0.
    if (!row || level >= this.getTalentPointMaxLv(id)) {
      return { can: false, tips: localized('fairy.yimanji') }
    }
    if (this.star < (row.talent_skill_star ?? 0)) {
      return { can: false, tips: localized('fairy.xxingjihuo', [row.talent_skill_star]) }
    }
    // One preceding talent below `talent_node` is enough to block. Without a `talent_node` the
    // bound is 0, which blocks nothing.
    if (row.father_id?.some((father) => this.getTalentLv(father) < (row.talent_node ?? 0))) {
      return { can: false, tips: localized('fairy.qianzhix', [row.talent_node]) }
    }
    // Prices are stored under the level to be reached: going from 2 to 3 reads entry 3. Too few
    // items give `can: false` without a tip.
    return { can: GameUtils.isEnoughItem(row.talent_cost?.[level + 1] ?? []) }
  }

  canResetTalent(): boolean {
    return this.getMeta('talents').some(({ value }) => value > 0)
  }

  getTalentAttributes(debug = false): AttributesVO {
    const sum = AttributesVO.create().openDebug(debug, 'Fairy.Talents')
    // Without a table row for the fairy the loop runs over an empty list and the sum stays empty.
    for (const { key, value } of this.cfg ? this.getMeta('talents') : []) {
      sum.merge(this.getTalentCfgById(key)?.attribute?.[value])
    }
    return sum
  }

  // skills

  getSkillLevelCfg(): readonly number[] {
    return this.getStarCfg()?.[`skill_up${this.quality}`] ?? []
  }

  getAssSkillLevelCfg(): number {
    return this.getStarCfg()?.[`skill_help_up${this.quality}`] ?? 0
  }

  /** Gives the main skill of each slot. A skill has level 0 until the fairy reaches its break stage. */
  getCommonSkills(): FairySkill[] {
    const unlocked = this.getBreakLevelCfg()?.skill_level
    const levels = this.getSkillLevelCfg()
    const order = this.getMeta('skills')
    // Slots count from 1 and the arrays from 0, so slot 2 reads index 1 of the skills, the unlocks
    // and the levels. The place is the key under which the order lists the skill, or 0 if it is
    // not listed.
    return FairyEnum.getMainSlots().map((slot) => {
      const at = slot - 1
      const skill = this.cfg?.skills?.[at] ?? 0
      const place = order.find(({ value }) => value === skill)?.key ?? 0
      return [skill, (unlocked?.[at] ?? 0) > 0 ? (levels[at] ?? 0) : 0, place, slot]
    })
  }

  getAssitSkills(): [skill: number, level: number][] {
    const isOpen = (this.getBreakLevelCfg()?.skill_help_level ?? 0) > 0
    return [[this.cfg?.skill_help ?? 0, isOpen ? this.getAssSkillLevelCfg() : 0]]
  }

  /** The main skills in the player's order; places without one are empty. */
  getSkillSort(): (FairySkill | undefined)[] {
    const places: (FairySkill | undefined)[] = FairyEnum.getMainSlots().map(() => undefined)
    for (const skill of this.getCommonSkills()) {
      // Place 0 means not in the order, and such a skill is left out. Place 2 goes to index 1.
      if (skill[2] > 0) {
        places[skill[2] - 1] = skill
      }
    }
    return places
  }

  /**
   * Gives the skills that the fairy uses at a position: the main fairy uses its main skills, the others their support skill.
   */
  getUseSkills(position = this.getOwner()?.getFairyIndex(this.code) ?? -1): [skill: number, level: number][] {
    // Without an owner the position is -1, which leads to an empty list.
    const { MAIN, ASSIT1, ASSIT2 } = FairyEnum.STANCE
    if (position === MAIN) {
      // Empty places and shut skills become [0, 0] instead of being dropped, so the index still
      // tells the place in the order.
      return this.getSkillSort().map((skill) => (skill && skill[1] > 0 ? [skill[0], skill[1]] : [0, 0]))
    }
    return position === ASSIT1 || position === ASSIT2 ? this.getAssitSkills() : []
  }

  override getSkillLevel(code: number): number {
    // The support skill comes first, so it wins should a main skill have the same code.
    const all: readonly (readonly [skill: number, level: number, ...more: number[]])[] = [
      ...this.getAssitSkills(),
      ...this.getCommonSkills(),
    ]
    return all.find(([skill]) => skill === code)?.[1] ?? 0
  }

  /** The level named as condition of a skill that is still shut. */
  getSkillUnlockBreak(code: number): number {
    const at = this.getSkillIdx(code)
    const isHelp = code === this.cfg?.skill_help
    // Takes the first break row, in table order, that gives the skill a level above 0. If no row
    // does, the result is 0.
    const unlocks = ({ skill_help_level = 0, skill_level }: FairyBreakLvRow) =>
      (isHelp ? skill_help_level : (skill_level?.[at] ?? 0)) > 0
    return fairy().get('BreakLv').values.find(unlocks)?.lv ?? 0
  }

  // attributes

  override getAttributes(_options?: unknown, debug = false): AttributesVO {
    // Attributes derived from the given data replace the whole calculation, talents included.
    const result = extraAttributes(this.given)
    if (result) {
      return result
    }
    const { cfg } = this
    const sum = AttributesVO.create().openDebug(debug, 'Fairy').setTag(AttrEnum.Source.Fairy)
    if (!cfg) {
      return sum
    }
    const star = this.getStarCfg()?.star_attribute
    // Base values grow with level, break and star, while rare values take the star bonus alone.
    const base = AttributesVO.create().openDebug(debug, 'Fairy.Base').commit(cfg.attribute, this.growth(star))
    const rare = AttributesVO.create().openDebug(debug, 'Fairy.Rare').commit(cfg.attribute_rare, star)
    // Talents are merged last, so the growth factor does not scale them.
    return sum.commit(base.toFinally(true)).commit(rare.toJSON(true)).merge(this.getTalentAttributes(debug))
  }

  /**
   * Gives the increase over the base, not the full factor, hence the final minus 1; without rows
   * it is 0. Take 0.5 from the level, 0.2 from the break and 0.1 from the star. With `formulaFlag`
   * set, level and break add up: (1.5 + 0.2) * 1.1 - 1 = 0.87. Otherwise they multiply: 1.5 * 1.2
   * * 1.1 - 1 = 0.98.
   */
  private growth(star = 0) {
    const level = big(this.getLevelCfg()?.attribute_plus ?? 0).plus(1)
    const stage = this.getBreakLevelCfg()?.upgrade_attribute ?? 0
    const grown = GlobalVar.formulaFlag ? level.plus(stage) : level.times(big(stage).plus(1))
    return grown.times(big(star).plus(1)).minus(1)
  }
}
