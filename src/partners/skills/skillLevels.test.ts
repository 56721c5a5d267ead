/*
 * Checks the skills of the player's partners, both as owned and in preview: no stage may say that
 * it isn't open yet, and level 6 must appear exactly for owners whose quality reaches the first
 * `sage_quality`.
 */
import { expect, test } from 'vitest'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { SkillLevelRow } from '../../app/cfg/rows'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { play } from '../../playing'
import { furtherStages } from './skillLevels'

test('no skill promises a level that its partner can never reach', async () => {
  await play()
  const [sage] = zq.cfg.get('Partner').get('Config').sage_quality
  for (const owner of models.CardModel.getAllCards()) {
    const stages = (owner.cfg?.skill ?? []).flatMap((skill) => {
      const cfg = CfgUtils.getSkillEffByCode(skill, 1) as SkillLevelRow
      return [furtherStages({ cfg, owner }, skill), furtherStages({ cfg, owner, isPreview: true }, skill)]
    })
    const levels = stages.map((all) => Math.max(...all.map(({ level }) => level)))
    const missing = stages.flat().map((stage) => stage.missing)
    // The name stands on both sides so that a failed comparison tells which partner it was.
    expect([owner.name, missing.includes('（尚未开放）')]).toEqual([owner.name, false])
    expect([owner.name, levels.includes(6)]).toEqual([owner.name, owner.quality >= sage])
  }
})
