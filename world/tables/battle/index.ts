import type { BattleRows } from '../../../src/battle/TableCfg'
import { tablesOf } from '../../table'
import { effectRows, skillRows, statusEffectRows, statusRows } from './design'
import { fights } from './fights'
import { companionSkills, duelSkills, partnerSkills, taughtSkills } from './skills'
import { statuses } from './statuses'
import { beauties, fairies, matrices, partners } from './units'

const skills = [...partnerSkills, ...companionSkills, ...taughtSkills, ...duelSkills]

/** Everything that a battle reads. */
export const battleRows = {
  Skill: {
    SkillConfig: skillRows(skills),
    SkillEffect: effectRows(skills),
    StatusConfig: statusRows(statuses),
    StatusEffect: statusEffectRows(statuses),
    RealityMarble: [],
    Config: {
      init_energy: 1,
      // every miss is told
      buff_resist_rate: 2000,
      tag_to_attribute_mingzhong: { 1: 2511, 2: 2521, 3: 2531, 9: 2591 },
      tag_to_attribute_kangxing: { 1: 2512, 2: 2522, 3: 2532, 9: 2592 },
      tag_to_attribute_zengshang: { 1: 3111, 2: 3121, 3: 3131, 9: 3191 },
      tag_to_attribute_jianshang: { 1: 3112, 2: 3122, 3: 3132, 9: 3192 },
      defence_minus_constant_1: 1000,
      // more armour has to be worth something even to those who have much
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

export const battleTables = tablesOf(battleRows)
