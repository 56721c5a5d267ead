// Who plays: what each of them gives, and how much he cares.

import { cfg } from '../../../world/config'
import { ModuleId } from '../../../world/modules'
import { stageOf } from '../../../world/openings'
import type { Player } from '../../../world/Player'
import { heldIn, TIMED } from '../../../world/tables/items/hours'
import { comesIn, plannedDay } from '../../../world/tables/plan'
import type { ItemPair } from '../../app/cfg/rows'

export interface Person {
  /** yuan a day, and the dearest thing that he buys */
  readonly daily: number
  readonly dearest: number
  /** he wants nothing else, and saves for the first of them that he lacks */
  readonly wants?: readonly string[]
  /** he looks in twice a day: the road goes by itself, and he tries each mode once or so */
  readonly isQuiet?: true
}

export const people = {
  quiet: { daily: 0, dearest: 0, isQuiet: true },
  eager: { daily: 0, dearest: 0 },
  small: { daily: 3, dearest: 30, wants: ['月卡', '周卡'] },
  much: { daily: 300, dearest: 328 },
} as const satisfies { readonly [name: string]: Person }

export type Name = keyof typeof people
export const names = Object.keys(people) as Name[]

/** module and value of all that was ever charged, in cents */
const [CHARGES, EVER, CENTS] = [ModuleId.ChargeModel, 10_008, 100] as const
export const paidBy = (player: Player): number => player.get(CHARGES, EVER) / CENTS

/** from so many days' worth of a thing on nobody pays for more of it */
const PLENTY = 10

/** Whether he has more of it than he can soon use. */
function hasPlenty(player: Player, code: number): boolean {
  const thing = heldIn(code) ?? code
  return TIMED.includes(thing) && player.count(thing) > comesIn(thing, plannedDay('stage', stageOf(player)), PLENTY)
}

/** All that it would help him to grow by he has already. */
function isNeedless(player: Player, props: readonly ItemPair[]): boolean {
  const helpful = props.map(([code]) => code).filter((code) => TIMED.includes(heldIn(code) ?? code))
  return helpful.length > 0 && helpful.every((code) => hasPlenty(player, code))
}

/** What he may buy today, the cheapest first. A card that still runs is not bought again. */
export function offersFor({ dearest, wants }: Person, player: Player) {
  const offers = cfg
    .get('Charge')
    .get('ChargeConfig')
    .values.map(({ id, name = '', money: yuan = 0, props = [] }) => ({ id, name, yuan, props }))
    .filter(({ id, yuan }) => player.facts.cards[id] === undefined && yuan > 0 && yuan <= dearest)
    .filter(({ props }) => !isNeedless(player, props))
    .sort((a, b) => a.yuan - b.yuan)
  return wants ? wants.flatMap((wish) => offers.find(({ name }) => name === wish) ?? []).slice(0, 1) : offers
}
