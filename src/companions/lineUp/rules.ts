import { zq } from '../../app/zq'
import type { FormationVO } from '../../formations/FormationVO'
import type { BeautyVO } from '../BeautyVO'
import type { FairyVO } from '../FairyVO'
import type { MatrixVO } from '../MatrixVO'

/**
 * Reads and changes the places of one kind of companion in a line-up. Changing functions return whether the line-up has
 * changed at once; otherwise the server's answer changes it.
 */
export interface LineUpRules<V> {
  at(team: FormationVO, slot: number): V | null
  /** -1 outside */
  slotOf(team: FormationVO, code: number): number
  /** as the line-up may use it; null when it may not */
  usable(team: FormationVO, code: number): V | null
  allUsable(team: FormationVO): V[]
  /** a free slot; -1 for none */
  freeFor(team: FormationVO, vo: V): number
  isOpen(team: FormationVO, slot: number): boolean
  join(team: FormationVO, code: number, slot: number): boolean
  leave(team: FormationVO, slot: number): boolean
  swap(team: FormationVO, slot: number, other: number): boolean
  /** the hero's break level that opens each slot */
  unlocks(): readonly number[]
}

export const POWERS: LineUpRules<BeautyVO> = {
  at: (team, slot) => team.getBeauty(slot),
  slotOf: (team, code) => team.getBeautyIndex(code),
  usable: (team, code) => team.getOptionalBeauty(code),
  allUsable: (team) => team.getOptionalBeauties(),
  freeFor: (team, { cfg }) => team.getBeautyPosition(cfg?.skill_type),
  isOpen: (team, slot) => team.checkBeautyIndexUnlock(slot),
  join: (team, code, slot) => team.joinBeauty(code, slot),
  leave: (team, slot) => team.removeBeauty(slot),
  swap: (team, slot, other) => team.switchBeauties(slot, other),
  unlocks: () =>
    zq.cfg
      .get('Beauty')
      .get('Config')
      .embattle_unlock.map(([level]) => level),
}

export const FAIRIES: LineUpRules<FairyVO> = {
  at: (team, slot) => team.getFairy(slot),
  slotOf: (team, code) => team.getFairyIndex(code),
  usable: (team, code) => team.getOptionalFairy(code),
  allUsable: (team) => team.getOptionalFairies(),
  freeFor: (team) => team.getFairyPosition(),
  isOpen: (team, slot) => team.checkFairyIndexUnlock(slot),
  join: (team, code, slot) => team.joinFairy(code, slot),
  leave: (team, slot) => team.removeFairy(slot),
  swap: (team, slot, other) => team.switchFairies(slot, other),
  unlocks: () => zq.cfg.get('Fairy').get('Config').embattle_unlock,
}

export const MATRICES: LineUpRules<MatrixVO> = {
  at: (team, slot) => team.getMatrix(slot),
  slotOf: (team, code) => team.getMatrixIndex(code),
  usable: (team, code) => team.getOptionalMatrix(code),
  allUsable: (team) => team.getOptionalMatrixes(),
  freeFor: (team) => team.getMatrixPosition(),
  isOpen: (team, slot) => team.checkMatrixIndexUnlock(slot),
  join: (team, code, slot) => team.joinMatrix(code, slot),
  leave: (team, slot) => team.removeMatrix(slot),
  swap: (team, slot, other) => team.switchMatrixes(slot, other),
  unlocks: () => zq.cfg.get('Matrix').get('Config').embattle_unlock,
}
