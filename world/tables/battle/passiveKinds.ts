import { Effect } from '../../../src/skills/routines'
import { SKILL_TYPE } from '../../../src/skills/SkillUtils'
import { HANDLE_STATUS_TYPE as LIST, STATUS_SORT } from '../../../src/skills/StatusEnum'
import {
  ATTACK,
  COMRADES,
  carries,
  type EffectDesign,
  MAX_HP,
  OWN_SIDE,
  percent,
  type SkillKinds,
  WHEN_DEAD,
} from './design'
import { STATUS } from './statuses'

const { PASSIVE } = SKILL_TYPE
/** A skill that acts once in a battle. */
const ONCE = 99
/** A passive skill that is triggered by events of the units at which it aims. */
const ON_OTHERS = '10'
/** Damage that no shield takes. */
const PAST_SHIELDS = '100000000000'

const SPEED = 2004
const ATTACK_BONUS = 2002
const DAMAGE_BONUS = 2311
const HEALING_BONUS = 2317

const ON_SELF = { target_select: 6, target_select_flag: OWN_SIDE } as const
/** The attacker, the killer, or another unit that the event names. */
const ON_THE_OTHER = { target_select: 7 } as const
const ON_WEAKEST_FRIEND = { target_select: 103, target_select_flag: OWN_SIDE } as const
const ON_STRONGEST = { target_select: 102, target_select_supplement: [ATTACK] } as const
const ON_NEIGHBOURS = { target_select: 8 } as const
const having = (...list: readonly number[]): EffectDesign => ({
  target_select: 204,
  target_select_supplement: list,
})
const CONTROLS = [LIST.LIMITED_SORT, STATUS_SORT.CONTROL] as const

const COVER = { times_per_round: 2, power: 400 }
/** Chances and shares in thousandths. */
const COUNTERS = 300
const MOST_BY_DEBUFFS = 1800
const [FLOWS, TIRES] = [900, 150]
const FINISHES = { below: 200, most: 3000 } as const
const MOST_OF_THORNS = 1000
const THIRD = 3
const DOSES = 3
const UNTAMED = 2

/** The passive skills of partners. */
export const passiveKinds = {
  ember: () => ({
    skill_type: PASSIVE,
    cd: ONCE,
    effects: [{ sort: Effect.surviveDeath, times_per_round: 1, power: 200, ...carries(STATUS.FURY, 1000) }],
    dec: '每场一次，濒死时不倒，恢复#%气血并燃起战意。',
  }),
  pursue: (normal) => ({
    skill_type: PASSIVE,
    effects: [
      { sort: Effect.actAfterKill, times_per_round: 1, power: 800, power_supplement: 1000, condition: [normal, 1, 1] },
      { sort: Effect.counter, times_per_round: 2, power: 700, power_supplement: COUNTERS },
    ],
    dec: `击败敌人后立刻追击，造成#%的伤害，每回合一次；受到攻击时${percent(COUNTERS)}几率反击，造成#%的伤害，每回合至多2次。`,
  }),
  shelter: () => ({
    skill_type: PASSIVE,
    effects: [{ sort: Effect.coverWeakest, flag: ON_OTHERS, target_select_flag: COMRADES, ...COVER }],
    dec: `每回合${COVER.times_per_round}次，为受击同伴中最虚弱的一名承担#%的伤害。`,
  }),
  bulwark: () => ({
    skill_type: PASSIVE,
    effects: [{ sort: Effect.attachAtRoundStart, ...ON_SELF, ...carries(STATUS.SHIELD, 500) }],
    dec: '每回合开始时#%几率获得护盾。',
  }),
  allure: () => ({
    skill_type: PASSIVE,
    effects: [
      { sort: Effect.strikeOthers, times_per_round: 1, target_max_num: 5, power: 250, power_supplement: ATTACK },
    ],
    dec: '出手后，对全体敌人追加攻击#%的伤害，每回合一次。',
  }),
  savage: () => ({
    skill_type: PASSIVE,
    effects: [{ sort: Effect.attachAtRoundStart, ...ON_SELF, ...carries(STATUS.FURY, 600) }],
    dec: '每回合开始时#%几率获得战意，攻击逐层提升。',
  }),
  nightfall: () => ({
    skill_type: PASSIVE,
    effects: [
      { sort: Effect.attachToStruck, ...carries(STATUS.BURN, 700) },
      { sort: Effect.tickScanned, target_max_num: 5 },
    ],
    dec: '攻击时#%几率令目标灼烧。施展技能后夜幕垂落，敌方全体身上的持续伤害立刻发作一次。',
  }),
  headless: () => ({
    skill_type: PASSIVE,
    effects: [
      { sort: Effect.strengthenAttackWhenWounded, power_supplement: ATTACK_BONUS, condition: [200, 800] },
      { sort: Effect.deadStrikes, flag: WHEN_DEAD, ...ON_THE_OTHER, power: 3000, power_supplement: ATTACK },
    ],
    dec: '气血越低，攻击越高，至多提升#%。倒下时犹能一击，对击败自己的敌人造成攻击#%的伤害。',
  }),
  faceless: () => ({
    skill_type: PASSIVE,
    effects: [{ sort: Effect.refuseStatuses, ...ON_SELF, status_id: CONTROLS, status_prob: 700 }],
    dec: '没有面目，无从迷惑：#%几率不受控制。',
  }),
  rebirth: () => ({
    skill_type: PASSIVE,
    cd: ONCE,
    effects: [{ sort: Effect.reviveDead, flag: WHEN_DEAD, ...ON_SELF, times_per_round: 1, power: 100 }],
    dec: '每场一次，倒下后自灰烬中重生，恢复#%气血。',
  }),
  bewitch: () => ({
    skill_type: PASSIVE,
    effects: [{ sort: Effect.attachAfterActiveStrike, ...ON_STRONGEST, ...carries(STATUS.CHARM, 700) }],
    dec: '施展技能后，#%几率魅惑攻击最高的敌人。',
  }),
  drought: () => ({
    skill_type: PASSIVE,
    effects: [
      { sort: Effect.attachToStruck, ...carries(STATUS.DROUGHT, 1000) },
      {
        sort: Effect.strengthenHitPerDebuff,
        power: 500,
        power_supplement: DAMAGE_BONUS,
        condition: [MOST_BY_DEBUFFS],
      },
    ],
    dec: `攻击令目标枯涸。目标身上每有一个减益，对其伤害提升#%，至多${percent(MOST_BY_DEBUFFS)}。`,
  }),
  torrent: (normal) => ({
    skill_type: PASSIVE,
    effects: [
      {
        sort: Effect.comboAfterCritical,
        power: 700,
        power_supplement: FLOWS,
        condition: [normal, 2, 4, TIRES],
      },
      { sort: Effect.attachAfterStrike, ...ON_SELF, ...carries(STATUS.TIDE, 400) },
    ],
    dec: `暴击后${percent(FLOWS)}几率再次出手，造成#%的伤害，可连续数次；每续一次，本场几率降低${percent(TIRES)}。攻击后#%几率积起一层潮势。`,
  }),
  gorge: () => ({
    skill_type: PASSIVE,
    effects: [
      {
        sort: Effect.execute,
        target_select: 105,
        target_select_supplement: [FINISHES.below],
        power: 1000,
        power_supplement: 1000,
        condition: [FINISHES.most, ATTACK],
      },
      { sort: Effect.healByDamage, ...ON_SELF, power: 350 },
    ],
    dec: `攻击气血低于${percent(FINISHES.below)}的敌人时将其吞噬，伤害至多为攻击的${percent(FINISHES.most)}。攻击后恢复所造成伤害#%的气血。`,
  }),
  wildfire: () => ({
    skill_type: PASSIVE,
    effects: [
      { sort: Effect.passOnGivenStatus, ...ON_NEIGHBOURS, power: 1000, condition: [LIST.LIMITED_ID, STATUS.BURN] },
      {
        sort: Effect.strengthenHit,
        ...having(LIST.LIMITED_ID, STATUS.BURN),
        power: 600,
        power_supplement: DAMAGE_BONUS,
      },
      { sort: Effect.attachToStruck, ...carries(STATUS.BURN, 700) },
    ],
    dec: '技能点起的灼烧会窜向相邻的敌人。对灼烧中的敌人，伤害提升#%。攻击时#%几率令目标灼烧。',
  }),
  untamed: (normal) => ({
    skill_type: PASSIVE,
    effects: [
      {
        sort: Effect.refuseStatusesAndAct,
        ...ON_SELF,
        power: 1000,
        power_supplement: 1000,
        condition: [normal],
        status_id: CONTROLS,
        status_prob: 1000,
        times_per_round: UNTAMED,
      },
      { sort: Effect.strikeNeighbours, power: 350, power_supplement: ATTACK, times_per_round: UNTAMED },
    ],
    dec: `每回合至多${UNTAMED}次：挣脱加身的控制并立刻出手，造成#%的伤害；攻击时波及目标左右，造成攻击#%的伤害。`,
  }),
  overflow: () => ({
    skill_type: PASSIVE,
    effects: [
      { sort: Effect.changeAttributeAtStart, power: 50, power_supplement: HEALING_BONUS },
      { sort: Effect.shieldByExcessHeal, power: STATUS.BARRIER },
    ],
    dec: '治疗提升#%。满溢的治疗化为灵罩。',
  }),
  unseen: (normal) => ({
    skill_type: PASSIVE,
    effects: [
      { sort: Effect.attachAfterActiveStrike, ...ON_SELF, ...carries(STATUS.HIDDEN, 1000) },
      { sort: Effect.actAfterKill, power: 1800, power_supplement: 1000, condition: [normal, 1, 1] },
      { sort: Effect.strengthenActiveSkill, ...ON_SELF, power: 400, power_supplement: DAMAGE_BONUS },
    ],
    dec: '施展技能后灯灭，自身隐匿。击败敌人后立刻再出手1次，造成#%的伤害。技能伤害提升#%。',
  }),
  thunderscale: () => ({
    skill_type: PASSIVE,
    effects: [
      { sort: Effect.attachAtRoundStart, ...ON_SELF, ...carries(STATUS.SHIELD, 350) },
      { sort: Effect.strikeBackWithShields, ...ON_THE_OTHER, power: 900 },
    ],
    dec: '每回合开始时#%几率获得护盾。带着护盾受到攻击时，以护盾余量的#%反击。',
  }),
  stele: () => ({
    skill_type: PASSIVE,
    effects: [{ sort: Effect.capDamage, power: 130, power_supplement: MAX_HP }],
    dec: '每次受到攻击，至多失去#%的气血。',
  }),
  thirdDose: () => ({
    skill_type: PASSIVE,
    effects: [
      { sort: Effect.attachToStruck, ...carries(STATUS.POISON, 1000) },
      {
        sort: Effect.burstGivenLayers,
        flag: PAST_SHIELDS,
        power: 250,
        power_supplement: ATTACK,
        condition: [STATUS.POISON, DOSES],
      },
    ],
    dec: `攻击令目标中毒。积到第${DOSES}层时毒发，每层对其与左右造成攻击#%的穿盾伤害。`,
  }),
  listen: () => ({
    skill_type: PASSIVE,
    effects: [
      {
        sort: Effect.dispelAtRoundStart,
        ...having(LIST.BUFF),
        power: 1,
        status_id: [LIST.BUFF],
        status_prob: 1000,
      },
      { sort: Effect.healOnDispelling, ...ON_WEAKEST_FRIEND, power: 300, power_supplement: ATTACK },
    ],
    dec: '每回合开始时听破1名敌人的1个增益；若有所破，便为己方气血最低者恢复攻击#%的气血。',
  }),
  thickHide: () => ({
    skill_type: PASSIVE,
    effects: [{ sort: Effect.healSelfAtRoundEnd, ...ON_SELF, power: 300, power_supplement: ATTACK }],
    dec: '皮厚，伤口合得也快：每回合结束时恢复攻击#%的气血。',
  }),
  thorns: () => ({
    skill_type: PASSIVE,
    effects: [{ sort: Effect.strikeBackByDamage, power: 250, condition: [1000, MOST_OF_THORNS, ATTACK] }],
    dec: `受到攻击时，将伤害的#%还给对方，至多为自身攻击的${percent(MOST_OF_THORNS)}。`,
  }),
  vanguard: () => ({
    skill_type: PASSIVE,
    effects: [
      { sort: Effect.changeAttributeAtStart, power: 150, power_supplement: SPEED },
      { sort: Effect.attachIfFirstToAct, ...ON_SELF, ...carries(STATUS.FURY, 500) },
    ],
    dec: '速度提升#%。全场最先出手时，#%几率获得战意。',
  }),
  song: () => ({
    skill_type: PASSIVE,
    effects: [
      {
        sort: Effect.attachAfterStrike,
        target_select: 2,
        target_select_flag: COMRADES,
        target_max_num: 2,
        ...carries(STATUS.FURY, 350),
      },
    ],
    dec: '攻击后放歌，2名同伴各有#%几率获得战意。',
  }),
  pearls: () => ({
    skill_type: PASSIVE,
    effects: [{ sort: Effect.shieldByDamage, ...ON_WEAKEST_FRIEND, power: 300, power_supplement: STATUS.BARRIER }],
    dec: '攻击后落泪成珠，将所造成伤害的#%化为灵罩，护住己方气血最低者。',
  }),
  glare: (normal) => ({
    skill_type: PASSIVE,
    effects: [{ sort: Effect.actEveryNthHit, power: THIRD, condition: [normal, 750] }],
    dec: `每受到${THIRD}次攻击，便怒目出手，造成#%的伤害。`,
  }),
  dreamEater: () => ({
    skill_type: PASSIVE,
    effects: [
      {
        sort: Effect.strikeOnGivingStatus,
        power: 1500,
        power_supplement: ATTACK,
        condition: [LIST.LIMITED_ID, STATUS.SLEEP],
      },
      {
        sort: Effect.healOnGivingStatus,
        ...ON_SELF,
        power: 1500,
        power_supplement: ATTACK,
        condition: [LIST.LIMITED_ID, STATUS.SLEEP],
      },
    ],
    dec: '每令一名敌人沉睡，便吞下他的梦：造成攻击#%的伤害而不惊醒，自身恢复攻击#%的气血。',
  }),
} satisfies SkillKinds
