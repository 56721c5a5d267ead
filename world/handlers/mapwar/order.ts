// The pass of the war: levels for merit, and quests that give merit.

import { ResAwardType } from '../../../src/items/gain/award'
import { CLAIMED, DivinityOrderVar, progressKey } from '../../../src/mapwar/divinity/order/DivinityOrderVar'
import { cfg } from '../../config'
import { ModuleId } from '../../modules'
import { type Player, type Reward, Tip } from '../../Player'
import type { Owed } from '../../part'
import { MERIT } from '../../tables/mapwar/divinity'
import { DIVINITY_ORDER, DivinityQuest } from '../../tables/mapwar/divinityOrder'
import { conclude, nameOfCharge } from '../dues'
import { claimLevels } from '../passLevels'
import type { War } from './war'

const ORDER = ModuleId.DivinityOrderModel
const { Keys, _default } = DivinityOrderVar
const tables = () => cfg.get('Privilege')

/** Counts a deed for the quests. */
export function count(player: Player, quest: keyof typeof DivinityQuest, more = 1): void {
  // Numbers above 200 are of type 1 and the rest of type 2, so 200 still gives type 2 and 201
  // gives type 1. Type and number together make the progress key.
  const number = DivinityQuest[quest]
  const key = progressKey({ type: number > 200 ? 1 : 2, quest: number })
  player.set(ORDER, { [key]: player.get(ORDER, key) + more })
}

export function countMerit(player: Player, rewards: readonly Reward[]): void {
  // Only the first entry for merit is read, so a list should hold merit at most once. Merit that
  // is taken away doesn't lower the progress.
  const merit = rewards.find(([code]) => code === MERIT)?.[1] ?? 0
  if (merit > 0) {
    count(player, 'merit', merit)
  }
}

/** Gives waiting merit at once, since it counts for the pass of this season. Returns all other things. */
export function takeMerit(player: Player, things: readonly Reward[]): Reward[] {
  countMerit(player, things)
  player.give(things.filter(([code]) => code === MERIT))
  return things.filter(([code]) => code !== MERIT)
}

/** Begins a new pass; merit of the old season is removed. */
export function beginPass(player: Player, { season, end }: War): void {
  // Has to come first: the claims in owedByPass read the merit and progress of the old season,
  // which are removed or replaced below.
  conclude(player, [ORDER], [], player.get(ORDER, Keys.Reset_time))
  const merit = player.count(MERIT)
  if (merit > 0) {
    // Merit is counted among the player's things and not in the module, so setting the defaults
    // wouldn't remove it.
    player.give([[MERIT, -merit]])
  }
  player.set(ORDER, {
    ..._default,
    [Keys.Season]: season,
    [Keys.Reset_time]: end,
  })
}

export function claimOrder(player: Player): void {
  // The merit that the player has is the score. It is only read here, not spent.
  const things = claimLevels(player, {
    module: ORDER,
    keys: { bought: Keys.Bought_flag, free: Keys.Tap_pos_free, pay: Keys.Tap_pos_pay },
    levels: tables().get('DivinityWelfare').values,
    score: player.count(MERIT),
  })
  player.award(ResAwardType.CommonWin, things)
}

export function claimQuest(player: Player, id: number): void {
  const row = tables().get('DivinityQuest').get(id)
  // Refusing doesn't return, so below this the row exists, its target is reached and its award is
  // unclaimed.
  if (!row || player.get(ORDER, id + CLAIMED) > 0 || player.get(ORDER, progressKey(row)) < row.target) {
    player.refuse(Tip.unknownRequest)
  }
  player.set(ORDER, { [id + CLAIMED]: 1 })
  // Merit from a quest also counts for the quests that ask for merit.
  countMerit(player, row.award)
  player.award(ResAwardType.CommonWin, row.award as Reward[])
}

/** The awards of finished quests and reached levels that the player hasn't claimed. */
export function owedByPass(player: Player, module: number): Owed | undefined {
  if (module !== ORDER) {
    return undefined
  }
  const quests = tables().get('DivinityQuest').keys.map(Number)
  // Quests come before levels, since their merit can raise the score that claimOrder reads. Each
  // claim is a function of its own, because one for an unfinished quest ends in a refusal.
  return {
    name: nameOfCharge(DIVINITY_ORDER),
    points: [MERIT],
    claims: [...quests.map((id) => () => claimQuest(player, id)), () => claimOrder(player)],
  }
}

export const isPassBought = (player: Player): boolean => player.get(ORDER, Keys.Bought_flag) > 0
export const openPass = (player: Player): void => player.set(ORDER, { [Keys.Bought_flag]: 1 })
