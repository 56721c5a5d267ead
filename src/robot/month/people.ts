// The players of `npm run month`: their payments and their care.

import { cfg } from '../../../world/config'
import { ModuleId } from '../../../world/modules'
import { stageOf } from '../../../world/openings'
import type { Player } from '../../../world/Player'
import { heldIn, TIMED } from '../../../world/tables/items/hours'
import { comesIn, plannedDay } from '../../../world/tables/plan'
import type { ItemPair } from '../../app/cfg/rows'
import { CENTS } from '../../app/items/things'
import { ChargeKeys } from '../../commerce/charge/rules'

export interface Person {
  /** yuan a day, and the price of the dearest purchase */
  readonly daily: number
  readonly dearest: number
  /** the only charges that the player buys: he saves for the first one that he lacks */
  readonly wants?: readonly string[]
  /** visits twice a day, leaves the road to the idle battle, and tries each mode about once */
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

/** module and key of the sum of all charges, in cents */
export const paidBy = (player: Player): number => player.get(ModuleId.ChargeModel, ChargeKeys.realCharge) / CENTS

/** with a stock for so many days a player doesn't pay for more */
const PLENTY = 10

/** Tells whether the player has more of an item than he can soon use. */
function hasPlenty(player: Player, code: number): boolean {
  const thing = heldIn(code) ?? code
  return TIMED.includes(thing) && player.count(thing) > comesIn(thing, plannedDay('stage', stageOf(player)), PLENTY)
}

/** Tells whether the player has plenty of all items for growth in an offer. */
function isNeedless(player: Player, props: readonly ItemPair[]): boolean {
  const helpful = props.map(([code]) => code).filter((code) => TIMED.includes(heldIn(code) ?? code))
  return helpful.length > 0 && helpful.every((code) => hasPlenty(player, code))
}

/** Returns the offers that the player may buy today, the cheapest first. A card that still runs is not bought again. */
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
