/*
 * Builds the skills that souls and flames can have, with ids computed from place and quality. For
 * each quality, a trigger's worth gives one number, which triggerSkill receives together with the
 * trigger. The finished triggers become rows for skills, effects and looks, while flames become
 * plain attribute rows. poolRows then lists the ids by drawer. Since a place is part of an id,
 * moving an entry in TRIGGERS or FLAMES gives its skills other ids.
 */
import { Effect } from '../../../src/skills/routines'
import { ATTACK, carries, effectRows, ON_ITSELF, OWN_SIDE, skillRows } from '../battle/design'
import { STATUS } from '../battle/statuses'
import { stillLook } from '../battle_view/companionLooks'
import { fromTo } from '../gear/growth'
import { gearSkill } from '../gear/skills'
import { type Trigger, triggerSkill } from '../gear/triggers'

/** drawers of the pool */
const Type = { attack: 1, defence: 2, help: 3, flame: 4 } as const

const LAST_QUALITY = 5
/**
 * Six qualities, 0 to 5, as many as the names in soul_skill_view.
 */
const QUALITIES = fromTo(0, LAST_QUALITY)
/**
 * Quality fills the ten-thousands digit of an id, for triggers and flames alike, so what a place
 * adds must stay below 10000.
 */
const STEP = 10000

/** The rates of souls, by their place among the skills of gear. */
const RATES = [
  Type.help,
  Type.defence,
  Type.attack,
  Type.attack,
  Type.attack,
  Type.defence,
  Type.help,
  Type.help,
] as const

interface SoulTrigger extends Trigger {
  /**
   * The drawer of the pool, one of the values of Type.
   */
  readonly type: number
  /** the number of the skill, by quality */
  readonly worth: (quality: number) => number
}

const onSelf = { ...ON_ITSELF, times_per_round: 1 } as const
const weakest = { target_select: 103, target_select_flag: OWN_SIDE } as const
/** the list of bad statuses: control, and damage by rounds */
const ILLS = [5, 102, 103]
/**
 * Shared by texts and effects, so that a change reaches both. WORST is a percentage in the text
 * and is multiplied by ten for the effect.
 */
const [TIMES, WORST, ONCE_A_FIGHT] = [3, 30, 99]

/** The skills of souls and of the ruins; the last one belongs to the ruins alone. */
const TRIGGERS: readonly SoulTrigger[] = [
  {
    name: '燃血',
    look: 'boost_fire',
    type: Type.attack,
    dec: '每回合开始时#%几率燃起战意，攻击逐层提升。',
    // Worth is the percentage shown at # in the text; effects take it in thousandths, hence the
    // factor of ten. Quality 0 gives 10% and 100, quality 5 gives 40% and 400.
    worth: (quality) => 10 + 6 * quality,
    effects: (worth) => [{ ...onSelf, sort: Effect.attachAtRoundStart, ...carries(STATUS.FURY, worth * 10) }],
  },
  {
    name: '玄火盾',
    look: 'shield_sky',
    type: Type.defence,
    dec: '每回合开始时#%几率获得护盾。',
    worth: (quality) => 8 + 5 * quality,
    effects: (worth) => [{ ...onSelf, sort: Effect.attachAtRoundStart, ...carries(STATUS.SHIELD, worth * 10) }],
  },
  {
    name: '余焰',
    look: 'burst_fire',
    type: Type.attack,
    dec: '出手后，对全体敌人追加攻击#%的伤害，每回合一次。',
    worth: (quality) => 6 + 3 * quality,
    effects: (worth) => [
      { sort: Effect.strikeOthers, times_per_round: 1, target_max_num: 5, power: worth * 10, power_supplement: ATTACK },
    ],
  },
  {
    name: '荆甲',
    look: 'burst_jade',
    type: Type.defence,
    dec: `受到攻击时，还以攻击#%的伤害，每回合${TIMES}次。`,
    // From 10% to 25% for one blow; with three blows in a round, the best quality returns up to
    // 75% of attack.
    worth: (quality) => 10 + 3 * quality,
    effects: (worth) => [
      {
        sort: Effect.strikeBack,
        power: worth * 10,
        power_supplement: ATTACK,
        condition: [1000],
        times_per_round: TIMES,
      },
    ],
  },
  {
    name: '饮血',
    look: 'heal_fire',
    type: Type.defence,
    dec: '攻击后，恢复所造成伤害#%的气血。',
    worth: (quality) => 15 + 6 * quality,
    effects: (worth) => [{ ...ON_ITSELF, sort: Effect.healByDamage, power: worth * 10 }],
  },
  {
    name: '乘胜',
    look: 'boost_gold',
    type: Type.help,
    dec: '击败敌人后，全队各有#%几率燃起战意。',
    worth: (quality) => 40 + 10 * quality,
    effects: (worth) => [
      {
        sort: Effect.attachAfterKill,
        target_select_flag: OWN_SIDE,
        target_max_num: 5,
        ...carries(STATUS.FURY, worth * 10),
      },
    ],
  },
  {
    name: '定心',
    look: 'shield_gold',
    type: Type.defence,
    dec: '#%几率不受控制，也不陷入灼烧、中毒与流血。',
    // A chance, so it must not pass 100: it runs from 20 to 70.
    worth: (quality) => 20 + 10 * quality,
    effects: (worth) => [{ ...ON_ITSELF, sort: Effect.refuseStatuses, status_id: ILLS, status_prob: worth * 10 }],
  },
  {
    name: '背水',
    look: 'boost_fire',
    type: Type.attack,
    dec: `气血越低攻击越高，气血不足${WORST}%时提升#%。`,
    // A bonus and not a chance, so it may pass 100: quality 5 gives 120, and its condition is
    // [300, 1200].
    worth: (quality) => 20 + 20 * quality,
    effects: (worth) => [
      { sort: Effect.strengthenAttackWhenWounded, power_supplement: 2002, condition: [WORST * 10, worth * 10] },
    ],
  },
  {
    name: '收魂',
    look: 'heal_violet',
    type: Type.help,
    dec: '击败敌人后，为己方气血最低的1名恢复攻击#%的气血。',
    worth: (quality) => 50 + 20 * quality,
    effects: (worth) => [
      { ...weakest, sort: Effect.healAfterKill, power: worth * 10, power_supplement: ATTACK, condition: [1000] },
    ],
  },
  {
    name: '残灯',
    look: 'levelUp_fire',
    type: Type.defence,
    dec: '每场一次，濒死时不倒，留住#%的气血。',
    cd: ONCE_A_FIGHT,
    // This entry has to stay last: poolRows cuts off the final trigger, so one added after it
    // would be left out in its stead and this one would enter the pool.
    worth: (quality) => 5 + 2 * quality,
    effects: (worth) => [{ ...onSelf, sort: Effect.surviveDeath, power: worth * 10 }],
  },
]

const FIRST_TRIGGER = 40008000
/**
 * Place 3 at quality 2 gives 40008000 + 20000 + 30 = 40028030.
 */
export const triggerId = (place: number, quality: number): number => FIRST_TRIGGER + quality * STEP + place * 10

/** places of all of them */
export const triggerPlaces: readonly number[] = TRIGGERS.map((_, place) => place)

/**
 * All qualities of a trigger share common_id, the id at quality 0: both 40008030 and 40028030
 * carry 40008030.
 */
const triggers = QUALITIES.flatMap((quality) =>
  TRIGGERS.map((trigger, place) => ({
    ...triggerSkill(triggerId(place, quality), trigger, [trigger.worth(quality)]),
    common_id: triggerId(place, 0),
  })),
)
const triggerLooks = QUALITIES.flatMap((quality) =>
  TRIGGERS.map(({ look }, place) => stillLook(triggerId(place, quality), look)),
)

/** The skills that flames give to the soul in which they burn: [name, attribute, its name]. */
const FLAMES = [
  ['余温', 2319, '受疗'],
  ['微明', 2308, '韧性'],
  ['不熄', 2312, '减伤'],
  ['青烬', 2303, '破甲'],
  ['焚心', 2305, '暴击'],
  ['照夜', 2315, '格挡'],
  ['归墟', 2307, '暴伤'],
  ['九曜', 2311, '增伤'],
  ['狐火迷心', 2313, '控制'],
  ['烛照幽冥', 3011, '技能增伤'],
] as const

const FIRST_FLAME = 70002000
/**
 * Place 8 at quality 5 gives 70002000 + 50000 + 800 = 70052800.
 */
export const flameSkill = (place: number, quality: number): number => FIRST_FLAME + quality * STEP + place * 100
/** the quality digit of a flame's skill; flames for one partner have the highest */
export const flameQuality = (place: number): number => Math.min(2 + Math.floor(place / 2), LAST_QUALITY)

/**
 * Each flame gets one row, at its own quality, unlike triggers, which have a row for every
 * quality.
 */
const flameRows = FLAMES.map(([name, attribute, gained], place) => {
  // Two points for each quality, on top of two: place 0 has quality 2 and gives 6%, and places 6
  // to 9 have quality 5 and give 12%. The text shows the percentage, the attribute holds the
  // fraction, 0.06 or 0.12.
  const share = 2 + flameQuality(place) * 2
  return {
    id: flameSkill(place, flameQuality(place)),
    cid: 101,
    name,
    dec: `${gained}提升${share}%。`,
    attribute: { [attribute]: share / 100 },
  }
})

export const soulSkillRows = {
  Skill: { SkillConfig: skillRows(triggers), SkillEffect: effectRows(triggers), PassivityAtt: flameRows },
  SkillEffect: { SkillEffectClient: triggerLooks },
}

/** Everything that souls can know. */
export const poolRows = [
  ...QUALITIES.flatMap((quality) => [
    ...RATES.map((type, place) => ({ id: gearSkill('souls', place, quality), type })),
    ...TRIGGERS.slice(0, -1).map(({ type }, place) => ({ id: triggerId(place, quality), type })),
  ]),
  ...flameRows.map(({ id }) => ({ id, type: Type.flame })),
]
