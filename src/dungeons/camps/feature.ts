/*
 * Registers the views, model, rank texts and fight modes of the camps. Views are imported when
 * their `load` runs, whereas the model comes with this module because the rank texts and retries
 * use it directly. The four battle types share one builder of fight modes, and each camp gets a
 * rank entry under its own type.
 */
import type { FightMode } from '../../app/fightModes'
import { localized } from '../../app/items/texts'
import { feature, LayerType } from '../../app/registry'
import { BattleType } from '../../battle/FightConst'
import type { ResultData } from '../../battle_view/result/BaseWinOrLoseWin'
import { RankEnum } from '../../ranks/RankEnum'
import type { LadderData } from '../ladder/LadderPage'
import { campFight } from './campFight'
import { CAMPS, TowerCampModel } from './TowerCampModel'
import './tables'

const { TowerCamp_All } = RankEnum.Type
const { TOWER_CAMP, TOWER_CAMP2, TOWER_CAMP3, TOWER_CAMP4 } = BattleType
const fightsOf = (type: string): FightMode => ({
  page: 'TowerCampPage',
  // `campFight` takes the camp from the type's last digit, so a type that ends in 2 retries camp
  // 2.
  retry: () => campFight(type),
  // no fight follows there
  lineUp: () => ({ sureText: localized('cards.lock') }),
})
/** text for a barrier's place in its camp */
const rankOf = (camp: number) => ({
  // Barrier ids aren't places: the index within the camp starts at 0, and 1 is added for display.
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
  fights: Object.fromEntries([TOWER_CAMP, TOWER_CAMP2, TOWER_CAMP3, TOWER_CAMP4].map((type) => [type, fightsOf(type)])),
})

/**
 * Merges into the registry's interfaces, which types the model's name and the data each view is
 * opened with.
 */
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
