import { BaseModel } from '../../app/BaseModel'
import type { AttributeList, AttributeMap, ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import '../tables'
import { GuildSkillVal } from './GuildSkillVal'
import { type GuildSkill, isUnlocked, type SkillMap, SkillType, skillsOf } from './skillRules'

export type SkillLevels = { key: number; value: number }[]
/** Guild skills of one class: which, and how far. */
export interface MagicArts {
  readonly low: SkillLevels
  readonly high: SkillLevels
}
type Cost = readonly ItemPair[]

/** What the guild teaches: every partner of a class gains by it. */
export class GuildSkillModel extends BaseModel {
  declare static readonly ins: GuildSkillModel

  readonly RES = 'gui/guild/img/guild_skill#'
  /** where the player was when he last looked: class, low and high skill */
  readonly selectObj: { tabIdx?: number; id0?: number; id1?: number } = {}
  /** who has looked once needs no reminder */
  isEnterView = false
  private readonly skills = new Map<string, SkillMap>()

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(GuildSkillVal._default, notify)
  }

  override get<T extends number | string = number>(key: number): T {
    return (super.get<T>(key) ?? 0) as T
  }

  // ---------------------------------------------------------------- what there is to learn

  /** Classes that can be taught, in ascending order. */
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

  // ---------------------------------------------------------------- one skill

  isCanActive(skill: GuildSkill): boolean {
    return isUnlocked(skill, this.getSkillsByJob(skill.job, SkillType.low), (id) => this.get(id))
  }

  isFullLv({ id, maxLv }: GuildSkill): boolean {
    return maxLv <= this.get(id)
  }

  /** What the n-th level from here costs; nothing beyond the last. */
  getCost(skill: GuildSkill, n = 1): Cost | undefined {
    const level = this.get(skill.id)
    return level + n > skill.maxLv ? undefined : this.getCostByLv(skill, level + n - 1)
  }

  getCostByLv(skill: GuildSkill, level: number): Cost | undefined {
    return this.rowOf(skill, level + 1)?.[`cost_${skill.cost_index}`]
  }

  /** As many levels as the bag pays; the next one when it pays none. */
  getQuickLvCost(skill: GuildSkill): Cost {
    let total: Cost = []
    for (let n = 1; n <= skill.maxLv; n++) {
      const cost = this.getCost(skill, n)
      const sum = GameUtils.combineItems(total, cost)
      if (!cost || !GameUtils.isEnoughItem(sum)) {
        return total.length > 0 ? total : sum
      }
      total = sum
    }
    return total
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
