import { models } from '../app/registry'
import type { CardVO } from '../partners/CardVO'
import type { Samples } from '../samples'
import type { EquipVO } from './EquipVO'
import { planOf } from './gear/plan'

const team = (): CardVO[] => models.FormModel.getMain().getMembers(true) as CardVO[]

/** The first piece of each sort: those that don't fit any stand in for what is missing. */
function pieces(...sorts: readonly ((piece: EquipVO) => unknown)[]): EquipVO[] {
  const all = team().flatMap((card) => card.getEquips())
  return sorts.map((isRight) => all.find(isRight) ?? (all[0] as EquipVO))
}

const isBreakDue = (piece: EquipVO): boolean => planOf(piece).isBreakDue
const isTempered = (piece: EquipVO): boolean => piece.getMeta('attribute_list').length > 2
const isTop = (piece: EquipVO): boolean => !planOf(piece).next

export const samples: Samples = {
  EquipBreakLvWin: () => pieces(isBreakDue),
  EquipTipsWin: () => pieces((piece) => isTempered(piece) && !isTop(piece), isBreakDue, isTop),
  EquipSuitTipsWin: () => team().slice(0, 2),
}
