import type { SkillLevelRow } from '../app/cfg/rows'
import { type CompanionTypes, CompanionVO, cappedSkill, skillEffect } from './CompanionVO'

export interface SupportTypes extends CompanionTypes {
  cfg: CompanionTypes['cfg'] & { readonly skills?: readonly number[]; readonly skill_help?: number }
}

/** A fairy or matrix: main skills by slot, and one for helping from behind. */
export abstract class SupportVO<T extends SupportTypes = SupportTypes> extends CompanionVO<T> {
  abstract getSkillLevel(code: number): number

  getSkill(code: number): [skill: number, level: number] {
    return cappedSkill(code, this.getSkillLevel(code))
  }

  /** place among the main skills; -1 for the helping one */
  getSkillIdx(code: number): number {
    return this.cfg?.skills?.indexOf(code) ?? -1
  }

  getSkillEffCfg(code: number): SkillLevelRow | null {
    return skillEffect(code, this.getSkillLevel(code))
  }
}
