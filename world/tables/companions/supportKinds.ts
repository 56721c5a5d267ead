import { Effect } from '../../../src/skills/routines'
import { ATTACK, COMRADES, type EffectDesign } from '../battle/design'
import { carries } from '../battle/skillKinds'
import { STATUS } from '../battle/statuses'

const ROUND_BEGINS = 2001
/** who has the most of a kind of statuses comes first */
const [MOST_STATUSES, DEBUFFS] = [204, 8]
const ALL = 5

export interface SupportKindDesign {
  /** goes on working by itself */
  readonly isPassive?: true
  /** at a level; the first says what the skill does */
  effects(level: number): readonly EffectDesign[]
}
type Effects = SupportKindDesign['effects']

const percent = (rate: number): number => Math.round(rate / 10)
/** each level adds a fifth of the first */
const risen = (worth: number, level: number): number => Math.round(worth * (0.8 + 0.2 * level))

interface Words {
  readonly and?: string
  readonly attack?: string
}

const strike = (
  count: number,
  power: number,
  whom: string,
  more: EffectDesign = {},
  { and = '', attack = '攻击' }: Words = {},
): Effects => {
  return (level) => [
    {
      sort: Effect.strike,
      target_select: count === ALL ? 1 : 2,
      target_max_num: count,
      power: risen(power, level),
      power_supplement: ATTACK,
      ...more,
      dec: `对${whom}敌人造成${attack}${percent(risen(power, level))}%的伤害${and}。`,
    },
  ]
}

const heal = (count: number, power: number, whom: string): Effects => {
  return (level) => [
    {
      sort: Effect.heal,
      target_select: 103,
      target_select_flag: COMRADES,
      target_max_num: count,
      power: risen(power, level),
      power_supplement: ATTACK,
      dec: `为${whom}同伴恢复攻击${percent(risen(power, level))}%的气血。`,
    },
  ]
}

const lend = (status: number, count: number, rate: number, words: string): Effects => {
  return (level) => [
    {
      sort: Effect.attach,
      target_select: count === ALL ? 1 : 2,
      target_select_flag: COMRADES,
      target_max_num: count,
      ...carries(status, risen(rate, level)),
      dec: words.replace('#', String(percent(risen(rate, level)))),
    },
  ]
}

/** Each round anew. */
const eachRound = (status: number, rate: number, words: string): SupportKindDesign => ({
  isPassive: true,
  effects: (level) => [
    {
      sort: ROUND_BEGINS,
      target_select: 2,
      target_select_flag: COMRADES,
      target_max_num: 1,
      times_per_round: 1,
      ...carries(status, risen(rate, level)),
      dec: `每回合开始时${percent(risen(rate, level))}%几率${words}。`,
    },
  ],
})

/** Everybody sees more clearly; from the second level on some burn to fight. */
const opening: Effects = (level) => {
  const all = { sort: Effect.attach, target_select_flag: COMRADES, target_max_num: ALL }
  const rate = 150 * (level - 1)
  const more = rate > 0 ? `，并有${percent(rate)}%几率燃起战意` : ''
  return [
    { ...all, ...carries(STATUS.INSIGHT, 1000), dec: `开战时提升己方全体的暴击${more}。` },
    ...(rate > 0 ? [{ ...all, ...carries(STATUS.FURY, rate) }] : []),
  ]
}

/** What the skills of fairies and matrices do. */
export const supportKinds = {
  petals: { effects: strike(2, 700, '2名') },
  lance: { effects: strike(1, 1300, '1名') },
  rain: { effects: strike(ALL, 360, '全体') },
  frost: { effects: strike(1, 700, '1名', carries(STATUS.STUN, 120), { and: '，12%几率令其眩晕' }) },
  venom: { effects: strike(2, 500, '2名', carries(STATUS.POISON, 500), { and: '，50%几率令其中毒' }) },
  blaze: { effects: strike(2, 550, '2名', carries(STATUS.BURN, 400), { and: '，40%几率令其灼烧' }) },
  mend: { effects: heal(2, 800, '2名') },
  spring: { effects: heal(ALL, 380, '全体') },
  veil: { effects: lend(STATUS.SHIELD, 2, 600, '#%几率为2名同伴加上护盾。') },
  insight: { effects: lend(STATUS.INSIGHT, 3, 600, '#%几率令3名同伴洞察先机。') },
  cleanse: {
    effects: (level) => [
      {
        sort: Effect.dispel,
        target_select: MOST_STATUSES,
        target_select_supplement: [DEBUFFS],
        target_select_flag: COMRADES,
        target_max_num: level + 1,
        power: 1,
        status_id: [DEBUFFS],
        status_prob: 1000,
        dec: `为${level + 1}名同伴各驱散1个减益。`,
      },
    ],
  },
  meteor: { effects: strike(ALL, 600, '全体') },
  // of matrices
  opening: { effects: opening },
  shelter: { effects: lend(STATUS.SHIELD, ALL, 500, '开战时，每名同伴有#%几率获得护盾。') },
  // they fight with what their side has on average, fairies and divine powers with its best
  bombard: { effects: strike(ALL, 420, '全体', {}, { attack: '己方平均攻击' }) },
  ward: eachRound(STATUS.SHIELD, 250, '为1名同伴加上护盾'),
  battleCry: eachRound(STATUS.FURY, 250, '令1名同伴燃起战意'),
  recovery: eachRound(STATUS.REGROWTH, 300, '令1名同伴持续回春'),
} as const satisfies { readonly [kind: string]: SupportKindDesign }

export type SupportKind = keyof typeof supportKinds
