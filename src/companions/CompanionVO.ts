import type { AttributesVO } from '../app/attributes/AttributesVO'
import { CfgUtils } from '../app/cfg/CfgUtils'
import type { CodeRow, GetWayRow, ItemPair, PropRow, SkillLevelRow, SkillPair } from '../app/cfg/rows'
import type { LineUp } from '../app/items/teams/lineUp'
import { models } from '../app/registry'
import { zq } from '../app/zq'
import { type ExtraInfo, noExtraInfo, takeExtraInfo } from '../items/extraInfo'
import { type PropMeta, type PropSource, PropVO } from '../items/PropVO'
import { starPrice } from './rules'

/** The functions of a line-up that its companions use. */
export interface CompanionTeam extends LineUp {
  readonly cfg?: { readonly type?: number } | null
  getBeautyIndex(code: number): number
  getFairyIndex(code: number): number
  getMatrixIndex(code: number): number
  /** the free slot that the next one would take; -1 for none */
  getBeautyPosition(skillType?: number): number
  getFairyPosition(): number
  getMatrixPosition(): number
  /** codes by slot */
  getBeauty(slot: number): { readonly code: number } | null
  getFairy(slot: number): { readonly code: number } | null
  getMatrix(slot: number): { readonly code: number } | null
  checkBeautyIndexUnlock(slot: number): boolean
  checkFairyIndexUnlock(slot: number): boolean
  checkMatrixIndexUnlock(slot: number): boolean
  getBeautiesAttributes(debug?: boolean): AttributesVO
  getFairiesAttributes(debug?: boolean): AttributesVO
  getMatrixesAttributes(debug?: boolean): AttributesVO
}

export interface CompanionTypes {
  meta: PropMeta & { star: number }
  cfg: CodeRow
  owner: CompanionTeam
}

/** Price of a star, by quality. */
interface StarRow {
  readonly id: number
  readonly [field: `fragment_cost${number}`]: number | undefined
  readonly [field: `extra_cost${number}`]: readonly ItemPair[] | undefined
}

/** A divine power, fairy or matrix. Its stars cost chips of its own. */
export abstract class CompanionVO<T extends CompanionTypes = CompanionTypes> extends PropVO<T> {
  declare private extraInfo: ExtraInfo

  override init(data?: PropSource<T> | null, owner?: T['owner'] | null): void {
    this.extraInfo = noExtraInfo()
    super.init(data, owner)
  }

  override update(data?: PropSource<T> | null, keepOthers = false): this {
    super.update(data, keepOthers)
    return this.setExtraInfo(data instanceof CompanionVO ? data.extraInfo : null)
  }

  /** Sets final values, which replace computed ones. Earlier ones are deleted unless `keep` is set. */
  setExtraInfo(info?: object | null, keep = false): this {
    this.extraInfo = takeExtraInfo(keep ? this.extraInfo : noExtraInfo(), info, this.constructor.name)
    return this
  }

  protected get given(): ExtraInfo {
    return this.extraInfo
  }

  /** Gives the line-up of the companion. A companion without one counts as part of the main line-up, unless `strict` is set. */
  override getOwner(strict = false): T['owner'] | null {
    return this.holder ?? (strict ? null : (models.FormModel.getMain() as T['owner'] | null))
  }

  override get quality(): number {
    return this.cfg?.quality ?? 0
  }

  /** quality with the raise by stars */
  get newQuality(): number {
    return this.quality
  }

  /** Gives the colour of name and frame. */
  colour(palette?: number): string {
    return CfgUtils.getQualityColor(this.newQuality, palette)
  }

  get star(): number {
    return this.getMeta('star') ?? 0
  }

  get skeletonId(): number {
    return this.code
  }

  get power(): string {
    return this.getAttributes().getPower(0)
  }

  /** kind of the companion's line-up @public */
  get formatType(): number {
    return this.getOwner()?.cfg?.type ?? 0
  }

  abstract getAttributes(options?: unknown, debug?: boolean): AttributesVO
  abstract getStarCfg(offset?: number): StarRow | null
  /** chips that unlock one of this quality */
  abstract getUnLockChips(): number

  getTempByStar(offset = 0): this {
    const star = this.getStarCfg(offset)?.id
    return this.getTemp().update({ star } as unknown as PropSource<T>, true)
  }

  /** Chips for the next star; -1 at the top. */
  getNextStarChips(): number {
    const next = this.getStarCfg(1)
    return next ? (next[`fragment_cost${this.quality}`] ?? 0) : -1
  }

  /** Gives the chips and items for the next star; an empty list at the highest star. */
  getStarPrice(): ItemPair[] {
    const next = this.getStarCfg(1)
    return next?.[`fragment_cost${this.quality}`] ? starPrice(next, this.quality, this.chip) : []
  }

  getChipsCfg(): PropRow | null {
    return zq.cfg.get('Prop').get('Prop').get(this.chip)
  }

  getChipsNum(): number {
    return models.BagModel.getItemCount(this.chip)
  }

  isCanUpStar(isLocked = false): boolean {
    return this.getChipsNum() >= (isLocked ? this.getUnLockChips() : this.getNextStarChips())
  }

  getWayConfigByChip(): GetWayRow | null {
    const [way] = this.getChipsCfg()?.get_way ?? []
    return way === undefined ? null : zq.cfg.get('Prop').get('GetWay').get(way)
  }
}

/** The last level that a skill's table has. */
function topLevel(skill: number): number {
  return Math.floor((CfgUtils.getSkillEffByCode(skill)?.getLast()?.cid ?? 0) / 100)
}

/** Gives a skill with its level, at most the highest level of its table; zeros for an unknown code. */
export function cappedSkill(skill: number, level: number): [skill: number, level: number] {
  const row = CfgUtils.getSkillByCode(skill)
  return row ? [row.id, Math.min(topLevel(skill), level)] : [0, 0]
}

export const skillEffect = (skill: number, level: number): SkillLevelRow | null =>
  CfgUtils.getSkillEffByCode(skill, level || 1)

/** The bonus of the last threshold that the star has passed. */
export function starBonus(
  thresholds: { readonly [star: string]: number | undefined } | undefined,
  star: number,
): number {
  let bonus = 0
  for (const [threshold, gain] of Object.entries(thresholds ?? {})) {
    if (star < Number(threshold)) {
      break
    }
    bonus = gain ?? 0
  }
  return bonus
}

export function skillsAs(asMap: true, skills: readonly SkillPair[]): Map<number, number>
export function skillsAs(asMap: boolean, skills: SkillPair[]): Map<number, number> | SkillPair[]
export function skillsAs(asMap: boolean, skills: readonly SkillPair[]): Map<number, number> | readonly SkillPair[] {
  return asMap ? new Map(skills.map(([skill, level]) => [skill, level])) : skills
}
