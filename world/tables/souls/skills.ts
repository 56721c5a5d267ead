import { Effect } from '../../../src/skills/routines'
import { SKILL_TYPE } from '../../../src/skills/SkillUtils'
import { ATTACK, effectRows, OWN_SIDE, type SkillDesign, skillRows } from '../battle/design'
import { carries } from '../battle/skillKinds'
import { STATUS } from '../battle/statuses'
import { fromTo } from '../gear/growth'
import { gearSkill } from '../gear/skills'

/** drawers of the pool */
const Type = { attack: 1, defence: 2, help: 3, flame: 4 } as const

const LAST_QUALITY = 5
const QUALITIES = fromTo(0, LAST_QUALITY)
const STEP = 10000

/** By place among what gear teaches: rates that souls know, too. */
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

type Effects = SkillDesign['effects']
interface Trigger {
  readonly name: string
  readonly type: number
  /** "#" is the rate or the share of attack, in percent */
  readonly dec: string
  /** by quality: that number, and what follows from it */
  readonly worth: (quality: number) => number
  readonly effects: (worth: number) => Effects
}

const onSelf = { target_select: 6, target_select_flag: OWN_SIDE, times_per_round: 1 } as const

/** Skills that wait for something to happen in battle. */
const TRIGGERS: readonly Trigger[] = [
  {
    name: '燃血',
    type: Type.attack,
    dec: '每回合开始时#%几率燃起战意，攻击逐层提升。',
    worth: (quality) => 10 + 6 * quality,
    effects: (worth) => [{ ...onSelf, sort: Effect.attachAtRoundStart, ...carries(STATUS.FURY, worth * 10) }],
  },
  {
    name: '玄火盾',
    type: Type.defence,
    dec: '每回合开始时#%几率获得护盾。',
    worth: (quality) => 8 + 5 * quality,
    effects: (worth) => [{ ...onSelf, sort: Effect.attachAtRoundStart, ...carries(STATUS.SHIELD, worth * 10) }],
  },
  {
    name: '余焰',
    type: Type.attack,
    dec: '出手后，对全体敌人追加攻击#%的伤害，每回合一次。',
    worth: (quality) => 6 + 3 * quality,
    effects: (worth) => [
      { sort: Effect.strikeOthers, times_per_round: 1, target_max_num: 5, power: worth * 10, power_supplement: ATTACK },
    ],
  },
]

const FIRST_TRIGGER = 40008000
export const triggerId = (place: number, quality: number): number => FIRST_TRIGGER + quality * STEP + place * 10

const triggers = QUALITIES.flatMap((quality) =>
  TRIGGERS.map(({ name, dec, worth, effects }, place) => {
    const number = worth(quality)
    return {
      id: triggerId(place, quality),
      name,
      skill_type: SKILL_TYPE.PASSIVE,
      common_id: triggerId(place, 0),
      effects: effects(number).map((effect) => ({ ...effect, dec: dec.replace('#', String(number)) })),
    }
  }),
)

/** What flames teach the soul in which they burn: [name, attribute, its name]. */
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
export const flameSkill = (place: number, quality: number): number => FIRST_FLAME + quality * STEP + place * 100
/** quality digit of the skill of the flame at that place; those of one partner burn brightest */
export const flameQuality = (place: number): number => Math.min(2 + Math.floor(place / 2), LAST_QUALITY)

const flameRows = FLAMES.map(([name, attribute, gained], place) => {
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
  SkillConfig: skillRows(triggers),
  SkillEffect: effectRows(triggers),
  PassivityAtt: flameRows,
}

/** Everything that souls can know. */
export const poolRows = [
  ...QUALITIES.flatMap((quality) => [
    ...RATES.map((type, place) => ({ id: gearSkill('souls', place, quality), type })),
    ...TRIGGERS.map(({ type }, place) => ({ id: triggerId(place, quality), type })),
  ]),
  ...flameRows.map(({ id }) => ({ id, type: Type.flame })),
]
