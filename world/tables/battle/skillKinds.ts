import { Effect } from '../../../src/skills/routines'
import { SKILL_TYPE } from '../../../src/skills/SkillUtils'
import type { SkillKind } from '../partners/roster'
import { ATTACK, COMRADES, OWN_SIDE, type SkillDesign } from './design'
import { STATUS } from './statuses'

const ACTIVE = SKILL_TYPE.ACTIVE
const PASSIVE = SKILL_TYPE.PASSIVE

/** in thousandths */
const [COUNTERS, REPEATS, CALLED_BACK] = [300, 400, 400]
const COVER = { times_per_round: 2, power: 400 }
/** of one rain */
const DROPS = 5

/** A passive that waits for what happens to the units that it aims at. */
const ON_OTHERS = '10'

/** The statuses that a hit carries, each with its chance. */
export const carries = (status: number, rate: number) => ({
  status_id: [status],
  status_rate: [rate],
  status_prob: 1000,
})

type Design = Omit<SkillDesign, 'id' | 'name'> & { readonly dec: string }

/** What each kind of partner skill does. Each "#" in its words is an effect's share of attack, or its rate, in percent. */
export const skillKinds: { readonly [Kind in SkillKind]: (normalAttack: number) => Design } = {
  sweep: () => ({
    skill_type: ACTIVE,
    init_cd: 2,
    cd: 3,
    effects: [
      { sort: Effect.strike, target_max_num: 3, power: 1100, power_supplement: ATTACK, ...carries(STATUS.BURN, 600) },
    ],
    dec: '对3名敌人造成攻击#%的伤害，60%几率令其灼烧。',
  }),
  crush: () => ({
    skill_type: ACTIVE,
    init_cd: 2,
    cd: 2,
    effects: [{ sort: Effect.strike, power: 2200, power_supplement: ATTACK, ...carries(STATUS.ARMOUR_DOWN, 700) }],
    dec: '对1名敌人造成攻击#%的伤害，70%几率破甲。',
  }),
  guard: () => ({
    skill_type: ACTIVE,
    init_cd: 1,
    cd: 3,
    effects: [
      { sort: Effect.attach, target_select_flag: OWN_SIDE, target_max_num: 5, ...carries(STATUS.SHIELD, 1000) },
    ],
    dec: '为己方全体加上护盾，持续2回合。',
  }),
  provoke: () => ({
    skill_type: ACTIVE,
    init_cd: 2,
    cd: 3,
    effects: [
      { sort: Effect.strike, target_max_num: 2, power: 900, power_supplement: ATTACK, ...carries(STATUS.TAUNT, 500) },
    ],
    dec: '对2名敌人造成攻击#%的伤害，50%几率嘲讽。',
  }),
  charm: () => ({
    skill_type: ACTIVE,
    init_cd: 3,
    cd: 3,
    effects: [
      { sort: Effect.strike, target_max_num: 5, power: 800, power_supplement: ATTACK, ...carries(STATUS.STUN, 120) },
    ],
    dec: '对全体敌人造成攻击#%的伤害，12%几率眩晕。',
  }),
  rain: () => ({
    skill_type: ACTIVE,
    init_cd: 2,
    cd: 3,
    effects: [
      {
        sort: Effect.strikeRepeatedly,
        target_select: 2,
        power: 550,
        power_supplement: ATTACK,
        condition: [DROPS],
        ...carries(STATUS.POISON, 400),
      },
    ],
    dec: `随机攻击${DROPS}次，每次造成攻击#%的伤害，40%几率中毒。`,
  }),
  mend: () => ({
    skill_type: ACTIVE,
    init_cd: 1,
    cd: 2,
    effects: [
      {
        sort: Effect.heal,
        target_select: 103,
        target_select_flag: OWN_SIDE,
        target_max_num: 3,
        power: 1400,
        power_supplement: ATTACK,
        ...carries(STATUS.REGROWTH, 1000),
      },
    ],
    dec: '为己方气血最低的3名恢复攻击#%的气血，并使其持续回春。',
  }),
  revive: () => ({
    skill_type: ACTIVE,
    init_cd: 4,
    cd: 4,
    effects: [
      {
        sort: Effect.reviveOrHeal,
        target_select: 103,
        target_select_flag: OWN_SIDE,
        target_max_num: 2,
        power: 2000,
        power_supplement: ATTACK,
        condition: [1],
      },
      // whom it calls back, and with how much of their HP
      { cid: 1, sort: 0, target_select: 9, target_select_flag: OWN_SIDE, target_max_num: 1, power: CALLED_BACK },
    ],
    dec: `唤回1名倒下的同伴，带${CALLED_BACK / 10}%气血；无人倒下时为己方气血最低的2名恢复攻击#%的气血。`,
  }),
  cleanse: () => ({
    skill_type: ACTIVE,
    init_cd: 2,
    cd: 4,
    effects: [
      {
        sort: Effect.dispel,
        target_select_flag: OWN_SIDE,
        target_max_num: 5,
        power: 2,
        status_id: [8],
        status_prob: 1000,
      },
    ],
    dec: '为己方全体各驱散2个减益。',
  }),
  ambush: () => ({
    skill_type: ACTIVE,
    init_cd: 2,
    cd: 3,
    effects: [
      {
        sort: Effect.strike,
        target_select: 102,
        target_select_supplement: [ATTACK],
        power: 2600,
        power_supplement: ATTACK,
      },
    ],
    dec: '对攻击最高的敌人造成攻击#%的伤害。',
  }),
  rend: () => ({
    skill_type: ACTIVE,
    init_cd: 2,
    cd: 2,
    effects: [
      { sort: Effect.strike, target_select: 103, power: 1900, power_supplement: ATTACK, ...carries(STATUS.BLEED, 800) },
    ],
    dec: '对气血最低的敌人造成攻击#%的伤害，80%几率流血。',
  }),
  ember: () => ({
    skill_type: PASSIVE,
    cd: 99,
    effects: [{ sort: Effect.surviveDeath, times_per_round: 1, power: 200, ...carries(STATUS.FURY, 1000) }],
    dec: '每场一次，濒死时不倒，恢复#%气血并燃起战意。',
  }),
  pursue: (normal) => ({
    skill_type: PASSIVE,
    effects: [
      { sort: Effect.actAfterKill, times_per_round: 1, power: 800, power_supplement: 1000, condition: [normal, 1, 1] },
      { sort: Effect.counter, times_per_round: 2, power: 700, power_supplement: COUNTERS },
    ],
    dec: `击败敌人后立刻追击，造成#%的伤害，每回合一次；受到攻击时${COUNTERS / 10}%几率反击，造成#%的伤害，每回合至多2次。`,
  }),
  shelter: () => ({
    skill_type: PASSIVE,
    effects: [{ sort: Effect.coverWeakest, flag: ON_OTHERS, target_select_flag: COMRADES, ...COVER }],
    dec: `每回合${COVER.times_per_round}次，为受击同伴中最虚弱的一名承担#%的伤害。`,
  }),
  bulwark: () => ({
    skill_type: PASSIVE,
    effects: [
      {
        sort: Effect.attachAtRoundStart,
        target_select: 6,
        target_select_flag: OWN_SIDE,
        times_per_round: 1,
        ...carries(STATUS.SHIELD, 500),
      },
    ],
    dec: '每回合开始时#%几率获得护盾。',
  }),
  allure: () => ({
    skill_type: PASSIVE,
    effects: [
      { sort: Effect.strikeOthers, times_per_round: 1, target_max_num: 5, power: 250, power_supplement: ATTACK },
    ],
    dec: '出手后，对全体敌人追加攻击#%的伤害，每回合一次。',
  }),
  encore: (normal) => ({
    skill_type: PASSIVE,
    effects: [
      {
        sort: Effect.comboOfScanned,
        target_select: 6,
        target_select_flag: OWN_SIDE,
        times_per_round: 2,
        power: 600,
        power_supplement: REPEATS,
        condition: [normal, 1, 2],
      },
    ],
    dec: `攻击后${REPEATS / 10}%几率再次出手，造成#%的伤害，每回合至多2次。`,
  }),
  savage: () => ({
    skill_type: PASSIVE,
    effects: [
      {
        sort: Effect.attachAtRoundStart,
        target_select: 6,
        target_select_flag: OWN_SIDE,
        times_per_round: 1,
        ...carries(STATUS.FURY, 600),
      },
    ],
    dec: '每回合开始时#%几率获得战意，攻击逐层提升。',
  }),
}
