import { BaseModel } from '../app/BaseModel'
import { zq } from '../app/zq'
import './tables'

export type SkillLevels = { key: number; value: number }[]
/** Guild skills of one class: which, and how far. */
export interface MagicArts {
  readonly low: SkillLevels
  readonly high: SkillLevels
}

/** ids of skills: the class times this, and the skill's attribute index */
const CLASS_OF_ID = { low: 100, high: 1000 } as const

/** What the guild teaches: every partner of a class gains by it. */
export class GuildSkillModel extends BaseModel {
  declare static readonly ins: GuildSkillModel

  getMagicArts(job: number): MagicArts {
    return { low: this.levelsOf('low', job), high: this.levelsOf('high', job) }
  }

  private levelsOf(kind: keyof typeof CLASS_OF_ID, job: number): SkillLevels {
    const indexes = zq.cfg.get('GuildSkill')?.get('Config')?.[`${kind}_attribute_${job}`] ?? []
    return [...indexes]
      .sort((a, b) => a - b)
      .map((key) => ({ key, value: this.get(job * CLASS_OF_ID[kind] + key) ?? 0 }))
  }
}
