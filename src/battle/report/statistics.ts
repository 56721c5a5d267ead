/*
 * Sums up damage, healing and injuries by slot during a battle and turns them into its statistics
 * at the end. `settleStatistics` first lays out zero records for both line-ups and the own support
 * units, then writes the sums into them. That order is needed, since an amount for a line-up slot
 * without a record is not written. The slot number alone decides the side and the group.
 */
import type { BattleTeam } from '../BattleTeam'
import {
  BEAUTY_POSITION_INTERVAL,
  COUPLE_POSITION_INTERVAL,
  MATRIX_POSITION_INTERVAL,
  TEAM_POSITION_INTERVAL,
} from '../BattleUtils'
import type { BattleStatistics, SideStatistics, SlotStatistics, StatisticsPair } from './BattleRecord'

/** Running sums by slot. */
export class SlotSums {
  /**
   * Indexed by slot, with holes where nothing was added.
   */
  private readonly sums: number[] = []

  add(slot: number, amount: number): void {
    this.sums[slot] = (this.sums[slot] ?? 0) + amount
  }

  /** only slots to which something was added, even if it was 0 */
  ascending(): [slot: number, amount: number][] {
    const list: [number, number][] = []
    // `forEach` skips the holes and goes by rising index, which gives the promised order.
    this.sums.forEach((amount, slot) => {
      list.push([slot, amount])
    })
    return list
  }
}

type Group = 'hurtData' | 'hurtSqData' | 'hurtXianLvData'
const GROUPS: readonly Group[] = ['hurtData', 'hurtSqData', 'hurtXianLvData']

const emptySide = (): SideStatistics => ({
  hurtValue: {},
  hurtMax: 0,
  cureMax: 0,
  doHurtMax: 0,
  hurtAll: 0,
  maxHurtAll: 0,
  mvp: undefined,
})
/**
 * Two calls, as the sides are written to separately and must not share one object.
 */
const emptyPair = (): StatisticsPair => [emptySide(), emptySide()]
const emptySlot = (): SlotStatistics => ({ hurt: 0, cure: 0, doHurt: 0 })

export const emptyStatistics = (): BattleStatistics => ({
  hurtData: emptyPair(),
  hurtSqData: emptyPair(),
  hurtXianLvData: emptyPair(),
  preUnitVo: {},
})

/**
 * A slot equal to the interval still counts for the own side.
 */
const sideOf = (slot: number): 0 | 1 => (slot > TEAM_POSITION_INTERVAL ? 1 : 0)

/** Nothing for matrices: they count only in their side's total. */
function groupOf(slot: number): Group | undefined {
  // The remainder drops the side, so both sides share the same limits. These are tested from the
  // highest down; the other way round, a matrix would pass for a fairy or a divine power.
  const place = slot % TEAM_POSITION_INTERVAL
  if (place > MATRIX_POSITION_INTERVAL) {
    return undefined
  }
  if (place > BEAUTY_POSITION_INTERVAL) {
    return 'hurtXianLvData'
  }
  return place > COUPLE_POSITION_INTERVAL ? 'hurtSqData' : 'hurtData'
}

/** A line-up slot without a record is skipped; a support slot gets one with its first amount. */
function slotRecord(side: SideStatistics, group: Group, slot: number): SlotStatistics | undefined {
  if (group !== 'hurtData') {
    side.hurtValue[slot] ??= emptySlot()
  }
  return side.hurtValue[slot]
}

export interface SumsOfBattle {
  damage: SlotSums
  heal: SlotSums
  injure: SlotSums
}

/** The statistics of a finished battle, with each side's damage and remaining HP. */
export function settleStatistics(teams: readonly [BattleTeam, BattleTeam], { damage, heal, injure }: SumsOfBattle) {
  const statistics = emptyStatistics()
  const hpLeft: [number, number] = [0, 0]
  teams.forEach((team, at) => {
    const side = statistics.hurtData[at] as SideStatistics
    for (const { pos, hp, max_hp } of team.stance) {
      statistics.preUnitVo[pos] = { hp, maxHp: max_hp }
      hpLeft[at] = (hpLeft[at] as number) + hp
      // Ends as the last unit of the stance and holds only until some line-up unit has dealt more
      // than 0 damage.
      side.mvp = pos
      side.hurtValue[pos] = emptySlot()
    }
  })
  listSupportUnits(statistics, teams[0])
  const dealt = addDamage(statistics, damage)
  for (const [slot, amount] of heal.ascending()) {
    const group = groupOf(slot)
    const side = group && statistics[group][sideOf(slot)]
    const record = side && slotRecord(side, group, slot)
    if (record) {
      record.cure = amount
      side.cureMax = Math.max(side.cureMax, amount)
    }
  }
  // Injuries are kept for line-up units alone: a support slot has no record in `hurtData` and is
  // passed over.
  for (const [slot, amount] of injure.ascending()) {
    const side = statistics.hurtData[sideOf(slot)]
    const record = side.hurtValue[slot]
    if (record) {
      record.doHurt = amount
      side.doHurtMax = Math.max(side.doHurtMax, amount)
    }
  }
  return { statistics, dealt, hpLeft }
}

/** The own side shows its divine powers and fairies even when they did nothing. */
function listSupportUnits(statistics: BattleStatistics, own: BattleTeam): void {
  for (const { pos } of [...own.couple_queue, ...own.passive_couple]) {
    statistics.hurtSqData[0].hurtValue[pos] = emptySlot()
  }
  for (const { pos } of [...own.beauty, ...own.assistant_beauty]) {
    statistics.hurtXianLvData[0].hurtValue[pos] = emptySlot()
  }
}

/**
 * Returns each side's total over all groups, matrices included.
 */
function addDamage(statistics: BattleStatistics, damage: SlotSums): [own: number, rival: number] {
  const dealt: [number, number] = [0, 0]
  for (const [slot, amount] of damage.ascending()) {
    const at = sideOf(slot)
    const group = groupOf(slot)
    // Added before the group is checked, or the damage of matrices would be lost from the total.
    dealt[at] += amount
    if (!group) {
      continue
    }
    const side = statistics[group][at]
    const record = slotRecord(side, group, slot)
    if (record) {
      record.hurt = amount
    }
    side.hurtAll += amount
    // Slots come in rising order and only a larger amount replaces the best, so with 300 each in
    // slots 1 and 2, slot 1 stays `mvp`.
    if (amount > side.hurtMax) {
      side.hurtMax = amount
      side.mvp = slot
    }
  }
  // Every group gets the total of its whole side. If partners deal 600, fairies 300 and a matrix
  // 100, their `hurtAll` are 600 and 300, but `maxHurtAll` is 1000 in both.
  for (const group of GROUPS) {
    statistics[group][0].maxHurtAll = dealt[0]
    statistics[group][1].maxHurtAll = dealt[1]
  }
  return dealt
}
