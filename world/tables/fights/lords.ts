// Skills that only lords, gods and bosses have, besides those of their kind. Each needs another line-up or another order to
// beat it, and after a defeat the player is told which of his partners it punishes.

import { Race } from '../../../src/app/items/GameEnum'
import type { FightRow } from '../../../src/battle/BattleCfg'
import { Effect } from '../../../src/skills/routines'
import { SKILL_TYPE } from '../../../src/skills/SkillUtils'
import { tablesOf } from '../../table'
import {
  ATTACK,
  COMRADES,
  type EffectDesign,
  LESS_DAMAGE,
  MAX_HP,
  OWN_SIDE,
  percentLess,
  RIVALS,
  type SkillDesign,
} from '../battle/design'
import { partnerSkills } from '../battle/skills'
import { ASSASSIN, MASTER, roster, SHIELD, skillOf, WARRIOR } from '../partners/roster'

const { Heaven: HEAVEN, Ocean: OCEAN, Hakkou: WILDS, Hell: HELL } = Race
const RACES = ['', '天阙', '沧海', '八荒', '幽冥', '混元'] as const
const CLASSES = ['', '战将', '护卫', '法师', '灵医', '刺客'] as const
const FRONT = [1, 2] as const
const BACK = [3, 4, 5] as const

/** The units of the other side against which a skill works. */
export interface Whom {
  readonly races?: readonly number[]
  readonly classes?: readonly number[]
  readonly places?: readonly number[]
  readonly partners?: readonly number[]
  /** of a line-up only the unit with the highest attack, or with the highest or lowest HP */
  readonly only?: 'strongest' | 'hardiest' | 'frailest'
}

interface OwnSkill {
  readonly name: string
  readonly dec: string
  readonly effects: readonly EffectDesign[]
  /** advice against the skill; for lords it stands beside a button, and so is short */
  readonly answer?: string
  /** players with such units in their line-up are told so */
  readonly harms?: Whom
}

// ---------------------------------------------------------------- kinds of skills

const MORE_DAMAGE = 2311
const percent = (permille: number): number => permille / 10

const aimAt = ({ races, classes, places }: Whom): EffectDesign => ({
  target_select_flag: RIVALS,
  ...(races && { target_select: 202, target_select_supplement: races }),
  ...(classes && { target_select: 203, target_select_supplement: classes }),
  ...(!races && !classes && { target_select: places === FRONT ? 301 : 302 }),
})
const namesOf = ({ races = [], classes = [], places }: Whom): string =>
  [...races.map((race) => RACES[race]), ...classes.map((one) => CLASSES[one])].join('与') ||
  (places === FRONT ? '前排' : '后排')

/** Hits units of some races, classes or places harder. */
const hits = (power: number, harms: Whom): Pick<OwnSkill, 'dec' | 'effects' | 'harms'> => ({
  dec: `对${namesOf(harms)}异兽造成的伤害提升${percent(power)}%。`,
  effects: [{ sort: Effect.strengthenHit, ...aimAt(harms), power, power_supplement: MORE_DAMAGE }],
  harms,
})

/** Takes less damage from units of some races, classes or places. */
const resists = (power: number, harms: Whom): Pick<OwnSkill, 'dec' | 'effects' | 'harms'> => ({
  dec: `受到${namesOf(harms)}异兽的伤害减少${percentLess(power)}。`,
  effects: [{ sort: Effect.harden, ...aimAt(harms), power, power_supplement: LESS_DAMAGE }],
  harms,
})

const HIMSELF = { target_select: 6, target_select_flag: OWN_SIDE } as const

/** Reduces damage that hits several units at once, or damage that hits one. */
const dampens = (several: number, single: number): EffectDesign => ({
  sort: Effect.dampenDamage,
  ...HIMSELF,
  power: several,
  power_supplement: single,
  condition: [1],
})

// ---------------------------------------------------------------- partners by their skills

const partnersWho = (does: (effect: EffectDesign) => boolean): readonly number[] =>
  roster
    .filter(({ id }) =>
      partnerSkills.some(
        (skill) => Math.floor(skill.id / 100) === Math.floor(skillOf(id, 0) / 100) && skill.effects.some(does),
      ),
    )
    .map(({ id }) => id)

const strikes = ({ power = 0, power_supplement, target_select_flag = RIVALS }: EffectDesign): boolean =>
  power > 0 && power_supplement === ATTACK && target_select_flag === RIVALS
/** Partners who hit at least three units at once. */
const SWEEPERS = partnersWho((effect) => strikes(effect) && (effect.target_max_num ?? 1) >= 3)

// ---------------------------------------------------------------- lords

const BLOWS = 3

/** From this stage on players have enough partners to change their line-up. */
export const LORDS_FROM = 100

const LORDS: { readonly [name: string]: OwnSkill } = {
  炎麟: { name: '焚天之怒', ...hits(1600, { races: [HEAVEN] }), answer: '炎麟之火专焚天阙，换上其他种族' },
  金猊: { name: '烟中相人', ...hits(1000, { classes: [WARRIOR] }), answer: '金猊专克战将，换下战将再来' },
  天马: {
    name: '踏破前阵',
    ...hits(800, { classes: [WARRIOR, SHIELD] }),
    harms: { classes: [WARRIOR] },
    answer: '天马专踏战将，换上法师或刺客',
  },
  狰: {
    name: '越阵',
    ...hits(800, { places: BACK }),
    harms: { places: BACK, only: 'strongest' },
    answer: '狰专扑后排，攻击最高者站前排下方',
  },
  九尾: { name: '惑心', ...hits(1000, { classes: [WARRIOR, ASSASSIN] }), answer: '九尾惑战将与刺客，多带法师' },
  鲛人: { name: '离歌', ...hits(1000, { races: [HEAVEN, HELL] }), answer: '鲛人之歌伤天阙与幽冥，换上其他种族' },
  白蛟: { name: '逆流', ...hits(1200, { races: [HEAVEN, OCEAN] }), answer: '白蛟之水伤天阙与沧海，换上其他种族' },
  诸犍: { name: '怒目', ...hits(1500, { classes: [SHIELD] }), answer: '诸犍怒目只瞪护卫，换上灵医或刺客' },
  蛊雕: {
    name: '食荒',
    ...hits(1200, { races: [WILDS] }),
    answer: '蛊雕专食八荒异兽，换上其他种族',
  },
  鹿蜀: { name: '乱心之谣', ...hits(1600, { classes: [ASSASSIN] }), answer: '鹿蜀之谣乱刺客之心，换上灵医或护卫' },
  毕方: {
    name: '讹火寻隙',
    dec: `对气血上限最低的敌人造成的伤害提升${percent(900)}%。`,
    effects: [
      {
        sort: Effect.strengthenHit,
        target_select: 101,
        target_select_flag: RIVALS,
        target_select_supplement: [MAX_HP],
        power: 900,
        power_supplement: MORE_DAMAGE,
      },
    ],
    harms: { places: FRONT, only: 'frailest' },
    answer: '毕方专寻气血最薄者，让其站后排下方',
  },
  穷奇: {
    name: '助强凌壮',
    dec: `对气血上限最高的敌人造成的伤害提升${percent(1000)}%。`,
    effects: [
      {
        sort: Effect.strengthenHit,
        target_select: 102,
        target_select_flag: RIVALS,
        target_select_supplement: [MAX_HP],
        power: 1000,
        power_supplement: MORE_DAMAGE,
      },
    ],
    harms: { places: [...FRONT, 3, 4], only: 'hardiest' },
    answer: '穷奇专噬气血最旺者，让其站后排下方',
  },
  夜叉: {
    name: '隐锋',
    ...resists(350, { places: BACK }),
    harms: { classes: [WARRIOR, MASTER, ASSASSIN], places: BACK },
    answer: '后排难伤夜叉，添一名灵医久战',
  },
  鸣蛇: { name: '四翼如磬', ...resists(700, { classes: [ASSASSIN] }), answer: '刺客难伤鸣蛇，换上灵医或护卫' },
  烛龙: { name: '不照天光', ...resists(600, { races: [HEAVEN] }), answer: '天阙之火照不亮烛龙，换上其他种族' },
  刑天: {
    name: '无首',
    ...resists(350, { classes: [MASTER, ASSASSIN] }),
    harms: { classes: [ASSASSIN], places: FRONT },
    answer: '刑天不惧刺客，让刺客退到后排',
  },
  魇狸: {
    name: '荒外之梦',
    ...resists(600, { races: [WILDS] }),
    harms: { races: [WILDS], classes: [WARRIOR, MASTER, ASSASSIN] },
    answer: '八荒主攻难伤魇狸，换上其他种族',
  },
  山魈: {
    name: '独足',
    dec: `受到群体攻击的伤害减少${percent(500)}%。`,
    effects: [dampens(500, 0)],
    harms: { partners: SWEEPERS },
    answer: '群攻难伤山魈，换上单体重击的异兽',
  },
  霸下: {
    name: '负重如常',
    ...resists(500, { classes: [WARRIOR] }),
    answer: '战将撼不动霸下，换上法师或刺客',
  },
  梼杌: {
    name: '不知话言',
    ...resists(500, { classes: [MASTER] }),
    answer: '法师难伤梼杌，换上刺客或灵医',
  },
  混沌: {
    name: '无前',
    ...resists(500, { places: FRONT }),
    harms: { classes: [ASSASSIN], places: FRONT },
    answer: '混沌无面，前排难伤他，刺客退到后排',
  },
}

// ---------------------------------------------------------------- gods and bosses

/** These skills answer the damage that their owner takes, so players never outgrow them. */
const GODS = {
  凶煞古神: {
    name: '以牙还牙',
    dec: `受到攻击时，将所受伤害的${percent(5000)}%还给出手之人。`,
    effects: [{ sort: Effect.strikeBackByDamage, power: 5000, condition: [1000] }],
    answer: '隐匿者出手不受反伤，灵医一名足矣。',
  },
  疾风古神: {
    name: '乘风',
    dec: `受到群体攻击的伤害减少${percent(700)}%。`,
    effects: [dampens(700, 0)],
    answer: '以单体重击取胜。',
  },
  玄甲古神: {
    name: '玄甲',
    dec: `受到单体攻击的伤害减少${percent(300)}%。`,
    effects: [dampens(0, 300)],
    answer: '以灼烧、中毒与流血消磨。',
  },
  异界战神: { name: '百战', ...resists(600, { classes: [WARRIOR, ASSASSIN] }), answer: '以法师为主攻。' },
  异界幽影: { name: '无形', ...resists(600, { places: BACK }), answer: '把主攻移到前排。' },
  异界镇岳: {
    name: '镇岳',
    dec: `受到攻击的伤害减少${percent(300)}%，灼烧、中毒与流血不减。`,
    effects: [dampens(300, 300)],
    answer: '以持续伤害取胜。',
  },
  异界焚天: { name: '焚天', ...resists(600, { races: [HEAVEN] }), answer: '以其他种族的异兽出战。' },
  焚天魔君: { name: '焚经', ...resists(600, { classes: [MASTER, ASSASSIN] }) },
  噬月妖王: { name: '噬锋', ...resists(600, { classes: [WARRIOR] }) },
  幽冥鬼帝: { name: '鬼域', ...resists(600, { races: [WILDS, HELL] }) },
} as const satisfies { readonly [name: string]: OwnSkill }

/** Gods that were added later. They come after all others, so that the others' skills keep their numbers. */
const LATE_GODS = {
  异界归墟: { name: '归墟', ...resists(600, { places: FRONT }), answer: '把主攻移到后排。' },
  异界烛阴: { name: '烛阴', ...resists(600, { races: [OCEAN, HELL] }), answer: '以其他种族的异兽出战。' },
  异界惊雷: { name: '惊雷', ...resists(600, { classes: [MASTER] }), answer: '以战将与刺客为主攻。' },
} as const satisfies { readonly [name: string]: OwnSkill }

const ALL_GODS = { ...GODS, ...LATE_GODS }
export type GodName = keyof typeof ALL_GODS

/** Bosses of guilds take turns, so that each day other members shine. */
const GUILD_BOSSES: readonly OwnSkill[] = [
  { name: '不惧战将', ...resists(600, { classes: [WARRIOR] }) },
  { name: '不惧天阙', ...resists(600, { races: [HEAVEN] }) },
  { name: '不惧法师', ...resists(600, { classes: [MASTER] }) },
  { name: '不惧沧海', ...resists(600, { races: [OCEAN] }) },
  { name: '不惧刺客', ...resists(600, { classes: [ASSASSIN] }) },
  { name: '不惧八荒', ...resists(600, { races: [WILDS] }) },
  { name: '不惧幽冥', ...resists(600, { races: [HELL] }) },
]

// ---------------------------------------------------------------- bosses without and with comrades

/** One boss kills five units by single attacks: a unit that limits the damage of an attack must not survive for ever. */
const ALONE: OwnSkill = {
  name: '势不可挡',
  dec: `每回合${BLOWS}次，一击不倒者再受攻击${percent(1200)}%的一击。`,
  effects: [{ sort: Effect.strikeAgainAfterHit, power: 1200, power_supplement: ATTACK, times_per_round: BLOWS }],
}

const HEALED = 3
const TOGETHER = {
  /** the first one */
  guard: {
    name: '护阵',
    dec: `每回合3次，为受击同伴中最虚弱的一名承担${percent(500)}%的伤害。`,
    effects: [{ sort: Effect.coverWeakest, flag: '10', target_select_flag: COMRADES, times_per_round: 3, power: 500 }],
  },
  /** the last one */
  nurse: {
    name: '疗阵',
    dec: `每回合开始时，为己方气血最低的2名疗伤，疗效为自身已损气血的${percent(80)}%。`,
    effects: [
      {
        sort: Effect.healMissingAtRoundStart,
        target_select: 103,
        target_select_flag: OWN_SIDE,
        target_max_num: 2,
        times_per_round: 1,
        power: 80,
      },
    ],
    harms: { partners: SWEEPERS },
    answer: '末位者为同伴疗伤，以单体重击逐个击破',
  },
} as const satisfies { readonly [part: string]: OwnSkill }

// ---------------------------------------------------------------- rows

/** place among a partner's skills */
const AS_LORD = 5
const FIRST_OF_OTHERS = 42_990_001
const idOf = new Map<OwnSkill, number>([
  ...roster.flatMap(({ id, name }) => (LORDS[name] ? [[LORDS[name], skillOf(id, AS_LORD)] as const] : [])),
  ...[...Object.values(GODS), ...GUILD_BOSSES, ...Object.values(TOGETHER), ...Object.values(LATE_GODS), ALONE].map(
    (skill: OwnSkill, at) => [skill, FIRST_OF_OTHERS + 100 * at] as const,
  ),
])

type Taught = NonNullable<FightRow['enemy_skill']>
const pairOf = (skill: OwnSkill) => [idOf.get(skill) ?? 0, 1] as const
const taught = (place: number, ...skills: readonly OwnSkill[]): Taught => ({ [place]: skills.map(pairOf) })

/** The skills of a lord who stands alone; only some lords have one of their own. */
export const lordSkill = (name: string, place: number, hasOwn: boolean): Taught =>
  taught(place, ...(hasOwn && LORDS[name] ? [LORDS[name], ALONE] : [ALONE]))
export const godSkill = (name: GodName, place: number): Taught => taught(place, ALL_GODS[name])
export function guildBossSkill(number: number, place: number): { readonly name: string; readonly skill: Taught } {
  const skill = GUILD_BOSSES[number % GUILD_BOSSES.length] as OwnSkill
  return { name: skill.name, skill: taught(place, skill) }
}
/**
 * The first of a group protects the others. The last of three heals them; two or five need no healer, because two are killed
 * quickly, and a crowd by attacks on several units.
 */
export const skillsTogether = (count: number): Taught => ({
  ...taught(1, TOGETHER.guard),
  ...(count === HEALED && taught(count, TOGETHER.nurse)),
})
/** The description of a god's or boss's skill, with the advice against it, for his page. */
export function wordsOfGod(name: GodName): string {
  const { dec, answer = '' }: OwnSkill = ALL_GODS[name]
  return `${dec}${answer}`
}

const own = [...idOf]
/** no player can lose against a god */
const isGod = (id: number): boolean => Object.values(ALL_GODS).some((god: OwnSkill) => idOf.get(god) === id)
export const foeSkills: readonly SkillDesign[] = own.map(([{ name, dec, effects }, id]) => ({
  id,
  name,
  skill_type: SKILL_TYPE.PASSIVE,
  effects: effects.map((effect) => ({ ...effect, dec })),
}))

export const foeSkillTables = tablesOf({
  Skill: { SkillConfig: own.map(([{ dec }, id]) => ({ id, dec })) },
  Fight: {
    Answer: own.flatMap(([{ answer, harms }, id]) =>
      answer && harms && !isGod(id) ? [{ id, dec: answer, ...harms }] : [],
    ),
  },
})
