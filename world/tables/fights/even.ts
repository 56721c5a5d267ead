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
  1: { hp: [8.4, 8.4, 8.4, 7.5, 7.5, 7.5, 7.5, 7.5, 7.5], attack: [0.9, 1.2, 1.75, 3.7, 5.2, 5.2, 5.6, 6.6, 7.3] },
  2: { hp: [5.6, 5.6, 5.6, 4.9, 4.9, 4.9, 4.9, 4.9, 4.9], attack: [0.38, 0.54, 0.9, 1.66, 2.5, 2.65, 2.7, 3.4, 3.7] },
  3: { hp: [4.2, 4.2, 4.2, 3.6, 3.6, 3.6, 3.6, 3.6, 3.6], attack: [0.27, 0.38, 0.6, 1.19, 1.7, 1.78, 1.8, 2.3, 2.5] },
} as const
const DEFENCE = 0.05

type Shares = { readonly [skill in SkillKind]?: number }

/**
 * Who strikes several at once needs less attack to be as hard as others, and who only draws blows needs more. How much
 * depends on how many stand together: three who strike one after the other leave less time than two. Whoever is held up
 * tries dozens of times, so that what counts is who falls in few of the fights, not in half of them.
 */
const SHARES: { readonly [count: number]: Shares } = {
  1: { sweep: 0.69, rend: 0.96, crush: 0.97, rain: 0.8, ambush: 0.88, charm: 1.07, provoke: 1.03 },
  2: { sweep: 0.8, rend: 0.98, crush: 1.01, ambush: 0.89, rain: 0.97, charm: 1.08, provoke: 1.06 },
  3: { sweep: 0.75, rend: 0.85, crush: 0.93, ambush: 1.03, rain: 0.97, charm: 1.17, provoke: 1.04 },
}

const shareOf = ({ skills: [first] }: PartnerDesign, count: number): number => (first && SHARES[count]?.[first[0]]) ?? 1

export function evenWith(power: number, who: readonly PartnerDesign[]): { readonly [attribute: string]: number } {
  const { hp, attack } = FOES[who.length as keyof typeof FOES]
  const share = who.reduce((sum, one) => sum + shareOf(one, who.length), 0) / who.length
  return {
    1001: Math.round(power * along(POWERS, hp, power)),
    1002: Math.round(share * power * along(POWERS, attack, power)),
    1003: Math.round(DEFENCE * power),
    2305: 0.05,
    2307: 0.05,
  }
}
