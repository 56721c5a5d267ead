/*
 * Supplies the data to show two windows with: the first low skill of class 1, and for the partners
 * also of class 3.
 */
import type { Samples } from '../../samples'
import { GuildSkillModel } from './GuildSkillModel'
import { type GuildSkill, SkillType } from './skillRules'

const first = (job: number): GuildSkill =>
  [...GuildSkillModel.ins.getSkillsByJob(job, SkillType.low).values()][0] as GuildSkill

export const samples: Samples = {
  GuildSkillResetWin: () => [first(1)],
  GuildSkillShowWin: () => [first(1), first(3)],
}
