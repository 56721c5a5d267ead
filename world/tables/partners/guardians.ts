import { NAMES } from '../../../src/app/cfg/basics'
import { Effect } from '../../../src/skills/routines'
import { SKILL_TYPE } from '../../../src/skills/SkillUtils'
import { tablesOf } from '../../table'
import { COMRADES, carries, effectRows, OWN_SIDE, skillRows } from '../battle/design'
import { wordsOfStates } from '../battle/states'
import { STATUS } from '../battle/statuses'
import { stillLook } from '../battle_view/companionLooks'
import { roster } from './roster'

/** One partner of each race, who learns a skill for that race when his first bond is made. */
const GUARDIANS = ['应龙', '霸下', '当康', '山魈', '混沌'] as const
const FIRST = 40010000
const OTHERS = 4
/** chooses units of some races */
const BY_RACE = 207
const SCANNED = 1

const guardians = roster.filter(({ name }) => (GUARDIANS as readonly string[]).includes(name))

/** The skill that a guardian learns by his first bond; undefined for other partners. */
export const guardianSkill = (partner: number): number | undefined => {
  const guardian = guardians.find(({ id }) => id === partner)
  return guardian && FIRST + guardian.camp * 10
}

const skills = guardians.map(({ id, camp }) => {
  const attach = {
    sort: Effect.attachPerScannedAtStart,
    target_select: 6,
    target_select_flag: OWN_SIDE,
    power: SCANNED,
    ...carries(STATUS.KIN, 1000),
  }
  return {
    id: guardianSkill(id) as number,
    name: `${NAMES.race_text[camp]}之守`,
    skill_type: SKILL_TYPE.PASSIVE,
    effects: [
      {
        ...attach,
        dec: `开战时，每有一位${NAMES.race_text[camp]}同伴，便得一层同袍。`,
        dec_tips: wordsOfStates([attach]),
      },
      {
        cid: SCANNED,
        sort: 0,
        target_select: BY_RACE,
        target_select_flag: COMRADES,
        target_select_supplement: [camp],
        target_max_num: OTHERS,
      },
    ],
  }
})

export const guardianTables = tablesOf({
  Skill: { SkillConfig: skillRows(skills), SkillEffect: effectRows(skills) },
  SkillEffect: { SkillEffectClient: skills.map(({ id }) => stillLook(id, 'shield_gold')) },
})
