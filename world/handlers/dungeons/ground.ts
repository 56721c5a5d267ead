// Functions that all towers and dungeons share: confirmed fights, sweeps, and the progress of the cast.

import type { Message } from '../../../proto'
import type { ItemPair } from '../../../src/app/cfg/rows'
import { combineItems } from '../../../src/app/items/props'
import type { ViewName } from '../../../src/app/registry'
import { DateUtils } from '../../../src/app/utils/DateUtils'
import { WON } from '../../../src/battle/rules'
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
import { leastPower } from '../../tables/dungeons/guards'
import { uiidOf } from '../../views'
import { type Settled, settleFight, settleFights } from '../battle'

/** `tab`: the tab's name with "#" */
export function mustBeOpen(player: Player, view: ViewName, tab = ''): void {
  if (!isOpen(player, `${uiidOf(view)}${tab}`)) {
    player.refuse(Tip.notOpen)
  }
}

/** Reads a floor from a developer's command, up to the highest floor. */
export const floorWithin = (written: string | undefined, top: number): number =>
  Math.min(top, Math.max(0, Math.trunc(Number(written)) || 0))

/** The day of the week; 1 is Monday. */
export const weekdayOf = ({ world }: Player): number => Number(DateUtils.getWeekDate(world.now()))

/**
 * Ends a fight that the client has fought, and refuses a result that differs from the server's. Returns undefined for a lost
 * fight; `ended` runs in any case.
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

/** Ends a challenge of several battles, as `endFight` does. The client sends the result of its last battle. */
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

/** Pays the awards of a won fight in its result window. */
export function payFight(player: Player, fightId: number, ...awards: (readonly ItemPair[] | undefined)[]): void {
  player.award(ResAwardType.Fight, combineItems(...awards), { params: [String(fightId)] })
}

/** A dungeon that can be swept once for each of its prices. */
export interface Sweepable {
  /** the prices of the sweeps that are left today */
  readonly prices: readonly ItemPair[]
  /** gives the awards of one sweep */
  award(): readonly ItemPair[]
  /** counts the sweeps that were done */
  count(sweeps: number): void
}

/** The number of sweeps in a request: one, all free ones, or all. */
export const Sweep = { one: 0, free: 1, all: 2 } as const

const CHOICES: { readonly [which: number]: (prices: readonly ItemPair[]) => readonly ItemPair[] } = {
  [Sweep.one]: (prices) => prices.slice(0, 1),
  [Sweep.free]: (prices) => prices.filter(isFree),
  [Sweep.all]: (prices) => prices,
}

/** Sweeps the targets and gives the number of sweeps. Each sweep counts for tasks, also when one tap does several. */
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

/** The talent of a cast role for a mode, from 0 to 1. */
const talentFor = (role: Player, view: ViewName): number => luck(role.facts.role_id, uiidOf(view))
/** The role's progress as a multiple of the usual one. */
const giftFor = (talent: number): number => 0.8 + 0.5 * talent
/**
 * The multiple of the recommended power with which the role climbs a floor. Also with the smallest one it wins at least one of a
 * few fights.
 */
const marginFor = (talent: number): number => 1.3 - 0.2 * talent

/** The highest power that the tables recommend for these fights. */
const askedBy = (fightIds: readonly number[]): number =>
  Math.max(0, ...fightIds.map((id) => Number(cfg.get('Fight').get('FightConfig').get(id)?.power ?? 0)))

/**
 * The number of a mode's floors that a role of the cast has climbed: about as many as players of the same stage. With
 * `fightsAt`, which gives a floor's fights, the role's power limits the number, too. This is for modes that show the battles
 * to others.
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
  const talent = talentFor(role, view)
  const climbed = Math.floor(floors * usualAt(stageOf(role), 'floors') * giftFor(talent))
  const power = Number(faceOf(role).power) / marginFor(talent)
  let reached = Math.min(floors, Math.max(1, climbed))
  while (fightsAt && reached > 1 && leastPower(askedBy(fightsAt(reached))) > power) {
    reached--
  }
  return reached
}
