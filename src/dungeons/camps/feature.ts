import { localized } from '../../app/items/texts'
import { feature, LayerType } from '../../app/registry'
import type { ResultData } from '../../battle_view/result/BaseWinOrLoseWin'
import { RankEnum } from '../../pvp/ranks/RankEnum'
import type { LadderData } from '../ladder/LadderPage'
import { CAMPS, TowerCampModel } from './TowerCampModel'
import './tables'

const { TowerCamp_All } = RankEnum.Type
/** a barrier's place among those of its camp */
const rankOf = (camp: number) => ({
  words: (id: number) => localized('copy.ceng', [TowerCampModel.ins.getLevelIndex(camp, id) + 1]),
})

export default feature({
  name: 'camps',
  views: {
    TowerCampPage: { id: 1510, layer: LayerType.UI, load: () => import('./TowerCampPage') },
    TowerCampSuccWin: { id: 1511, hide_below: 0, load: () => import('./TowerCampSuccWin') },
    TowerCampWin: { id: 1512, load: () => import('./TowerCampWin') },
  },
  models: { 49: () => TowerCampModel },
  ranks: Object.fromEntries(CAMPS.map((camp) => [TowerCamp_All + camp, rankOf(camp)])),
})

declare module '../../app/registry' {
  interface Models {
    TowerCampModel: TowerCampModel
  }
  interface Views {
    TowerCampPage: LadderData | undefined
    TowerCampSuccWin: ResultData
    TowerCampWin: { readonly race: number }
  }
}
