/*
 * Registers the climb with the app: its windows, its model and what happens around its fights.
 * Views are loaded by dynamic import when they are needed, while the model is imported directly
 * because the fight hooks read it. The declarations below give the registry the matching types, so
 * a new window needs an entry in both places.
 */
import { feature, LayerType, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { BattleType } from '../../battle/FightConst'
import type { ResultData } from '../../battle_view/result/BaseWinOrLoseWin'
import { hasFloor } from './floors'
import { KunlunModel } from './KunlunModel'
import { From, nextFloorFight, wavesLine } from './kunlunFight'
import type { PointRow } from './tables'

export default feature({
  name: 'kunlun',
  views: {
    KunlunPage: { id: 1540, layer: LayerType.UI, load: () => import('./KunlunPage') },
    KunlunWin: { id: 1541, hide_below: 0, load: () => import('./KunlunWin') },
    KunlunSuccWin: { id: 1542, hide_below: 0, load: () => import('./KunlunSuccWin') },
    KunlunAwardsWin: { id: 1543, hide_below: 0, load: () => import('./KunlunAwardsWin') },
    KunlunPassWin: { id: 1544, hide_below: 0, load: () => import('./KunlunPassWin') },
    KunlunLogsWin: { id: 1545, hide_below: 0, load: () => import('./KunlunLogsWin') },
  },
  models: { 83: () => KunlunModel },
  fights: {
    [BattleType.NEW_KUNLUN]: {
      progress: wavesLine,
      onward: { isThere: () => hasFloor(KunlunModel.ins.progress + 1), start: () => nextFloorFight(From.won) },
      // Like `start` above, this hands back the result of nextFloorFight without calling it. A
      // loss leaves progress as it was, so the same floor comes up again.
      retry: () => nextFloorFight(From.lost),
      leadBack: () => zq.module.open(UIID.KunlunPage),
    },
  },
})

declare module '../../app/registry' {
  interface Models {
    KunlunModel: KunlunModel
  }
  interface GameEvents {
    KunlunModelUpdate: { key: number; value: number | string }
  }
  // The type is what has to be passed when the view is opened; undefined means that it takes no
  // data.
  interface Views {
    KunlunPage: undefined
    KunlunWin: undefined
    KunlunSuccWin: ResultData
    KunlunAwardsWin: undefined
    KunlunPassWin: undefined
    /** the battles of a floor */
    KunlunLogsWin: readonly PointRow[]
  }
}
