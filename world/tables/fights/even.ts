// Who is just beaten by a line-up of so much combat power: guards of floors, and bosses of the road.

import type { PartnerDesign } from '../partners/roster'
import { along } from '../plan'

/** combat powers at which fights were tried, with partners who had grown by play */
export const POWERS = [3500, 10e3, 21e3, 82e3, 150e3, 320e3, 670e3, 1.8e6, 4e6] as const
/**
 * HP of each as a share of that power, and his attack, also as a share, by how many they are. The better partners stand
 * together, the harder a few have to strike. HP are such that it takes some nine rounds: who falls sooner loses before
 * he has struck everybody, however hard he strikes.
 */
const FOES = {
  1: { hp: [8.4, 8.4, 8.4, 7.5, 7.5, 7.5, 7.5, 7.5, 7.5], attack: [0.9, 1.2, 1.75, 3.7, 5.2, 5.2, 5.6, 6.6, 7.3] },
  2: { hp: [5.6, 5.6, 5.6, 4.9, 4.9, 4.9, 4.9, 4.9, 4.9], attack: [0.46, 0.65, 1.08, 1.84, 2.5, 2.65, 2.7, 3.4, 3.7] },
  3: { hp: [4.2, 4.2, 4.2, 3.6, 3.6, 3.6, 3.6, 3.6, 3.6], attack: [0.32, 0.46, 0.72, 1.32, 1.7, 1.78, 1.8, 2.3, 2.5] },
  4: { hp: [3.3, 3.3, 3.3, 2.8, 2.8, 2.8, 2.8, 2.8, 2.8], attack: [0.21, 0.3, 0.47, 0.93, 1.33, 1.39, 1.4, 1.8, 1.95] },
  5: {
    hp: [2.7, 2.7, 2.7, 2.3, 2.3, 2.3, 2.3, 2.3, 2.3],
    attack: [0.17, 0.24, 0.38, 0.76, 1.09, 1.14, 1.15, 1.47, 1.6],
  },
} as const
const DEFENCE = 0.05

/**
 * Who strikes several at once needs less attack to be as hard as others, and who only draws blows needs more: alone, and
 * beside others. `npm run even` measures it.
 */
const SHARES: { readonly [name: string]: readonly [alone: number, together: number] | undefined } = {
  炎麟: [0.45, 0.61],
  金猊: [0.41, 0.64],
  山魈: [0.59, 0.47],
  九尾: [0.63, 0.62],
  鸣蛇: [0.5, 0.64],
  夜叉: [0.41, 0.66],
  穷奇: [0.4, 0.62],
  天马: [0.64, 0.67],
  鹿蜀: [0.56, 0.7],
  毕方: [0.6, 0.68],
  鲛人: [0.43, 0.52],
  霸下: [0.47, 0.69],
  白蛟: [0.34, 0.6],
  诸犍: [0.3, 0.57],
  狰: [0.52, 0.64],
  刑天: [0.58, 0.7],
  魇狸: [0.34, 0.56],
  蛊雕: [0.49, 0.61],
  梼杌: [0.34, 0.64],
  烛龙: [0.45, 0.63],
  混沌: [0.5, 0.5],
}

const shareOf = ({ name }: PartnerDesign, isAlone: boolean): number => SHARES[name]?.[isAlone ? 0 : 1] ?? 1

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
