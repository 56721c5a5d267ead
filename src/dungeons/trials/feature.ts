import { feature, LayerType } from '../../app/registry'
import { BattleType } from '../../battle/FightConst'
import type { ResultData } from '../../battle_view/result/BaseWinOrLoseWin'
import { NineTrialsModel, type Place } from './NineTrialsModel'
import './tables'
import { conditionsOf, strongholdOf, tryAgain } from './trialFight'

export default feature({
  name: 'trials',
  views: {
    NineTrialsWin: { id: 1550, layer: LayerType.UI, load: () => import('./NineTrialsWin') },
    NineStarAwardView: { id: 1551, load: () => import('./NineStarAwardView') },
    NineSouDanOrStarView: { id: 1552, load: () => import('./NineSouDanOrStarView') },
    NineBattleSunWin: { id: 1553, hide_below: 0, load: () => import('./NineBattleSunWin') },
  },
  models: { 102: () => NineTrialsModel },
  fights: {
    [BattleType.NINESKY]: {
      place: ({ chaperId, cid }: Partial<Place>) => `${chaperId ?? ''}-${cid ?? ''}`,
      retry: tryAgain,
      lineUp: ({ chaperId = 0, cid = 0 }: Partial<Place>) => conditionsOf(strongholdOf(chaperId, cid)),
    },
  },
})

declare module '../../app/registry' {
  interface Models {
    NineTrialsModel: NineTrialsModel
  }
  interface GameEvents {
    /** the map should show this chapter, and this stronghold if one is named */
    ShowNineChaperView: Pick<Place, 'chaperId'> & Partial<Place>
    /** whether something waits on the map */
    NineBigWinTadRedUpate: boolean
    /** a row of the list of missing stars has become longer or shorter */
    BuXingClickUpdate: { readonly index: number; readonly addHeight: number }
  }
  interface Views {
    /** the page to begin with */
    NineTrialsWin: { readonly intIndex?: number } | undefined
    NineStarAwardView: Pick<Place, 'chaperId'>
    NineSouDanOrStarView: undefined
    NineBattleSunWin: ResultData
  }
}
