import type { Message } from '../../proto'
import type { FightDataVO } from './FightDataVO'
import type { SideStatistics, SlotStatistics } from './report/BattleRecord'
import { isRivalSlot } from './slots'

type ServerResult = Message<'Res_Battle_Result'>
type Amounts = ServerResult['damage']

interface Sum {
  total: number
  largest: number
  slot: number | undefined
}

/** Writes the server's amounts of one kind over those of the statistics; unknown slots count in the totals only. */
function writeAmounts(sides: readonly SideStatistics[], amounts: Amounts, field: keyof SlotStatistics): [Sum, Sum] {
  const sums: [Sum, Sum] = [
    { total: 0, largest: 0, slot: undefined },
    { total: 0, largest: 0, slot: undefined },
  ]
  for (const { key: slot, value } of amounts) {
    const at = isRivalSlot(slot) ? 1 : 0
    const amount = Number(value)
    const sum = sums[at]
    const unit = slot % 100 === 0 || amount <= 0 ? undefined : sides[at]?.hurtValue[slot]
    sum.total += amount
    if (unit) {
      unit[field] = amount
      if (amount > sum.largest) {
        sum.largest = amount
        sum.slot = slot
      }
    }
  }
  return sums
}

/**
 * Takes the server's HP and sums in place of the client's own: the server has fought the battle, too. Tells whether there were
 * statistics.
 */
export function takeServerResult(
  fight: FightDataVO,
  { uuid, surplus_hp, damage, heal, injure }: ServerResult,
): boolean {
  fight.uuid = uuid
  fight.preUnitVo ??= {}
  for (const { key, value } of surplus_hp) {
    const unit = fight.preUnitVo[key]
    if (unit) {
      unit.hp = Number(value)
    }
  }
  const sides = fight.hurtData
  if (!sides) {
    return false
  }
  const dealt = writeAmounts(sides, damage, 'hurt')
  const healed = writeAmounts(sides, heal, 'cure')
  const taken = writeAmounts(sides, injure, 'doHurt')
  for (const at of [0, 1] as const) {
    const side = sides[at]
    side.hurtAll = dealt[at].total
    side.maxHurtAll = dealt[at].total
    side.hurtMax = dealt[at].largest
    side.mvp = dealt[at].slot ?? side.mvp
    side.cureMax = healed[at].largest
    side.doHurtMax = taken[at].largest
  }
  return true
}
