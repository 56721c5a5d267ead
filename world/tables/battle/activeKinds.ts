/*
 * Designs the active skills of partners as functions that return a new design at each call and
 * ignore the normal attack that SkillKinds offers them. Most attacks go through strike, whose
 * extra fields come last and so can replace even its sort. What a design leaves out, effectRows
 * fills in: one target, on the rivals' side. Chances and shares are in thousandths, and many texts
 * repeat them by hand, so a number and its text must change together.
 */
import { Effect } from '../../../src/skills/routines'
import { SKILL_TYPE } from '../../../src/skills/SkillUtils'
import { ATTACK, carries, type EffectDesign, OWN_SIDE, percent, type SkillKinds } from './design'
import { roundsOf } from './states'
import { STATUS } from './statuses'

const { ACTIVE } = SKILL_TYPE
/**
 * Values of target_select. WEAKEST stands without a supplement and means the lowest HP in the
 * texts; STRONGEST needs the attribute to compare, which AT_STRONGEST adds.
 */
const [STRONGEST, WEAKEST] = [102, 103]
const AT_STRONGEST = { target_select: STRONGEST, target_select_supplement: [ATTACK] } as const

/** The share of HP with which a fallen comrade comes back. In thousandths. */
const CALLED_BACK = 350
/** the number of hits in a rain */
const DROPS = 5
/** the number of units that a song of comfort heals */
const COMFORTS = 4
/** The own HP that an attack costs, and the share of HP below which it costs nothing. In thousandths. */
const BLOOD = { cost: 120, spared: 250 } as const
/** The power that each living enemy adds to an attack. In thousandths. */
const PER_RIVAL = 180
/** The number of units that are healed in turn, the chance of a cloud, and the addition for units below a share of their HP. */
const GLIMPSED = { most: 3, chance: 300, weak: 300, more: 600 } as const
/**
 * The hits of a surge before layers of STATUS.TIDE add more.
 */
const WAVES = 2

/** An attack with a share of the attacker's attack. */
const strike = (power: number, more: EffectDesign = {}): EffectDesign => ({
  sort: Effect.strike,
  power,
  power_supplement: ATTACK,
  ...more,
})

/** Skills that their owner uses in his turn. */
export const activeKinds = {
  // The 3 replaces the single target that effectRows would give, and the rate of 600 is the 60% in
  // the text.
  sweep: () => ({
    skill_type: ACTIVE,
    init_cd: 2,
    cd: 3,
    effects: [strike(1050, { target_max_num: 3, ...carries(STATUS.BURN, 600) })],
    dec: '对3名敌人造成攻击#%的伤害，60%几率令其灼烧。',
  }),
  crush: () => ({
    skill_type: ACTIVE,
    init_cd: 2,
    cd: 2,
    effects: [strike(2200, carries(STATUS.ARMOUR_DOWN, 700))],
    dec: '对1名敌人造成攻击#%的伤害，70%几率破甲。',
  }),
  // This effect has no power, since it only gives a status. The 2 rounds in the text are written
  // by hand and don't come from STATUS.SHIELD, so they must be kept equal to that status.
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
    effects: [strike(900, { target_max_num: 2, ...carries(STATUS.TAUNT, 500) })],
    dec: '对2名敌人造成攻击#%的伤害，50%几率嘲讽。',
  }),
  charm: () => ({
    skill_type: ACTIVE,
    init_cd: 3,
    cd: 3,
    effects: [strike(700, { target_max_num: 5, ...carries(STATUS.STUN, 120) })],
    dec: '对全体敌人造成攻击#%的伤害，12%几率眩晕。',
  }),
  // The number of hits goes into condition, not into target_max_num. The power counts for each
  // hit: 5 hits of 500 make 2500 in all.
  rain: () => ({
    skill_type: ACTIVE,
    init_cd: 2,
    cd: 3,
    effects: [
      {
        sort: Effect.strikeRepeatedly,
        target_select: 2,
        power: 500,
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
        target_select: WEAKEST,
        target_select_flag: OWN_SIDE,
        target_max_num: 3,
        power: 900,
        power_supplement: ATTACK,
        ...carries(STATUS.REGROWTH, 1000),
      },
    ],
    dec: '为己方气血最低的3名恢复攻击#%的气血，并使其持续回春。',
  }),
  // The second effect brings its own cid. effectRows spreads the effect over its defaults, so this
  // row gets cid 1 instead of 102 and stays outside the numbers that are given by place. Its power
  // is a share of HP, 350 or 35%, while the first effect's power is a share of attack.
  revive: () => ({
    skill_type: ACTIVE,
    init_cd: 3,
    cd: 3,
    effects: [
      {
        sort: Effect.reviveOrHeal,
        target_select: WEAKEST,
        target_select_flag: OWN_SIDE,
        target_max_num: 2,
        power: 1500,
        power_supplement: ATTACK,
        condition: [1],
      },
      // the unit that is revived, and its share of HP
      { cid: 1, sort: 0, target_select: 9, target_select_flag: OWN_SIDE, target_max_num: 1, power: CALLED_BACK },
    ],
    dec: `唤回1名倒下的同伴，带${percent(CALLED_BACK)}气血；无人倒下时为己方气血最低的2名恢复攻击#%的气血。`,
  }),
  // Here power is a count, the 2 statuses that each unit loses, and not a share of attack; so
  // there is no power_supplement.
  cleanse: () => ({
    skill_type: ACTIVE,
    init_cd: 2,
    cd: 3,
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
  // Two fields name ATTACK for different ends: target_select_supplement picks the enemy by it, and
  // power_supplement, from strike, measures the damage by it.
  ambush: () => ({
    skill_type: ACTIVE,
    init_cd: 2,
    cd: 2,
    effects: [strike(2800, AT_STRONGEST)],
    dec: '对攻击最高的敌人造成攻击#%的伤害。',
  }),
  rend: () => ({
    skill_type: ACTIVE,
    init_cd: 2,
    cd: 2,
    effects: [strike(1900, { target_select: WEAKEST, ...carries(STATUS.BLEED, 800) })],
    dec: '对气血最低的敌人造成攻击#%的伤害，80%几率流血。',
  }),
  // The sort given here replaces Effect.strike. With 1000 HP left the attack costs 120; below 25%
  // of HP it costs nothing, and the text promises the same damage.
  bloodAxe: () => ({
    skill_type: ACTIVE,
    init_cd: 2,
    cd: 2,
    effects: [strike(2200, { sort: Effect.strikeWithBlood, condition: [BLOOD.cost, BLOOD.spared] })],
    dec: `自损当前气血的${percent(BLOOD.cost)}，对1名敌人造成攻击#%的伤害，并以所损之血再伤其身。气血不足${percent(BLOOD.spared)}时不再自损，伤害不减。`,
  }),
  // The text takes the number of rounds from STATUS.SATED by roundsOf, so a change of that status
  // changes the text too.
  devour: () => ({
    skill_type: ACTIVE,
    init_cd: 1,
    cd: 3,
    effects: [
      strike(1800, {
        sort: Effect.swallowOrStrike,
        target_select: 2,
        condition: [0, 0, 1],
        ...carries(STATUS.SATED, 1000),
      }),
    ],
    dec: `吞下1名敌人，${roundsOf(STATUS.SATED)}回合后吐出，造成攻击#%的伤害，其间自身饱腹；只剩1名敌人时，改为造成攻击#%的伤害。`,
  }),
  // The condition holds the hits, the status that adds to them and the hits per layer: with 3
  // layers of TIDE there are 2 + 3 = 5 hits.
  surge: () => ({
    skill_type: ACTIVE,
    init_cd: 2,
    cd: 3,
    effects: [
      strike(600, { sort: Effect.strikeRepeatedly, target_select: WEAKEST, condition: [WAVES, STATUS.TIDE, 1] }),
    ],
    dec: `对气血最低的敌人连击${WAVES}次，每次造成攻击#%的伤害；自身每有一层潮势，便多击1次。`,
  }),
  firebrand: () => ({
    skill_type: ACTIVE,
    init_cd: 2,
    cd: 3,
    effects: [strike(2500, { ...AT_STRONGEST, ...carries(STATUS.BURN, 1000) })],
    dec: '对攻击最高的敌人造成攻击#%的伤害，并令其灼烧。',
  }),
  // The addition counts living enemies, not the 3 targets: against 5 enemies the power is 500 + 5
  // × 180 = 1400, against the last one 680.
  rampage: () => ({
    skill_type: ACTIVE,
    init_cd: 2,
    cd: 3,
    effects: [
      strike(500, { sort: Effect.strikeByLivingRivals, target_max_num: 3, condition: [9000, ATTACK, PER_RIVAL] }),
    ],
    dec: `对3名敌人造成攻击#%的伤害，场上每有1名敌人，再加${percent(PER_RIVAL)}。`,
  }),
  solace: () => ({
    skill_type: ACTIVE,
    init_cd: 1,
    cd: 3,
    effects: [
      {
        sort: Effect.healRepeatedly,
        target_select: WEAKEST,
        target_select_flag: OWN_SIDE,
        power: 700,
        power_supplement: ATTACK,
        condition: [COMFORTS],
      },
    ],
    dec: `为己方气血最低者疗伤${COMFORTS}次，每次恢复攻击#%的气血。`,
  }),
  // GLIMPSED.most stands both in target_max_num and in condition, so change the constant and not
  // one of the places. A unit below 30% of its HP gets 750 + 600 = 1350 and certainly the cloud,
  // others 750 and a chance of 30%.
  glimpse: () => ({
    skill_type: ACTIVE,
    init_cd: 1,
    cd: 2,
    effects: [
      {
        sort: Effect.healInChain,
        target_select: WEAKEST,
        target_select_flag: OWN_SIDE,
        target_max_num: GLIMPSED.most,
        power: 750,
        power_supplement: ATTACK,
        condition: [GLIMPSED.most, 1, GLIMPSED.chance, STATUS.CLOUD, GLIMPSED.weak, GLIMPSED.more],
      },
    ],
    dec: `依次为己方气血最低的${GLIMPSED.most}名恢复攻击#%的气血，${percent(GLIMPSED.chance)}几率使其披上云衣。气血不足${percent(GLIMPSED.weak)}者再加${percent(GLIMPSED.more)}，且必得云衣。`,
  }),
  stomp: () => ({
    skill_type: ACTIVE,
    init_cd: 2,
    cd: 2,
    effects: [strike(950, { target_max_num: 2 })],
    dec: '对2名敌人造成攻击#%的伤害。',
  }),
  moonrise: () => ({
    skill_type: ACTIVE,
    init_cd: 3,
    cd: 3,
    effects: [strike(650, { target_max_num: 5, ...carries(STATUS.CHILL, 500) })],
    dec: '对全体敌人造成攻击#%的伤害，50%几率留下霜痕。',
  }),
  plague: () => ({
    skill_type: ACTIVE,
    init_cd: 2,
    cd: 3,
    effects: [strike(500, { target_max_num: 5, ...carries(STATUS.POISON, 700) })],
    dec: '对全体敌人造成攻击#%的伤害，70%几率中毒。',
  }),
  lull: () => ({
    skill_type: ACTIVE,
    init_cd: 2,
    cd: 3,
    effects: [strike(2300, { ...AT_STRONGEST, ...carries(STATUS.SLEEP, 900) })],
    dec: '对攻击最高的敌人造成攻击#%的伤害，90%几率令其沉睡。',
  }),
} satisfies SkillKinds
