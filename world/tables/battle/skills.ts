import { SKILL_TYPE } from '../../../src/skills/SkillUtils'
import { ATTACK, COMRADES, MAX_HP, OWN_SIDE, type SkillDesign } from './design'
import { STATUS, TICK } from './statuses'

const NORMAL = SKILL_TYPE.NORMAL
const ACTIVE = SKILL_TYPE.ACTIVE
const PASSIVE = SKILL_TYPE.PASSIVE

const ATTACK_ONCE = 1
const HEAL = 500
const REVIVE_OR_HEAL = 501
const ATTACH = 502
const DISPEL = 503
const MULTI_HIT = 511

/** A passive that waits for what happens to the units that it aims at. */
const ON_OTHERS = '10'

/** The statuses that a hit carries, each with its chance. */
const carries = (status: number, rate: number) => ({ status_id: [status], status_rate: [rate], status_prob: 1000 })

const strike = (id: number, name: string): SkillDesign => ({
  id,
  name,
  skill_type: NORMAL,
  effects: [{ sort: ATTACK_ONCE, power: 1000, power_supplement: ATTACK }],
})

/** What the partners can do: a normal attack, a skill with a cooldown and one or two passives each. */
export const partnerSkills: readonly SkillDesign[] = [
  strike(42000101, '烈爪'),
  {
    id: 42000102,
    name: '焚野',
    skill_type: ACTIVE,
    init_cd: 2,
    cd: 3,
    effects: [
      { sort: ATTACK_ONCE, target_max_num: 3, power: 1100, power_supplement: ATTACK, ...carries(STATUS.BURN, 600) },
    ],
  },
  {
    id: 42000103,
    name: '余烬不灭',
    skill_type: PASSIVE,
    cd: 99,
    effects: [{ sort: 22000, times_per_round: 1, power: 200, ...carries(STATUS.FURY, 1000) }],
  },
  strike(42000201, '裂石'),
  {
    id: 42000202,
    name: '断岳',
    skill_type: ACTIVE,
    init_cd: 2,
    cd: 2,
    effects: [{ sort: ATTACK_ONCE, power: 2200, power_supplement: ATTACK, ...carries(STATUS.ARMOUR_DOWN, 700) }],
  },
  {
    id: 42000203,
    name: '乘胜',
    skill_type: PASSIVE,
    effects: [
      { sort: 104000, times_per_round: 1, power: 800, power_supplement: 1000, condition: [42000201, 1, 1] },
      { sort: 201000, times_per_round: 2, power: 700, power_supplement: 300 },
    ],
  },
  strike(42000301, '甲撞'),
  {
    id: 42000302,
    name: '玄甲',
    skill_type: ACTIVE,
    init_cd: 1,
    cd: 3,
    effects: [{ sort: ATTACH, target_select_flag: OWN_SIDE, target_max_num: 5, ...carries(STATUS.SHIELD, 1000) }],
  },
  {
    id: 42000303,
    name: '负山',
    skill_type: PASSIVE,
    effects: [{ sort: 203002, flag: ON_OTHERS, target_select_flag: COMRADES, times_per_round: 2, power: 400 }],
  },
  strike(42000401, '重拳'),
  {
    id: 42000402,
    name: '山吼',
    skill_type: ACTIVE,
    init_cd: 2,
    cd: 3,
    effects: [
      { sort: ATTACK_ONCE, target_max_num: 2, power: 900, power_supplement: ATTACK, ...carries(STATUS.TAUNT, 700) },
    ],
  },
  {
    id: 42000403,
    name: '厚土',
    skill_type: PASSIVE,
    effects: [
      {
        sort: 2001,
        target_select: 6,
        target_select_flag: OWN_SIDE,
        times_per_round: 1,
        ...carries(STATUS.SHIELD, 500),
      },
    ],
  },
  strike(42000501, '狐火'),
  {
    id: 42000502,
    name: '九幽迷梦',
    skill_type: ACTIVE,
    init_cd: 3,
    cd: 3,
    effects: [
      { sort: ATTACK_ONCE, target_max_num: 5, power: 800, power_supplement: ATTACK, ...carries(STATUS.STUN, 250) },
    ],
  },
  {
    id: 42000503,
    name: '魅影',
    skill_type: PASSIVE,
    effects: [{ sort: 120001, times_per_round: 1, target_max_num: 5, power: 250, power_supplement: ATTACK }],
  },
  strike(42000601, '毒牙'),
  {
    id: 42000602,
    name: '鸣雨',
    skill_type: ACTIVE,
    init_cd: 2,
    cd: 3,
    effects: [
      {
        sort: MULTI_HIT,
        target_select: 2,
        power: 550,
        power_supplement: ATTACK,
        condition: [5],
        ...carries(STATUS.POISON, 400),
      },
    ],
  },
  strike(42000701, '羽刃'),
  {
    id: 42000702,
    name: '青鸾回春',
    skill_type: ACTIVE,
    init_cd: 1,
    cd: 2,
    effects: [
      {
        sort: HEAL,
        target_select: 103,
        target_select_flag: OWN_SIDE,
        target_max_num: 3,
        power: 1400,
        power_supplement: ATTACK,
        ...carries(STATUS.REGROWTH, 1000),
      },
    ],
  },
  strike(42000801, '灵角'),
  {
    id: 42000802,
    name: '还魂',
    skill_type: ACTIVE,
    init_cd: 4,
    cd: 4,
    effects: [
      {
        sort: REVIVE_OR_HEAL,
        target_select: 103,
        target_select_flag: OWN_SIDE,
        target_max_num: 2,
        power: 2000,
        power_supplement: ATTACK,
        condition: [1],
      },
      // whom it calls back, and with how much of their HP
      { cid: 1, sort: 0, target_select: 9, target_select_flag: OWN_SIDE, target_max_num: 1, power: 400 },
    ],
  },
  {
    id: 42000803,
    name: '辟邪',
    skill_type: ACTIVE,
    init_cd: 2,
    cd: 4,
    effects: [
      { sort: DISPEL, target_select_flag: OWN_SIDE, target_max_num: 5, power: 2, status_id: [8], status_prob: 1000 },
    ],
  },
  strike(42000901, '夜刺'),
  {
    id: 42000902,
    name: '影杀',
    skill_type: ACTIVE,
    init_cd: 2,
    cd: 3,
    effects: [
      {
        sort: ATTACK_ONCE,
        target_select: 102,
        target_select_supplement: [ATTACK],
        power: 2600,
        power_supplement: ATTACK,
      },
    ],
  },
  {
    id: 42000903,
    name: '连影',
    skill_type: PASSIVE,
    effects: [
      {
        sort: 101000,
        target_select: 6,
        target_select_flag: OWN_SIDE,
        times_per_round: 2,
        power: 600,
        power_supplement: 400,
        condition: [42000901, 1, 2],
      },
    ],
  },
  strike(42001001, '噬咬'),
  {
    id: 42001002,
    name: '饮血',
    skill_type: ACTIVE,
    init_cd: 2,
    cd: 2,
    effects: [
      { sort: ATTACK_ONCE, target_select: 103, power: 1900, power_supplement: ATTACK, ...carries(STATUS.BLEED, 800) },
    ],
  },
  {
    id: 42001003,
    name: '凶性',
    skill_type: PASSIVE,
    effects: [
      { sort: 2001, target_select: 6, target_select_flag: OWN_SIDE, times_per_round: 1, ...carries(STATUS.FURY, 600) },
    ],
  },
]

/** Skills of divine powers, fairies and matrices; they fight with the best attack of their side. */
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
    effects: [{ sort: ATTACK_ONCE, target_max_num: 5, power: 600, power_supplement: ATTACK }],
  },
  {
    id: 42200101,
    name: '素手回天',
    skill_type: ACTIVE,
    cd: 2,
    attr_get: 1,
    attr_get_id: ATTACK,
    help_rate: [300, 350, 400],
    effects: [
      {
        sort: HEAL,
        target_select: 103,
        target_select_flag: COMRADES,
        target_max_num: 2,
        power: 800,
        power_supplement: ATTACK,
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
    help_rate: [300, 350, 400],
    effects: [{ sort: ATTACK_ONCE, target_select: 2, target_max_num: 2, power: 700, power_supplement: ATTACK }],
  },
  {
    id: 42300101,
    name: '两仪微尘',
    skill_type: ACTIVE,
    effects: [{ sort: ATTACH, target_select_flag: COMRADES, target_max_num: 5, ...carries(STATUS.INSIGHT, 1000) }],
  },
]

/** What statuses teach: each tick comes at the round's end. */
export const taughtSkills: readonly SkillDesign[] = [
  { id: TICK.DAMAGE, name: '持续伤害', skill_type: PASSIVE, effects: [{ sort: 3003 }] },
  { id: TICK.HEAL, name: '持续治疗', skill_type: PASSIVE, effects: [{ sort: 3000, target_select_flag: COMRADES }] },
]

/** What the torches of the idle battle lend to the own side. */
export const torchSkills: readonly SkillDesign[] = [
  {
    id: 40000011,
    name: '薪火',
    skill_type: PASSIVE,
    effects: [{ sort: 1002, target_select: 6, target_select_flag: COMRADES, power: 100, power_supplement: MAX_HP }],
  },
]
