// Who is just beaten by a line-up of so much combat power: guards of floors, and bosses of the road.

import type { PartnerDesign, SkillKind } from '../partners/roster'
import { along } from '../plan'

/** combat powers at which fights were tried, with partners who had grown by play */
export const POWERS = [3500, 10e3, 21e3, 82e3, 150e3, 320e3, 670e3, 1.8e6, 4e6] as const
/**
 * HP of each as a share of that power, and his attack, also as a share, by how many they are. The better partners stand
 * together, the harder a few have to strike. HP are such that it takes some nine rounds: who falls sooner loses before
 * he has struck everybody, however hard he strikes.
 */
const FOES = {
  1: { hp: [8.4, 8.4, 8.4, 7.5, 7.5, 7.5, 7.5, 7.5, 7.5], attack: [1.53, 2.14, 3.43, 4.5, 5.72, 5.2, 5.6, 6.6, 7.3] },
  2: {
    hp: [5.6, 5.6, 5.6, 4.9, 4.9, 4.9, 4.9, 4.9, 4.9],
    attack: [0.7, 0.99, 1.64, 2.15, 3.25, 3.44, 3.51, 4.42, 4.81],
  },
  3: {
    hp: [4.2, 4.2, 4.2, 3.6, 3.6, 3.6, 3.6, 3.6, 3.6],
    attack: [0.41, 0.59, 0.95, 0.85, 1.23, 1.37, 1.39, 1.63, 1.72],
  },
  4: { hp: [3.3, 3.3, 3.3, 2.8, 2.8, 2.8, 2.8, 2.8, 2.8], attack: [0.21, 0.3, 0.47, 0.93, 1.33, 1.39, 1.4, 1.8, 1.95] },
  5: {
    hp: [2.7, 2.7, 2.7, 2.3, 2.3, 2.3, 2.3, 2.3, 2.3],
    attack: [0.17, 0.24, 0.38, 0.72, 1.04, 1.08, 1.09, 1.4, 1.52],
  },
} as const
const DEFENCE = 0.05

/**
 * Who strikes several at once needs less attack to be as hard as others, and who only draws blows needs more: alone, and
 * beside others. `npm run even` measures it.
 */
const SHARES: { readonly [name: string]: readonly [alone: number, together: number] | undefined } = {
  炎麟: [0.32, 0.46],
  金猊: [0.32, 0.52],
  山魈: [0.47, 0.45],
  九尾: [0.47, 0.46],
  鸣蛇: [0.38, 0.55],
  夜叉: [0.27, 0.5],
  穷奇: [0.27, 0.47],
  天马: [0.45, 0.58],
  鹿蜀: [0.45, 0.59],
  毕方: [0.4, 0.56],
  鲛人: [0.39, 0.46],
  霸下: [0.31, 0.57],
  白蛟: [0.34, 0.5],
  诸犍: [0.22, 0.42],
  狰: [0.37, 0.53],
  刑天: [0.4, 0.56],
  魇狸: [0.4, 0.37],
  蛊雕: [0.4, 0.57],
  梼杌: [0.25, 0.49],
  烛龙: [0.35, 0.54],
  混沌: [0.41, 0.43],
}

const shareOf = ({ name }: PartnerDesign, isAlone: boolean): number => SHARES[name]?.[isAlone ? 0 : 1] ?? 1

/** Who heals himself by his attack would never fall: foes have far more of it than HP. */
const HEALS_HIMSELF: SkillKind = 'dreamEater'
/** As many skills as they can have: both, or only the first. */
export const breakOf = (who: readonly PartnerDesign[]): number =>
  who.some(({ skills }) => skills.some(([kind]) => kind === HEALS_HIMSELF)) ? 0 : 1

export function evenWith(power: number, who: readonly PartnerDesign[]): { readonly [attribute: string]: number } {
  const { hp, attack } = FOES[who.length as keyof typeof FOES]
  const share = who.reduce((sum, one) => sum + shareOf(one, who.length === 1), 0) / who.length
  return {
    1001: Math.round(power * along(POWERS, hp, power)),
    1002: Math.round(share * power * along(POWERS, attack, power)),
    1003: Math.round(DEFENCE * power),
    2305: 0.05,
    2307: 0.05,
  }
}
