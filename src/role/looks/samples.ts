/*
 * Supplies data with which the windows of the looks can be opened, keyed by window name. Each
 * entry is a function, so the models are read when a sample is asked for, not when the module
 * loads.
 */
import { CardModel } from '../../partners/CardModel'
import type { Samples } from '../../samples'
import { RoleModel } from '../RoleModel'
import type { Starred } from './stars/EquipStarUpWin'

/** in the middle of its stars, without any, with all of them, and a partner's */
const starred = (): Starred[] => {
  const { vo } = RoleModel.ins
  // Takes the first partner skin found at skeletonId + 1; cards without one add nothing, and skin
  // is undefined if no card has it.
  const skin = CardModel.ins
    .getAllCards()
    .flatMap((card) => card.getSkin(card.skeletonId + 1) ?? [])
    .at(0)
  // Looks that are null or undefined are dropped, so the list may hold fewer than four, or none.
  return [vo.getRider(60410003), vo.getSkin(60110040), vo.getSkin(60110030), skin].flatMap((look) => look ?? [])
}

export const samples: Samples = {
  RoleImagePage: () => [
    { tabIdx: 0 },
    { tabIdx: 0, sumTabIdx: 1, riderId: 60410008 },
    { tabIdx: 0, sumTabIdx: 2 },
    ...[0, 1, 2, 3, 4].map((sumTabIdx) => ({ tabIdx: 1, sumTabIdx })),
    { tabIdx: 2 },
    { tabIdx: 2, sumTabIdx: 1 },
  ],
  RoleImageBgPreWin: () => [60810003, 60910002, 62010004].map((mapId) => ({ mapId })),
  ModHeadDetailsWin: () => [60010003, 60210005],
  EquipStarUpWin: starred,
  EquipStarUpSuccWin: () => starred().slice(0, 1),
  RoleNewSkinWin: () => [{ skinId: 60110070 }],
  RoleNewRiderWin: () => [{ riderId: 60410007 }],
  RoleNewBackDecWin: () => [{ backDecId: 60710006 }],
}
