import { BaseModel } from '../../app/BaseModel'
import type { AttributeList, AttributeMap, ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import '../tables'
import { GuildSkillVal } from './GuildSkillVal'
import { type GuildSkill, isUnlocked, levelsFor, type SkillMap, SkillType, skillsOf } from './skillRules'

export type SkillLevels = { key: number; value: number }[]
/** The levels of one class's guild skills. */
export interface MagicArts {
  readonly low: SkillLevels
  readonly high: SkillLevels
}
type Cost = readonly ItemPair[]

/** The guild's skills: each strengthens all partners of a class. */
export class GuildSkillModel extends BaseModel {
  declare static readonly ins: GuildSkillModel

  readonly RES = 'gui/guild/img/guild_skill#'
  /** the last selection: class, low skill and high skill */
  readonly selectObj: { tabIdx?: number; id0?: number; id1?: number } = {}
  /** the player has opened the page: the reminder isn't needed any more */
  isEnterView = false
  private readonly skills = new Map<string, SkillMap>()

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(GuildSkillVal._default, notify)
  }

  override get<T extends number | string = number>(key: number): T {
    return (super.get<T>(key) ?? 0) as T
  }

  // ---------------------------------------------------------------- skills

  /** Classes with guild skills, in ascending order. */
  get jobs(): number[] {
    return Object.keys(zq.cfg.get('Basics')?.get('Basics')?.occupation_text ?? {}).map(Number)
  }

  getSkillsByJob(job: number, type: SkillType): SkillMap {
    const key = `${job} ${type}`
    const known = this.skills.get(key)
    const config = zq.cfg.get('GuildSkill')?.get('Config')
    const skills = known ?? skillsOf(config, job, type)
    if (config) {
      this.skills.set(key, skills)
    }
    return skills
  }

  getConfigName(type: SkillType): 'GuildLow' | 'GuildHigh' {
    return type === SkillType.low ? 'GuildLow' : 'GuildHigh'
  }

  private rowOf({ type }: GuildSkill, level: number) {
    return zq.cfg.get('GuildSkill').get(this.getConfigName(type)).get(level)
  }

  // ---------------------------------------------------------------- a single skill

  isCanActive(skill: GuildSkill): boolean {
    return isUnlocked(skill, this.getSkillsByJob(skill.job, SkillType.low), (id) => this.get(id))
  }

  isFullLv({ id, maxLv }: GuildSkill): boolean {
    return maxLv <= this.get(id)
  }

  /** The cost of the n-th level from the present one; undefined beyond the last level. */
  getCost(skill: GuildSkill, n = 1): Cost | undefined {
    const level = this.get(skill.id)
    return level + n > skill.maxLv ? undefined : this.getCostByLv(skill, level + n - 1)
  }

  getCostByLv(skill: GuildSkill, level: number): Cost | undefined {
    return this.rowOf(skill, level + 1)?.[`cost_${skill.cost_index}`]
  }

  /** The cost of as many levels as the player can pay; if there is none, the cost of the next one. */
  getQuickLvCost(skill: GuildSkill): Cost {
    const left = skill.maxLv - this.get(skill.id)
    return levelsFor(
      (n) => this.getCost(skill, n),
      left,
      (costs) => GameUtils.isEnoughItem(costs),
    ).costs
  }

  getAttr(skill: GuildSkill, next = false): AttributeList | AttributeMap | undefined {
    return this.rowOf(skill, this.get(skill.id) + Number(next))?.[`attribute_${skill.att_index}`]
  }

  canLvUpOne(skill: GuildSkill): boolean {
    const cost = this.getCost(skill)
    return !!cost && this.isCanActive(skill) && GameUtils.isEnoughItem(cost)
  }

  // ---------------------------------------------------------------- all of a class

  getMagicArts(job: number): MagicArts {
    const levels = (type: SkillType): SkillLevels =>
      [...this.getSkillsByJob(job, type).values()].map(({ id, att_index }) => ({ key: att_index, value: this.get(id) }))
    return { low: levels(SkillType.low), high: levels(SkillType.high) }
  }

  canLvUpByJob(job: number, types: readonly SkillType[]): boolean {
    return types.some((type) => [...this.getSkillsByJob(job, type).values()].some((skill) => this.canLvUpOne(skill)))
  }

  protected override checkRed(): void {
    const isCalled = !!models.GuildModel.guild_id && !this.isEnterView
    const { low, high } = SkillType
    zq.rd.setRdTimes(
      GuildSkillVal.Red.learn,
      Number(isCalled && this.jobs.some((job) => this.canLvUpByJob(job, [low, high]))),
    )
  }
}
