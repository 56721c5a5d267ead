/*
 * Finds sample data for the equipment windows among the pieces of the player's main team. The
 * tests on `planOf` and `linesOf` describe the states worth seeing: tempered, due for a break, or
 * at the top. The search runs when a sample is requested, so it reflects the team at that moment.
 */
import { models } from '../app/registry'
import type { CardVO } from '../partners/CardVO'
import type { Samples } from '../samples'
import type { EquipVO } from './EquipVO'
import { linesOf } from './gear/lines'
import { planOf } from './gear/plan'

const team = (): CardVO[] => models.FormModel.getMain().getMembers(true) as CardVO[]

/** Gives the first piece that passes each test. */
const pieces = (...sorts: readonly ((piece: EquipVO) => unknown)[]): EquipVO[] => {
  const all = team().flatMap((card) => card.getEquips())
  return sorts.flatMap((isRight) => all.find(isRight) ?? [])
}

const isBreakDue = (piece: EquipVO): boolean => planOf(piece).isBreakDue
const isTop = (piece: EquipVO): boolean => !planOf(piece).next
const isTempered = (piece: EquipVO): boolean => linesOf(piece).length > 0 && !isTop(piece)

export const samples: Samples = {
  EquipBreakLvWin: () => pieces(isBreakDue),
  EquipTipsWin: () => pieces(isTempered, isBreakDue, isTop),
  EquipSuitTipsWin: () => team().slice(0, 2),
  EquipCuiLianWin: () => pieces(isTempered, isTop).map((piece) => ({ vo: piece.owner as unknown as CardVO })),
  CuiLianAutoMadeWin: () => pieces(isTempered, isTop),
  CuiLianFastUpWin: () => pieces(isTempered, isTop).map((vo) => ({ vo })),
  CuiLianMadeAttrWin: () => pieces(isTop),
  EquipCuiLianInfoWin: () => [...pieces(isTop).map((piece) => piece.owner as unknown as CardVO), ...team().slice(2, 3)],
}
