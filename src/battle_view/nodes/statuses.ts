/*
 * Puts statuses on units and takes them off, together with their effects, words and shields. The
 * functions for lists go through the entries of a bout and hand each one to giveStatus, takeStatus
 * or the unit's updateBuff. Slots without a unit on the scene are passed over.
 */
import { StatusType } from '../../battle/BattleUtils'
import { BlackBoardEnum } from '../../battle/blackboard'
import type { ShownStatus } from '../../battle/PartnerUnitVO'
import type { RemovalEntry, StatusEntry } from '../../battle/report/BattleRecord'
import { FightFlyLabeCtr } from '../numbers/FightFlyLabeCtr'
import type { LinkGroups } from '../scene/EFFECT_CONST'
import type { PartnerUnit } from '../scene/PartnerUnit'
import { trigerBuffEffect } from '../scene/statusEffects'
import type { FightBaseBeHavior } from './FightBaseBeHavior'

/** Words over a unit: text and style. */
export function showWords(
  node: FightBaseBeHavior,
  slot: number | undefined,
  words: readonly unknown[] | undefined,
): void {
  const unit = node.unitAt(slot)
  if (unit && words?.length && node.isShown) {
    const buff_words = words as readonly [string, string | number]
    FightFlyLabeCtr.ins.showHurtLabel(node.senceType, unit, { buff_words }, node.timeScale)
  }
}

/**
 * A hurt of 0 does no damage; the call is there to bring the HP display in line with the shield.
 * It therefore has to follow the change of the unit's buffs.
 */
function refreshShield(unit: PartnerUnit, type: number | undefined): void {
  if (type === StatusType.Shile) {
    unit.updateHp({ hurt: 0 })
  }
}

export function giveStatus(node: FightBaseBeHavior, slot: number, status: StatusEntry, links?: LinkGroups): void {
  const unit = node.unitAt(slot)
  // A life of 0 has nothing left to show. The comparison is strict, so a status without a life
  // still comes to the unit.
  if (!unit || status.life === 0) {
    return
  }
  const shown = status as unknown as ShownStatus
  unit.addBuff(shown)
  trigerBuffEffect(node.battleSence, node.timeScale, unit, status.fromIdx, shown, links)
  // A unit that the torch has killed still gets the status and its effect, but no words and no
  // refreshed shield.
  if (node.blackboard.read<number[]>(BlackBoardEnum.FireDieEmyIdxs)?.includes(slot)) {
    return
  }
  showWords(node, slot, status.buff_words)
  refreshShield(unit, status.type)
}

export function takeStatus(
  node: FightBaseBeHavior,
  slot: number | undefined,
  status: Pick<RemovalEntry, 'id' | 'unique_id' | 'type'>,
): void {
  const unit = node.unitAt(slot)
  if (unit) {
    unit.removeBuff(status)
    refreshShield(unit, status.type)
  }
}

/** Removes the statuses that end at one moment of a bout. */
export function takeStatuses(node: FightBaseBeHavior, removals: readonly RemovalEntry[] = []): void {
  for (const removal of removals) {
    takeStatus(node, removal.idx, removal)
  }
}

/** Layers and lifetimes that have changed; a status that the unit doesn't have yet comes to it. */
export function syncStatuses(node: FightBaseBeHavior, statuses: readonly StatusEntry[] = []): void {
  for (const status of statuses) {
    const unit = node.unitAt(status.idx)
    // Looked up by unique_id, so two statuses of the same type on one unit are kept apart.
    if (unit?.vo?.buffMap.has(status.unique_id)) {
      unit.updateBuff(status as unknown as ShownStatus)
    } else if (unit?.vo && status.idx) {
      // Comes here only with a slot other than 0. The status is given in full, with effect and
      // words, as if it were new.
      giveStatus(node, status.idx, status)
    }
  }
}
