/*
 * Supplies example data for opening each essence window without playing up to it. The entries are
 * functions, so the bag is read when a sample is asked for, not when the module loads.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { models } from '../../app/registry'
import type { Samples } from '../../samples'
import type { EssenceVO } from '../EssenceVO'
import type { TreasureVO } from '../TreasureVO'

const artifacts = (): TreasureVO[] => models.BagModel.getAllTreasure()
const relics = (): TreasureVO[] => models.BagModel.getAllRelics()
/**
 * Takes the first treasure with at least one break. The cast drops undefined, so the bag must hold
 * such a treasure.
 */
const grown = (all: readonly TreasureVO[]): TreasureVO =>
  all.find((one) => (one.getEssence()?.break_level ?? 0) > 0) as TreasureVO
/** that could begin one */
const ready = (all: readonly TreasureVO[]): TreasureVO =>
  all.find((one) => !one.getEssence() && one.star > 1 && one.quality > 3) as TreasureVO
const essence = (treasure: TreasureVO): EssenceVO => treasure.getEssence(true) as EssenceVO

export const samples: Samples = {
  EquipArtifactEssenceSkillWin: () => [grown(artifacts()), ready(artifacts())],
  EquipRelicEssenceSkillWin: () => [grown(relics())],
  // Slots count from 1, so these are the first and the last.
  EquipArtifactEssenceDetailWin: () => [
    { vo: grown(artifacts()), index: 1 },
    { vo: grown(artifacts()), index: 3 },
  ],
  EquipRelicEssenceDetailWin: () => [{ vo: grown(relics()), index: 2 }],
  EquipArtifactEssenceBreakWin: () => [essence(grown(artifacts()))],
  EquipRelicEssenceBreakWin: () => [essence(grown(relics()))],
  // Gives one sample per skill entry; level 0 borrows the effect of level 1, as the tips do.
  EquipArtifactEssenceSkill: () =>
    essence(grown(artifacts()))
      .getSkills()
      .map(([skill, level, index]) => ({
        cfg: CfgUtils.getSkillEffByCode(skill, Math.max(level, 1)),
        owner: essence(grown(artifacts())),
        level,
        index,
      })),
}
