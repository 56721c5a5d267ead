import type { BattleRows } from '../../../src/battle/TableCfg'
import { tablesOf } from '../../table'
import { foeSkills } from '../fights/lords'
import { effectRows, type SkillDesign, skillRows, statusEffectRows, statusRows } from './design'
import { fights } from './fights'
import { companionSkills, duelSkills, partnerSkills, taughtSkills } from './skills'
import { statuses, TAG } from './statuses'
import { beauties, fairies, matrices, partners } from './units'

const skills = [...partnerSkills, ...taughtSkills, ...duelSkills, ...foeSkills]
const rowsOfSkills = (designs: readonly SkillDesign[]) => ({
  SkillConfig: skillRows(designs),
  SkillEffect: effectRows(designs),
})

/** Everything that a sample battle reads. */
export const battleRows = {
  Skill: {
    ...rowsOfSkills([...skills, ...companionSkills]),
    StatusConfig: statusRows(statuses),
    StatusEffect: statusEffectRows(statuses),
    RealityMarble: [],
    Config: {
      init_energy: 1,
      // every miss is noted
      buff_resist_rate: 2000,
      tag_to_attribute_mingzhong: { [TAG.POISON]: 2521, [TAG.BURN]: 2511, [TAG.BLEED]: 2531, [TAG.CURSE]: 2591 },
      tag_to_attribute_kangxing: { [TAG.POISON]: 2522, [TAG.BURN]: 2512, [TAG.BLEED]: 2532, [TAG.CURSE]: 2592 },
      tag_to_attribute_zengshang: { [TAG.POISON]: 3121, [TAG.BURN]: 3111, [TAG.BLEED]: 3131, [TAG.CURSE]: 3191 },
      tag_to_attribute_jianshang: { [TAG.POISON]: 3122, [TAG.BURN]: 3112, [TAG.BLEED]: 3132, [TAG.CURSE]: 3192 },
      defence_minus_constant_1: 1000,
      // keeps more armour useful for units that already have much
      defence_minus_constant_2: 100,
      block_minus: 0.5,
      buff_resist_words_sort: { 102: ['抵抗', 'resist'], 103: ['抵抗', 'resist'] },
      buff_resist_words_tags: {},
    },
  },
  Partner: { Partner: partners, Config: { skill_unlock: [0, 1, 2] }, PartnerSkin: [] },
  Role: { Occupation: [] },
  Beauty: { Beauty: beauties },
  Fairy: { Fairy: fairies },
  Matrix: { Matrix: matrices },
  Fight: { FightConfig: fights },
} satisfies BattleRows

/** The players' companions have tables of their own. */
export const battleTables = tablesOf({ ...battleRows, Skill: { ...battleRows.Skill, ...rowsOfSkills(skills) } })
