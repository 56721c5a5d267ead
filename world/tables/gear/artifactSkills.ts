import { Effect } from '../../../src/skills/routines'
import { ATTACK, COMRADES, carries, effectRows, MAX_HP, OWN_SIDE, percent, skillRows } from '../battle/design'
import { STATUS } from '../battle/statuses'
import { stillLook } from '../battle_view/companionLooks'
import { fromTo } from './growth'
import { type Trigger, triggerSkill } from './triggers'

interface ArtifactSkill extends Trigger {
  /** its number at the first level, in percent */
  readonly first: number
}

const ON_WEARER = { target_select: 6, target_select_flag: OWN_SIDE }
/** a status list: all that take control */
const CONTROLS = [5, 102]
const BUFFS = [7]
/** damage of one attack, in percent of the HP */
const HEAVY = 10
/** the greatest damage that is returned, in thousandths of the wearer's attack */
const MOST_RETURNED = 1000

/** The skill that each family of artifacts gives its wearer, in the order of the families. */
const SKILLS: readonly ArtifactSkill[] = [
  {
    name: '离火',
    dec: '攻击时，#%几率令敌人灼烧。',
    look: 'boost_fire',
    first: 35,
    effects: (rate) => [{ sort: Effect.attachToStruck, ...carries(STATUS.BURN, rate * 10) }],
  },
  {
    name: '返照',
    dec: `受到攻击时，将所受伤害的#%还给对方，至多为自身攻击的${percent(MOST_RETURNED)}。`,
    look: 'burst_sky',
    first: 8,
    effects: (share) => [
      { sort: Effect.strikeBackByDamage, power: share * 10, condition: [1000, MOST_RETURNED, ATTACK] },
    ],
  },
  {
    name: '量劫',
    dec: `一次受到的伤害超过气血上限的${HEAVY}%时，减轻#%。`,
    look: 'shield_gold',
    first: 20,
    effects: (share) => [
      { sort: Effect.dampenHeavyDamage, ...ON_WEARER, power: share * 10, condition: [HEAVY * 10, MAX_HP] },
    ],
  },
  {
    name: '连雷',
    dec: '每回合首次攻击，对目标身旁的敌人造成攻击#%的伤害。',
    look: 'burst_violet',
    first: 35,
    effects: (share) => [
      { sort: Effect.strikeNeighbours, power: share * 10, power_supplement: ATTACK, times_per_round: 1 },
    ],
  },
  {
    name: '定神',
    dec: '#%几率不受控制。',
    look: 'shield_gold',
    first: 50,
    effects: (rate) => [{ sort: Effect.refuseStatuses, ...ON_WEARER, status_id: CONTROLS, status_prob: rate * 10 }],
  },
  {
    name: '夺气',
    dec: '攻击时，#%几率驱散敌人1个增益。',
    look: 'boost_violet',
    first: 25,
    effects: (rate) => [{ sort: Effect.dispelStruck, power: 1, status_id: BUFFS, status_prob: rate * 10 }],
  },
  {
    name: '清音',
    dec: '控制敌人时，为气血最低的同伴恢复攻击#%的气血。',
    look: 'heal_jade',
    first: 150,
    effects: (share) => [
      {
        sort: Effect.healOnGivingStatus,
        target_select: 103,
        target_select_flag: COMRADES,
        power: share * 10,
        power_supplement: ATTACK,
        condition: CONTROLS,
      },
    ],
  },
]

const LEVELS = fromTo(1, 5)
/** the gain of a level and of a further form, as shares of the first number */
const [PER_LEVEL, PER_FORM] = [0.2, 0.1]

const FIRST = 40009000
/** The fourth digit of a skill's code is its quality. */
export const artifactSkill = (family: number, quality: number): number => FIRST + quality * 10000 + family * 10

/** `forms`: family, quality, and the number of changes of form. */
export function artifactSkillTables(forms: readonly (readonly [family: number, quality: number, changes: number])[]) {
  const skills = forms.map(([family, quality, changes]) => {
    const trigger = SKILLS[family - 1] as ArtifactSkill
    const numbers = LEVELS.map((level) =>
      Math.round(trigger.first * (1 + PER_LEVEL * (level - 1)) * (1 + PER_FORM * changes)),
    )
    return { look: trigger.look, ...triggerSkill(artifactSkill(family, quality), trigger, numbers) }
  })
  const plain = skills.map(({ look: _, ...skill }) => skill)
  return {
    Skill: { SkillConfig: skillRows(plain), SkillEffect: effectRows(plain) },
    SkillEffect: { SkillEffectClient: skills.map(({ id, look }) => stillLook(id, look)) },
  }
}
