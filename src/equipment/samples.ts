import { models } from '../app/registry'
import type { CardVO } from '../partners/CardVO'
import type { Samples } from '../samples'
import type { EquipVO } from './EquipVO'
import { planOf } from './gear/plan'

const team = (): CardVO[] => models.FormModel.getMain().getMembers(true) as CardVO[]
const pieces = (): EquipVO[] => team().flatMap((card) => card.getEquips())
const some = (isRight: (piece: EquipVO) => unknown): EquipVO[] => pieces().filter(isRight).slice(0, 1)

export const samples: Samples = {
  EquipPage: () => [undefined],
  EquipBreakLvWin: () => some((piece) => planOf(piece).isBreakDue),
  EquipTipsWin: () => [
    ...some((piece) => piece.getMeta('attribute_list').length > 2 && planOf(piece).next),
    ...some((piece) => planOf(piece).isBreakDue),
    ...some((piece) => !planOf(piece).next),
  ],
  EquipSuitTipsWin: () => team().slice(0, 2),
}
