// The strength of guards and bosses that a line-up with so much combat power just beats.

import type { PartnerDesign, SkillKind } from '../partners/roster'
import { along } from '../plan'

/** combat powers at which fights were tried, with partners who had grown by play */
export const POWERS = [3500, 10e3, 21e3, 82e3, 150e3, 320e3, 670e3, 1.8e6, 4e6] as const
/**
 * The HP of each foe as a share of that power, and his attack, also as a share, by the number of foes. The better partners
 * work together, the harder a few foes have to attack. With this HP a fight takes some nine rounds: a foe that fell sooner
 * would lose before he had hit all partners, however high his attack is.
 */
const FOES = {
  1: {
    hp: [8.4, 8.4, 8.4, 7.5, 7.5, 7.5, 7.12, 6.6, 6.45],
    attack: [1.53, 2.14, 3.84, 4.06, 5.55, 5.2, 5.32, 5.68, 6.57],
  },
  2: {
    hp: [5.6, 5.6, 5.21, 4.66, 4.9, 4.75, 4.41, 4.17, 4.17],
    attack: [0.8, 1.2, 1.77, 2.6, 4.2, 4.94, 4.28, 4.95, 5.88],
  },
  3: {
    hp: [4.2, 4.2, 4.2, 3.6, 3.6, 3.42, 2.95, 2.66, 2.59],
    attack: [0.53, 0.78, 1.36, 1.78, 2.65, 3.14, 3.14, 3.87, 4.08],
  },
  4: {
    hp: [3.3, 3.3, 3.3, 2.8, 2.8, 2.72, 2.38, 2.18, 2.18],
    attack: [0.208, 0.296, 0.465, 1.16, 1.96, 2.27, 2.1, 2.6, 2.85],
  },
  5: {
    hp: [2.7, 2.7, 2.7, 2.3, 2.3, 2.23, 1.95, 1.79, 1.79],
    attack: [0.184, 0.259, 0.42, 1.05, 1.41, 1.61, 1.64, 2.06, 2.2],
  },
} as const
const DEFENCE = 0.05

/**
 * Foes who hit several units at once need less attack than others, and foes who only draw attacks need more: as a boss of the
 * road without a skill of his own, as a lord, and in groups of two, three, or more. `npm run even` measures bosses, and
 * `npm run groups` the others.
 */
type Shares = readonly [boss: number, lord: number, pair: number, three: number, crowd: number]
const SHARES: { readonly [name: string]: Shares | undefined } = {
  炎麟: [0.296, 0.233, 0.45, 0.44, 0.51],
  金猊: [0.233, 0.216, 0.44, 0.42, 0.47],
  山魈: [0.39, 0.39, 0.68, 0.55, 0.65],
  九尾: [0.6, 0.53, 0.83, 0.74, 0.66],
  鸣蛇: [0.34, 0.32, 0.46, 0.43, 0.32],
  夜叉: [0.33, 0.285, 0.32, 0.34, 0.36],
  穷奇: [0.49, 0.44, 0.47, 0.55, 0.51],
  天马: [0.46, 0.42, 0.73, 0.65, 0.75],
  鹿蜀: [0.35, 0.32, 0.59, 0.6, 0.6],
  毕方: [0.45, 0.39, 0.42, 0.37, 0.38],
  鲛人: [0.48, 0.41, 0.61, 0.53, 0.55],
  霸下: [0.42, 0.4, 0.71, 0.58, 0.66],
  白蛟: [0.33, 0.277, 0.5, 0.55, 0.57],
  诸犍: [0.161, 0.151, 0.298, 0.34, 0.4],
  狰: [0.43, 0.39, 0.57, 0.59, 0.68],
  刑天: [0.57, 0.43, 0.51, 0.33, 0.45],
  魇狸: [0.53, 0.51, 1.01, 1.01, 1.01],
  蛊雕: [0.34, 0.289, 0.54, 0.5, 0.47],
  梼杌: [0.18, 0.151, 0.188, 0.211, 0.222],
  烛龙: [0.263, 0.243, 0.36, 0.36, 0.38],
  混沌: [0.35, 0.32, 0.47, 0.37, 0.45],
}

/** the least number of foes in a crowd */
const CROWD = 4

/** Partners who heal themselves by their attack: foes have so much attack that they would never fall. */
const HEALS_HIMSELF: SkillKind = 'dreamEater'
/** The break level at which these partners have as many skills as possible: both, or only the first. */
export const breakOf = (who: readonly PartnerDesign[]): number =>
  who.some(({ skills }) => skills.some(([kind]) => kind === HEALS_HIMSELF)) ? 0 : 1

export function evenWith(
  power: number,
  who: readonly PartnerDesign[],
  isPlain = false,
): { readonly [attribute: string]: number } {
  const { hp, attack } = FOES[who.length as keyof typeof FOES]
  const kind = isPlain ? 0 : Math.min(who.length, CROWD)
  const share = who.reduce((product, { name }) => product * (SHARES[name]?.[kind] ?? 1), 1) ** (1 / who.length)
  return {
    1001: Math.round(power * along(POWERS, hp, power)),
    1002: Math.round(share * power * along(POWERS, attack, power)),
    1003: Math.round(DEFENCE * power),
    2305: 0.05,
    2307: 0.05,
  }
}
