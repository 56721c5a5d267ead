import { Effect } from '../../../src/skills/routines'
import { SKILL_TYPE } from '../../../src/skills/SkillUtils'
import { roster, skillOf } from '../partners/roster'
import { ATTACK, COMRADES, carries, MAX_HP, ON_ITSELF, type SkillDesign, WHEN_DEAD } from './design'
import { skillKinds } from './skillKinds'
import { MOST_OF_A_BLOW, RELEASE, STATUS, statuses, TAUGHT, TICK } from './statuses'

const ACTIVE = SKILL_TYPE.ACTIVE
const PASSIVE = SKILL_TYPE.PASSIVE

/** The skills of all partners: a normal attack, a skill with a cooldown, and one or two more. */
export const partnerSkills: readonly SkillDesign[] = roster.flatMap(({ id, strike, skills }) => {
  const normalAttack = skillOf(id, 1)
  return [
    {
      id: normalAttack,
      name: strike,
      skill_type: SKILL_TYPE.NORMAL,
      effects: [{ sort: Effect.strike, power: 1000, power_supplement: ATTACK }],
    },
    ...skills.map(([kind, name], at) => {
      const { dec: _, ...design } = skillKinds[kind](normalAttack)
      return { id: skillOf(id, at + 2), name, ...design }
    }),
  ]
})

/** The skills of companions in sample battles. */
export const companionSkills: readonly SkillDesign[] = [
  {
    id: 42100101,
    name: '天火流星',
    skill_type: ACTIVE,
    init_cd: 1,
    cd: 3,
    skill_energy: 3,
    attr_get: 1,
    attr_get_id: ATTACK,
    effects: [
      {
        sort: Effect.strike,
        target_max_num: 5,
        power: 600,
        power_supplement: ATTACK,
        dec: '对全体敌人造成攻击60%的伤害。',
      },
    ],
  },
  {
    id: 42200101,
    name: '素手回天',
    skill_type: ACTIVE,
    cd: 2,
    attr_get: 1,
    attr_get_id: ATTACK,
    help_rate: [300, 350, 400, 450],
    effects: [
      {
        sort: Effect.heal,
        target_select: 103,
        target_select_flag: COMRADES,
        target_max_num: 2,
        power: 800,
        power_supplement: ATTACK,
        dec: '为2名同伴恢复攻击80%的气血。',
      },
    ],
  },
  {
    id: 42200102,
    name: '飞花',
    skill_type: ACTIVE,
    cd: 2,
    attr_get: 1,
    attr_get_id: ATTACK,
    help_rate: [300, 350, 400, 450],
    effects: [
      {
        sort: Effect.strike,
        target_select: 2,
        target_max_num: 2,
        power: 700,
        power_supplement: ATTACK,
        dec: '对2名敌人造成攻击70%的伤害。',
      },
    ],
  },
  {
    id: 42300101,
    name: '两仪微尘',
    skill_type: ACTIVE,
    effects: [
      {
        sort: Effect.attach,
        target_select_flag: COMRADES,
        target_max_num: 5,
        ...carries(STATUS.INSIGHT, 1000),
        dec: '开战时提升己方全体的暴击。',
      },
    ],
  },
]

/** Skills that statuses give; continuous damage and healing act at the round's end. */
export const taughtSkills: readonly SkillDesign[] = [
  { id: TICK.DAMAGE, name: '持续伤害', skill_type: PASSIVE, effects: [{ sort: Effect.damageOverTime }] },
  {
    id: TICK.HEAL,
    name: '持续治疗',
    skill_type: PASSIVE,
    effects: [{ sort: Effect.healOverTime, target_select_flag: COMRADES }],
  },
  {
    id: TAUGHT.GATE,
    name: '生门',
    skill_type: PASSIVE,
    effects: [{ sort: Effect.capDamage, power: MOST_OF_A_BLOW, power_supplement: MAX_HP }],
  },
  {
    id: TAUGHT.SATED,
    name: '吐出',
    skill_type: PASSIVE,
    effects: [
      {
        sort: Effect.freePrisonersOnStatusEnd,
        // a tap may have killed the unit, which triggers no event
        flag: WHEN_DEAD,
        power: RELEASE.digested,
        power_supplement: ATTACK,
        condition: [0, 0, STATUS.SATED],
      },
      { sort: Effect.freePrisonersOnDeath, flag: WHEN_DEAD, power: RELEASE.fallen, power_supplement: ATTACK },
    ],
  },
]

/** In a long duel healing gets weaker and weaker, and damage rises. */
export const WEARING = 40000003
const LONG = 8
/** in percent, added in each round */
const WORSE = (statuses.find(({ id }) => id === STATUS.WEARY)?.effects[0]?.power ?? 0) / 10
export const duelSkills: readonly SkillDesign[] = [
  {
    id: WEARING,
    name: '久战力竭',
    skill_type: PASSIVE,
    init_cd: LONG,
    effects: [
      {
        sort: Effect.attachAtRoundStart,
        ...ON_ITSELF,
        times_per_round: 1,
        ...carries(STATUS.WEARY, 1000),
        // no text, because the scene shows a sign for it
        skill_words: [],
        dec: `从第${LONG + 1}回合起，每回合伤害再升${WORSE}%，治疗再降${WORSE}%。`,
      },
    ],
  },
]
/** The sign of the fight scene for this skill. */
export const wearingSign = { dead_match_round: LONG + 1, dead_match: WORSE, dead_match_skill: WEARING }
