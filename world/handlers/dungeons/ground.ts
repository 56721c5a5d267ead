// What all towers and dungeons do alike: fights that are fought again, sweeps, and how far others have come.

import type { Message } from '../../../proto'
import type { ItemPair } from '../../../src/app/cfg/rows'
import { combineItems } from '../../../src/app/items/props'
import type { ViewName } from '../../../src/app/registry'
import { DateUtils } from '../../../src/app/utils/DateUtils'
import { isFree } from '../../../src/dungeons/sweeps'
import { ResAwardType } from '../../../src/items/gain/award'
import type { FightOrder } from '../../battles'
import { usualAt } from '../../cast/course'
import { isOfCast } from '../../cast/people'
import { cfg } from '../../config'
import { faceOf } from '../../faces'
import { luck } from '../../luck'
import { achieve } from '../../measures'
import { isOpen, stageOf } from '../../openings'
import { type Player, Tip } from '../../Player'
import { uiidOf } from '../../views'
import { type Settled, settleFight, settleFights } from '../battle'

const WON = 1

/** `tab`: with "#" */
export function mustBeOpen(player: Player, view: ViewName, tab = ''): void {
  if (!isOpen(player, `${uiidOf(view)}${tab}`)) {
    player.refuse(Tip.notOpen)
  }
}

/** A floor that a developer has written: none is above the top. */
export const floorWithin = (written: string | undefined, top: number): number =>
  Math.min(top, Math.max(0, Math.trunc(Number(written)) || 0))

/** 1 is Monday. */
export const weekdayOf = ({ world }: Player): number => Number(DateUtils.getWeekDate(world.now()))

/**
 * Ends a fight that the player's client has fought. It counts if it ends here as it did there; undefined when it was
 * lost. `ended` hears of it in any case.
 */
export function endFight(
  player: Player,
  order: Omit<FightOrder, 'seed'>,
  told: Message<'Verify_Data'> | undefined,
  ended?: (fight: Settled) => void,
): Settled | undefined {
  const { begin_seed: seed, result, last_seed } = told ?? player.refuse(Tip.unknownRequest)
  const fight = settleFight(player, { ...order, seed }, ended) ?? player.refuse(Tip.unknownRequest)
  if (fight.result !== result || fight.endSeed !== last_seed) {
    console.warn(`fight ${order.fightId} could not be confirmed:`, JSON.stringify(told))
    player.refuse(Tip.unknownRequest)
  }
  return fight.result === WON ? fight : undefined
}

/** The same for a challenge of several battles: the client tells how the last one ended that it has fought. */
export function endFights(
  player: Player,
  orders: readonly Omit<FightOrder, 'seed'>[],
  told: Message<'Verify_Data'> | undefined,
  carriesOn = false,
): readonly Settled[] | undefined {
  const { begin_seed: seed, result, last_seed } = told ?? player.refuse(Tip.unknownRequest)
  const fights = orders.map((order) => ({ ...order, seed }))
  const ended = (fights.length > 0 && settleFights(player, fights, { carriesOn })) || player.refuse(Tip.unknownRequest)
  const last = ended.fights.at(-1)
  if (last?.result !== result || last.endSeed !== last_seed) {
    console.warn(`fights from ${orders[0]?.fightId} on could not be confirmed:`, JSON.stringify(told))
    player.refuse(Tip.unknownRequest)
  }
  return ended.result === WON ? ended.fights : undefined
}

/** What a won fight brings: its result window shows it. */
export function payFight(player: Player, fightId: number, ...awards: (readonly ItemPair[] | undefined)[]): void {
  player.award(ResAwardType.Fight, combineItems(...awards), { params: [String(fightId)] })
}

/** What is swept as often as its prices go. */
export interface Sweepable {
  /** what each sweep costs that is left today */
  readonly prices: readonly ItemPair[]
  /** of one sweep */
  award(): readonly ItemPair[]
  /** so many were done */
  count(sweeps: number): void
}

/** Which sweeps are asked for: one, all that cost nothing, or all at their price. */
export const Sweep = { one: 0, free: 1, all: 2 } as const

const CHOICES: { readonly [which: number]: (prices: readonly ItemPair[]) => readonly ItemPair[] } = {
  [Sweep.one]: (prices) => prices.slice(0, 1),
  [Sweep.free]: (prices) => prices.filter(isFree),
  [Sweep.all]: (prices) => prices,
}

/** Tells how many were done: each counts, however many a tap does. */
export function sweep(player: Player, targets: readonly Sweepable[], which: number): number {
  const choose = CHOICES[which] ?? player.refuse(Tip.unknownRequest)
  const chosen = targets.map((target) => ({ target, prices: choose(target.prices) }))
  const prices = chosen.flatMap((one) => one.prices)
  if (prices.length === 0) {
    player.refuse(Tip.soldOut)
  }
  player.pay(combineItems(prices).filter(([, count]) => count > 0))
  achieve(player, 'dungeons', prices.length)
  const awards = chosen.flatMap(({ target, prices }) => prices.map(() => target.award()))
  for (const { target, prices } of chosen) {
    if (prices.length > 0) {
      target.count(prices.length)
    }
  }
  player.award(ResAwardType.CommonWin, combineItems(...awards))
  return prices.length
}

/** Nobody is equally good at everything. */
const giftFor = (role: Player, view: ViewName): number => 0.8 + 0.5 * luck(role.facts.role_id, uiidOf(view))

/** The power that the hardest of these fights asks for. */
export const askedBy = (fightIds: readonly number[]): number =>
  Math.max(0, ...fightIds.map((id) => Number(cfg.get('Fight').get('FightConfig').get(id)?.power ?? 0)))

/** With so many times that power people win in one of a few fights, whatever partners they have. */
const SAFE = 1.8

/**
 * How many of a mode's floors somebody of the cast has climbed: about as many as players do who have come to his stage.
 * Where floors are fought for in front of others, which `fightsAt` tells, nobody is further than his strength takes him.
 */
export function climbedByCast(
  role: Player,
  view: ViewName,
  floors: number,
  fightsAt?: (floor: number) => readonly number[],
): number {
  if (!isOfCast(role) || !isOpen(role, uiidOf(view))) {
    return 0
  }
  const climbed = Math.floor(floors * usualAt(stageOf(role), 'floors') * giftFor(role, view))
  const power = Number(faceOf(role).power)
  let reached = Math.min(floors, Math.max(1, climbed))
  while (fightsAt && reached > 1 && askedBy(fightsAt(reached)) * SAFE > power) {
    reached--
  }
  return reached
}
