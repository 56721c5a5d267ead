/*
 * Designs each skill of fairies, matrices and divine powers in two halves: the effects that the
 * battle carries out, and the sentence that describes them. For each level, skills.ts calls
 * effects, lets grownAt raise the numbers of all but templates, and hands the whole list to words,
 * so the sentence shows that level's numbers. Words pick the effects by position, so the order of
 * a list matters to its sentence. Small builders cover the common shapes, and four groups are
 * merged at the end into one map, whose keys are the kinds that the companions' designs name.
 */
import { Effect } from '../../../src/skills/routines'
import { ATTACK, COMRADES, carries, type EffectDesign, MAX_HP } from '../battle/design'
import { STATUS, TAG } from '../battle/statuses'

/** the units at which an effect aims */
const [ALL, ANY, OF_MOST, WEAKEST, OF_MOST_STATUSES, WHO_HAS, WITH_LAYERS] = [1, 2, 102, 103, 204, 206, 201]
const [FRONT, BACK] = [301, 302]
/**
 * The builders also read this count as a sign: a skill for 5 targets says 全体 instead of a number,
 * and strike and lend then aim with ALL instead of ANY.
 */
const WHOLE_SIDE = 5

/** heads of status lists */
const [BUFFS, DEBUFFS, OF_SORT, THESE] = [7, 8, 5, 3]
/**
 * dawnBell uses this list twice, to choose the comrade and to say what is taken away, so both
 * speak of the same statuses.
 */
const CONTROLS = [OF_SORT, 102]

/** A passive skill that is triggered by events of its whole side. */
const LISTENS = { flag: '10', target_select_flag: COMRADES, target_max_num: WHOLE_SIDE }
const [BY_WEIGHT, BY_TARGET, PIERCING] = ['1000', '1000000', '1100000000000']
const ONCE = { times_per_round: 1 }
/**
 * As a cd it has to outlast the fight, for nothing else in noStarMissing holds the skill to a
 * single use; ONCE only counts within a round.
 */
const ONCE_A_FIGHT = 99

/**
 * The first effect must not be a template (cid 1 to 99): skills.ts hangs the description on the
 * first effect of a level, and a template never takes it.
 */
export interface SupportKindDesign {
  /** goes on working by itself */
  readonly isPassive?: true
  /**
   * Reaches the table for matrices and for powers without energy. The fairies' own cd, and that of
   * powers with energy, are spread later and replace it.
   */
  readonly cd?: number
  /** with the numbers of the first level */
  effects(level: number): readonly EffectDesign[]
  /** the description of the skill, with its effects' numbers at a level */
  words(effects: readonly EffectDesign[]): string
}

/** a number of thousandths in percent */
const percent = (permille = 0): string => `${Math.round(permille) / 10}%`
const power = (effect?: EffectDesign): string => percent(effect?.power)
/**
 * Reads only the first rate, so 120 gives 12%. Effects that keep their chance in status_prob need
 * percent instead, or the sentence would show the wrong number.
 */
const chance = (effect?: EffectDesign): string => percent(effect?.status_rate?.[0])
/**
 * An effect that names no number of targets counts as aiming at one.
 */
const count = (effect?: EffectDesign): number => effect?.target_max_num ?? 1

const comrades = (target_select: number, target_max_num = 1) => ({
  target_select,
  target_select_flag: COMRADES,
  target_max_num,
})
/**
 * The rate is in thousandths of the attack: 700 reads as 70%.
 */
const ofAttack = (rate: number) => ({ power: rate, power_supplement: ATTACK })
/**
 * Names no side; the skills below use it for enemies. An effect meant for comrades needs their
 * target_select_flag as well.
 */
const strongest = (attribute = ATTACK) => ({ target_select: OF_MOST, target_select_supplement: [attribute] })

/**
 * What `more` holds is spread last and wins over the fields before it. A status in it is described
 * only if `state` is given too, so the two belong together. `attack` merely changes the wording,
 * not the attribute that counts.
 */
const strike = (
  target_max_num: number,
  rate: number,
  more: EffectDesign = {},
  state = '',
  attack = '攻击',
): SupportKindDesign => ({
  effects: () => [
    {
      sort: Effect.strike,
      target_select: target_max_num === WHOLE_SIDE ? ALL : ANY,
      target_max_num,
      ...ofAttack(rate),
      ...more,
    },
  ],
  words: ([hit]) => {
    const whom = target_max_num === WHOLE_SIDE ? '全体' : `${target_max_num}名`
    return `对${whom}敌人造成${attack}${power(hit)}的伤害${state && `，${chance(hit)}几率令其${state}`}。`
  },
})

/**
 * Needs no special case for the whole side when it aims, as the five weakest are everyone.
 */
const heal = (target_max_num: number, rate: number): SupportKindDesign => ({
  effects: () => [{ sort: Effect.heal, ...comrades(WEAKEST, target_max_num), ...ofAttack(rate) }],
  words: ([mending]) => {
    const whom = target_max_num === WHOLE_SIDE ? '全体' : `${target_max_num}名`
    return `为${whom}同伴恢复攻击${power(mending)}的气血。`
  },
})

/**
 * The caller's words get only the finished chance, such as 60% for 600. The number of comrades is
 * written out in their text, so a change of target_max_num has to be made there too.
 */
const lend = (
  status: number,
  target_max_num: number,
  rate: number,
  words: (chance: string) => string,
): SupportKindDesign => ({
  effects: () => [
    {
      sort: Effect.attach,
      ...comrades(target_max_num === WHOLE_SIDE ? ALL : ANY, target_max_num),
      ...carries(status, rate),
    },
  ],
  words: ([gift]) => words(chance(gift)),
})

/** Each round anew. */
const eachRound = (status: number, rate: number, words: string): SupportKindDesign => ({
  isPassive: true,
  // Aims at a single comrade, and the callers' texts say so with 1名.
  effects: () => [{ sort: Effect.attachAtRoundStart, ...comrades(ANY), ...ONCE, ...carries(status, rate) }],
  words: ([gift]) => `每回合开始时${chance(gift)}几率${words}。`,
})

/** Skills that fairies, matrices and divine powers share. */
const common = {
  petals: strike(2, 700),
  lance: strike(1, 1300),
  rain: strike(WHOLE_SIDE, 360),
  frost: strike(1, 700, carries(STATUS.STUN, 120), '眩晕'),
  venom: strike(2, 500, carries(STATUS.POISON, 500), '中毒'),
  blaze: strike(2, 550, carries(STATUS.BURN, 400), '灼烧'),
  mend: heal(2, 800),
  spring: heal(WHOLE_SIDE, 380),
  veil: lend(STATUS.SHIELD, 2, 600, (rate) => `${rate}几率为2名同伴加上护盾。`),
  insight: lend(STATUS.INSIGHT, 3, 600, (rate) => `${rate}几率令3名同伴洞察先机。`),
  cleanse: {
    // The reach follows the level: 2 comrades at the first, 5 and thus the whole side at the
    // fourth. Power is the number of statuses taken from each, not a share, so the words print it
    // as it is.
    effects: (level) => [
      {
        sort: Effect.dispel,
        ...comrades(OF_MOST_STATUSES, level + 1),
        target_select_supplement: [DEBUFFS],
        power: 1,
        status_id: [DEBUFFS],
        status_prob: 1000,
      },
    ],
    words: ([washing]) => `为${count(washing)}名同伴各驱散${washing?.power}个减益。`,
  },
  // of matrices alone
  opening: {
    // A rate of 1000 is certain, so the words give a chance only for the second effect and skip
    // the first.
    effects: () => [
      { sort: Effect.attach, ...comrades(ALL, WHOLE_SIDE), ...carries(STATUS.INSIGHT, 1000) },
      { sort: Effect.attach, ...comrades(ALL, WHOLE_SIDE), ...carries(STATUS.FURY, 200) },
    ],
    words: ([_, fury]) => `开战时提升己方全体的暴击，并有${chance(fury)}几率燃起战意。`,
  },
  shelter: lend(STATUS.SHIELD, WHOLE_SIDE, 500, (rate) => `开战时，每名同伴有${rate}几率获得护盾。`),
  // their attributes are their side's average, those of fairies and divine powers its best
  bombard: strike(WHOLE_SIDE, 420, {}, '', '己方平均攻击'),
  ward: eachRound(STATUS.SHIELD, 250, '为1名同伴加上护盾'),
  battleCry: eachRound(STATUS.FURY, 250, '令1名同伴燃起战意'),
  recovery: eachRound(STATUS.REGROWTH, 300, '令1名同伴持续回春'),
} as const satisfies { readonly [kind: string]: SupportKindDesign }

/** Skills of a single fairy. */
const ofFairies = {
  wash: {
    effects: () => [
      // the heal may make others the weakest
      { sort: Effect.dispel, ...comrades(WEAKEST, 2), power: 1, status_id: [DEBUFFS], status_prob: 1000 },
      { sort: Effect.heal, ...comrades(WEAKEST, 2), ...ofAttack(550) },
    ],
    // The number of comrades is taken from the heal alone, so both effects have to aim at equally
    // many.
    words: ([washing, mending]) =>
      `为气血最低的${count(mending)}名同伴恢复攻击${power(mending)}的气血，并各驱散${washing?.power}个减益。`,
  },
  drizzle: {
    // The condition is the number of drops, and each chooses its comrade anew: 5 drops of 36% make
    // 180% of the attack, spread by chance.
    effects: () => [{ sort: Effect.healRepeatedly, ...comrades(ANY), ...ofAttack(360), condition: [5] }],
    words: ([drop]) => `落雨${drop?.condition?.[0]}滴，每滴为随机1名同伴恢复攻击${power(drop)}的气血。`,
  },
  sparks: {
    // Each of the 4 strikes has its own target and its own chance to burn; together they deal 100%
    // of the attack at the first level.
    effects: () => [
      {
        sort: Effect.strikeRepeatedly,
        target_select: ANY,
        ...ofAttack(250),
        condition: [4],
        ...carries(STATUS.BURN, 450),
      },
    ],
    words: ([spark]) =>
      `随机攻击${spark?.condition?.[0]}次，每次造成攻击${power(spark)}的伤害，${chance(spark)}几率令其灼烧。`,
  },
  freeze: {
    // The stun has two chances, written out by level: status_prob, which is 80 at level 1 and 140
    // at level 4, and power_supplement for targets with enough layers, which is 200 and 350. The
    // strike comes first and lays a layer itself; snowfall and coldVoice lay the same status.
    effects: (level) => [
      { sort: Effect.strike, ...strongest(), ...ofAttack(550), ...carries(STATUS.CHILL, 1000) },
      {
        sort: Effect.attachSurerToMatching,
        ...strongest(),
        power: 1,
        power_supplement: 150 + 50 * level,
        status_id: [STATUS.STUN],
        status_rate: [1000],
        status_prob: 60 + 20 * level,
      },
      // units with so many layers are frozen more often
      { cid: 1, sort: 0, target_select: WITH_LAYERS, target_select_supplement: [STATUS.CHILL, 2] },
    ],
    // The number of layers is read from the template. That works at higher levels too, although
    // their rows leave the template out, because the words are made before it is dropped.
    words: ([hit, ice, cold]) =>
      `对攻击最高的敌人造成攻击${power(hit)}的伤害并留下霜痕，${percent(ice?.status_prob)}几率令其眩晕；霜痕满${cold?.target_select_supplement?.[1]}层时，几率为${percent(ice?.power_supplement)}。`,
  },
  fate: {
    // The weights stand for the single, double and fourfold strike. They have to add up to 100,
    // since the words print them as percentages. On average the strike is worth 0.4 + 0.35 × 2 +
    // 0.25 × 4 = 2.1 times its power, about 55% of the attack.
    effects: () => [
      { sort: Effect.strikeByLuckyDraw, target_max_num: WHOLE_SIDE, ...ofAttack(260), condition: [40, 35, 25] },
    ],
    words: ([lot]) => {
      const [, twice, fourfold] = lot?.condition ?? []
      return `对全体敌人造成攻击${power(lot)}的伤害；${twice}%几率翻倍，${fourfold}%几率翻为四倍。`
    },
  },
  fallenStar: {
    // The gain for lost HP is fixed in the sentence and isn't read from the effect. By it, a
    // target with 40% of its HP left takes 70% + 60% = 130% of the attack.
    effects: () => [{ sort: Effect.strikeWeakHarder, target_select: WEAKEST, ...ofAttack(700) }],
    words: ([star]) => `对气血最低的敌人造成攻击${power(star)}的伤害，其气血每少1%，再加攻击的1%。`,
  },
  snowfall: {
    effects: () => [
      {
        sort: Effect.strike,
        target_select: ANY,
        target_max_num: 2,
        ...ofAttack(270),
        ...carries(STATUS.CHILL, 500),
      },
    ],
    words: ([flake]) => `对${count(flake)}名敌人造成攻击${power(flake)}的伤害，${chance(flake)}几率留下霜痕。`,
  },
  dusk: {
    // The strike has to come before the detonation, so that the burn it has just laid goes off
    // with the others.
    effects: () => [
      {
        sort: Effect.strike,
        target_select: WHO_HAS,
        target_select_supplement: [STATUS.BURN],
        ...ofAttack(750),
        ...carries(STATUS.BURN, 1000),
      },
      { sort: Effect.detonate, target_max_num: WHOLE_SIDE, condition: [TAG.BURN] },
    ],
    words: ([glow]) => `对1名敌人造成攻击${power(glow)}的伤害并令其灼烧，灼烧中者优先；随后引爆全体敌人身上的灼烧。`,
  },
  cloudRobe: {
    effects: () => [{ sort: Effect.attach, ...comrades(WEAKEST, 3), ...carries(STATUS.CLOUD, 600) }],
    words: ([robe]) => `气血最低的${count(robe)}名同伴各有${chance(robe)}几率披上云衣。`,
  },
  shadow: {
    // The poison comes first, so there is a debuff to pass on even if the target had none. Both
    // effects choose by the same rule, because the sentence speaks of one enemy; its power of 2 is
    // a number of statuses.
    effects: () => [
      {
        sort: Effect.strike,
        target_select: OF_MOST_STATUSES,
        target_select_supplement: [DEBUFFS],
        ...ofAttack(1000),
        ...carries(STATUS.POISON, 1000),
      },
      {
        sort: Effect.spread,
        target_select: OF_MOST_STATUSES,
        target_select_supplement: [DEBUFFS],
        power: 2,
        status_id: [DEBUFFS],
        status_prob: 700,
      },
    ],
    words: ([hit, steps]) =>
      `对减益最多的敌人造成攻击${power(hit)}的伤害并令其中毒，${percent(steps?.status_prob)}几率将其${steps?.power}个减益传给相邻者。`,
  },
  tides: {
    // Five rivals bring 5% + 5 × 8.5% = 47.5% of the attack at the first level. The 9000 stands
    // where crucible keeps its upper limit, and is far above that. The gain for each rival, 65 +
    // 20 × level, is in thousandths.
    effects: (level) => [
      {
        sort: Effect.strikeByLivingRivals,
        target_max_num: WHOLE_SIDE,
        ...ofAttack(50),
        condition: [9000, ATTACK, 65 + 20 * level],
      },
    ],
    words: ([wave]) =>
      `对全体敌人造成攻击${power(wave)}的伤害，每有1名敌人在场，再加${percent(wave?.condition?.[2])}。`,
  },
  suns: {
    // Five enemies take 56% of the attack each and two take 140%. A single one would take all
    // 280%, but the condition stops it at 180%.
    effects: () => [
      { sort: Effect.strikeSharingFactor, target_max_num: WHOLE_SIDE, ...ofAttack(2800), condition: [1800] },
    ],
    words: ([sun]) => `全体敌人分担攻击${power(sun)}的伤害，每名至多${percent(sun?.condition?.[0])}。`,
  },
  decree: {
    // The two effects choose separately: the seal goes to the highest attack, the dispelling to
    // the three with the most buffs, who need not include the sealed one.
    effects: () => [
      { sort: Effect.attach, ...strongest(), ...carries(STATUS.SEALED, 600) },
      {
        sort: Effect.dispel,
        target_select: OF_MOST_STATUSES,
        target_select_supplement: [BUFFS],
        target_max_num: 3,
        power: 2,
        status_id: [BUFFS],
        status_prob: 1000,
      },
    ],
    words: ([seal, taking]) =>
      `${chance(seal)}几率令攻击最高的敌人封诀，并驱散${count(taking)}名敌人各${taking?.power}个增益。`,
  },
} as const satisfies { readonly [kind: string]: SupportKindDesign }

/** Skills of a single divine power, and the skills that it learns. */
const ofPowers = {
  dawnBell: {
    isPassive: true,
    effects: () => [
      {
        sort: Effect.dispelAtRoundStart,
        ...comrades(OF_MOST_STATUSES),
        target_select_supplement: CONTROLS,
        power: 1,
        status_id: CONTROLS,
        status_prob: 600,
        ...ONCE,
      },
    ],
    words: ([bell]) => `每回合开始时${percent(bell?.status_prob)}几率唤醒1名受控的同伴。`,
  },
  mist: lend(STATUS.SHIELD, 2, 350, (rate) => `${rate}几率以山雾为2名同伴加上护盾。`),
  mountainRobe: eachRound(STATUS.SHIELD, 150, '为1名同伴加上护盾'),
  wineCourage: eachRound(STATUS.FURY, 450, '令1名同伴燃起战意'),
  droppedStitches: {
    // Seven strikes of 27% make 189% of the attack if all of them hit the same enemy.
    effects: () => [{ sort: Effect.strikeRepeatedly, target_select: ANY, ...ofAttack(270), condition: [7] }],
    words: ([stitch]) => `流星坠下${stitch?.condition?.[0]}颗，每颗对随机1名敌人造成攻击${power(stitch)}的伤害。`,
  },
  eveningRobe: {
    isPassive: true,
    effects: () => [{ sort: Effect.attachAfterStrike, ...comrades(WEAKEST, 2), ...carries(STATUS.SHIELD, 350) }],
    words: ([robe]) => `攻击后，气血最低的${count(robe)}名同伴各有${chance(robe)}几率获得护盾。`,
  },
  thinIce: {
    // The chance stands in status_prob, 250 at level 1 and 400 at level 4, while power is no
    // damage but the addition for a lone enemy: 25% becomes 40%.
    effects: (level) => [
      {
        sort: Effect.attachSurerToFew,
        ...strongest(),
        target_max_num: 2,
        power: 150,
        status_id: [STATUS.STUN],
        status_rate: [1000],
        status_prob: 200 + 50 * level,
      },
    ],
    words: ([ice]) =>
      `${percent(ice?.status_prob)}几率令攻击最高的${count(ice)}名敌人眩晕；只剩1名时，几率再加${power(ice)}。`,
  },
  wetStockings: {
    isPassive: true,
    // The condition is a status list too: its head says that the statuses themselves follow, so
    // only a stun sets this off.
    effects: () => [
      {
        sort: Effect.attachOnGivingStatus,
        target_select: 7,
        condition: [THESE, STATUS.STUN],
        ...carries(STATUS.ARMOUR_DOWN, 600),
      },
    ],
    words: ([crack]) => `令敌人眩晕时，${chance(crack)}几率使其破甲。`,
  },
  stillWater: {
    isPassive: true,
    // Written out instead of using eachRound, which aims at comrades; this one is for an enemy.
    effects: () => [{ sort: Effect.attachAtRoundStart, target_select: ANY, ...ONCE, ...carries(STATUS.SLEEP, 150) }],
    words: ([water]) => `每回合开始时${chance(water)}几率令1名敌人沉睡。`,
  },
  wayHome: {
    isPassive: true,
    // The two numbers of the condition have different units: 60 thousandths, so 6% of the HP for
    // the one called back, and 10 whole rounds between two revivals.
    effects: () => [
      { sort: Effect.healOrReviveAtRoundEnd, ...comrades(WEAKEST), ...ofAttack(100), ...ONCE, condition: [60, 10] },
    ],
    words: ([way]) =>
      `每回合结束时为气血最低的同伴恢复攻击${power(way)}的气血；若有同伴倒下，改为唤回1名，带${percent(way?.condition?.[0])}气血，每${way?.condition?.[1]}回合至多一次。`,
  },
  unseenSteps: {
    // That shields and defence don't count, as the sentence says, rests on the flag alone; the two
    // have to change together.
    effects: () => [
      { sort: Effect.strike, target_select: WEAKEST, target_max_num: 2, ...ofAttack(220), flag: PIERCING },
    ],
    words: ([step]) => `对气血最低的${count(step)}名敌人造成攻击${power(step)}的伤害，无视护盾与防御。`,
  },
  tracklessSnow: {
    isPassive: true,
    effects: () => [{ sort: Effect.attachAfterStrike, ...comrades(ANY, 2), ...carries(STATUS.INSIGHT, 250) }],
    words: ([track]) => `攻击后，${count(track)}名同伴各有${chance(track)}几率洞察先机。`,
  },
  jadeDew: {
    // A share of the lost HP and not of the attack, hence no power_supplement: a comrade at 400 of
    // 1000 gets 300 back.
    effects: () => [{ sort: Effect.healMissing, ...comrades(ALL, WHOLE_SIDE), power: 500 }],
    words: ([dew]) => `为全体同伴恢复已损失气血的${power(dew)}。`,
  },
  evergreen: {
    isPassive: true,
    // However many heals a round brings, ONCE lets only one of them set this off.
    effects: () => [
      { sort: Effect.attachAfterHeal, ...comrades(WEAKEST, 3), ...ONCE, ...carries(STATUS.REGROWTH, 600) },
    ],
    words: ([leaf]) => `治疗后，气血最低的${count(leaf)}名同伴各有${chance(leaf)}几率持续回春。`,
  },
  hoarfrost: strike(WHOLE_SIDE, 240, carries(STATUS.DROUGHT, 600), '枯涸'),
  coldVoice: {
    isPassive: true,
    effects: () => [{ sort: Effect.attachToStruck, ...carries(STATUS.CHILL, 400) }],
    words: ([voice]) => `攻击时，${chance(voice)}几率留下霜痕。`,
  },
  crucible: {
    // against the lords of events its share of their HP would be boundless
    effects: () => [
      {
        sort: Effect.strikeByLivingRivals,
        ...strongest(MAX_HP),
        power: 160,
        power_supplement: MAX_HP,
        flag: BY_TARGET,
        condition: [2500, ATTACK],
      },
    ],
    // With an attack of 1000, a target of 10,000 HP takes 1600. One of 20,000 would take 3200, but
    // the limit of 250% stops it at 2500.
    words: ([fire]) =>
      `对气血上限最高的敌人造成其气血上限${power(fire)}的伤害，至多为攻击的${percent(fire?.condition?.[0])}。`,
  },
  trueFire: {
    isPassive: true,
    effects: () => [{ sort: Effect.attachToStruck, ...carries(STATUS.BURN, 600) }],
    words: ([fire]) => `攻击时，${chance(fire)}几率令敌人灼烧。`,
  },
  moonlight: {
    isPassive: true,
    // The condition is the threshold and power the relief. With an average of 1000 HP, a hit of
    // 100 stays as it is, and one of 200 exceeds 120 and falls to 168.
    effects: () => [{ sort: Effect.dampenHeavyDamage, ...LISTENS, power: 160, condition: [120, MAX_HP] }],
    words: ([moon]) => `同伴一次受到的伤害超过己方平均气血的${percent(moon?.condition?.[0])}时，减轻${power(moon)}。`,
  },
} as const satisfies { readonly [kind: string]: SupportKindDesign }

/** Skills of a single matrix. */
const ofMatrices = {
  yinYang: {
    // Two in front and three behind make up the whole side, so each comrade has a chance of one
    // gift.
    effects: () => [
      { sort: Effect.attach, ...comrades(FRONT, 2), ...carries(STATUS.SHIELD, 500) },
      { sort: Effect.attach, ...comrades(BACK, 3), ...carries(STATUS.FURY, 500) },
    ],
    words: ([shade, light]) =>
      `开战时，前排同伴各有${chance(shade)}几率获得护盾，后排同伴各有${chance(light)}几率燃起战意。`,
  },
  fourBeasts: {
    isPassive: true,
    // The two lists go together by place, and equal rates make the four gifts equally likely.
    // Whether there is a gift at all depends on status_prob, 600 at level 1, so each of them comes
    // with 15%.
    effects: (level) => [
      {
        sort: Effect.attachAtRoundStart,
        ...comrades(ANY),
        ...ONCE,
        flag: BY_WEIGHT,
        status_id: [STATUS.SHIELD, STATUS.FURY, STATUS.REGROWTH, STATUS.INSIGHT],
        status_rate: [1000, 1000, 1000, 1000],
        status_prob: 500 + 100 * level,
      },
    ],
    words: ([beast]) => `每回合开始时${percent(beast?.status_prob)}几率赐予1名同伴护盾、战意、回春、洞察之一。`,
  },
  sevenSteps: {
    isPassive: true,
    effects: () => [
      { sort: Effect.strikeRepeatedlyAtRoundEnd, target_select: ANY, ...ofAttack(170), ...ONCE, condition: [7] },
    ],
    words: ([step]) =>
      `每回合结束时踏${step?.condition?.[0]}步，每步对随机1名敌人造成己方平均攻击${power(step)}的伤害。`,
  },
  nineHalls: {
    isPassive: true,
    // LISTENS lets the attacks of all comrades set this off, so the limit of 3 a round is shared
    // by the whole side.
    effects: () => [{ sort: Effect.strikeNeighbours, ...LISTENS, ...ofAttack(170), times_per_round: 3 }],
    words: ([hall]) =>
      `同伴攻击时，波及目标身旁的敌人，造成己方平均攻击${power(hall)}的伤害，每回合${hall?.times_per_round}次。`,
  },
  threeInPeace: {
    isPassive: true,
    effects: () => [{ sort: Effect.attachAtStart, ...comrades(ANY, 3), ...carries(STATUS.FURY, 600) }],
    words: ([peace]) => `开战时，${count(peace)}名同伴各有${chance(peace)}几率燃起战意。`,
  },
  fiveElements: {
    isPassive: true,
    // The target fields have to follow LISTENS, whose own target_max_num of 5 would otherwise win
    // and heal five comrades instead of one. A heal of 1000 passes on 110.
    effects: () => [
      {
        sort: Effect.passOnHeal,
        ...LISTENS,
        target_select: WEAKEST,
        target_max_num: 1,
        power: 110,
        times_per_round: 3,
      },
    ],
    words: ([flow]) => `同伴受到治疗时，气血最低的同伴也恢复其中的${power(flow)}，每回合${flow?.times_per_round}次。`,
  },
  noEscape: {
    isPassive: true,
    effects: () => [
      {
        sort: Effect.strengthenStatusChance,
        ...LISTENS,
        // the target resists less
        power: -500,
        power_supplement: 2314,
        status_id: CONTROLS,
      },
    ],
    // Power is negative because it lowers the target's resistance; the sentence speaks of a higher
    // chance, so the sign is turned: -500 reads as 50%.
    words: ([net]) => `同伴施加控制时，几率提升${percent(-(net?.power ?? 0))}。`,
  },
  gateOfLife: {
    isPassive: true,
    effects: () => [{ sort: Effect.attachAtRoundStart, ...comrades(ANY, 2), ...ONCE, ...carries(STATUS.GATE, 600) }],
    words: ([gate]) => `每回合开始时，${count(gate)}名同伴各有${chance(gate)}几率立于生门。`,
  },
  noStarMissing: {
    isPassive: true,
    cd: ONCE_A_FIGHT,
    // The one called back has 25% of the HP at the first level.
    effects: () => [{ sort: Effect.reviveOnDeath, ...LISTENS, power: 250, ...ONCE }],
    words: ([star]) => `每场一次，同伴倒下时将其唤回，带${power(star)}气血。`,
  },
} as const satisfies { readonly [kind: string]: SupportKindDesign }

/** All skills of fairies, matrices and divine powers. */
export const supportKinds = { ...common, ...ofFairies, ...ofPowers, ...ofMatrices } as const

/**
 * The groups are checked with `satisfies` and not annotated, so their keys stay known here and a
 * design with a misspelt kind doesn't compile.
 */
export type SupportKind = keyof typeof supportKinds
