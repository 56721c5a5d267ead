/*
 * Registers the tier match with the app: its views, models, proxy, fight results and rank list.
 * The views' code sits behind `import()` and is loaded on demand, while the models and the proxy
 * are imported directly. The declarations at the end give the same names their types, so a view
 * added to `views` also needs its entry in `Views`, with the data it is opened with.
 */
import { localized } from '../../app/items/texts'
import { feature, LayerType, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { BattleType } from '../../battle/FightConst'
import type { ResultData } from '../../battle_view/result/BaseWinOrLoseWin'
import { RankEnum } from '../../ranks/RankEnum'
import type { PageTabData } from '../PanelPage'
import './tables'
import { type GradeChange, TierMatchModel } from './TierMatchModel'
import { TierMatchOrderModel } from './TierMatchOrderModel'
import { TierMatchProxy } from './TierMatchProxy'

/**
 * Two windows share this loader, as two others share `results`. A repeated `import()` yields the
 * module that is already loaded.
 */
const alerts = () => import('./TierMatchGradeAlertWin')
const results = () => import('./results')

function gradeText(grade: number): string {
  const { getGradeStr, getGradeStar } = TierMatchModel.ins
  return `${getGradeStr(grade)}  ${localized('equip.xing', [getGradeStar(grade)])}`
}

export default feature({
  name: 'tierMatch',
  views: {
    TierMatchPage: { id: 1640, underFight: true, layer: LayerType.UI, load: () => import('./TierMatchPage') },
    TierMatchMainPanel: 1641,
    TierMatchGradeAlertWin: { id: 1642, hide_below: 0, load: alerts },
    TierMatchInheritAlertWin: { id: 1643, hide_below: 0, load: alerts },
    TierMatchOrderWin: { id: 1644, load: () => import('./TierMatchOrderWin') },
    TierMatchingWin: { id: 1645, load: () => import('./TierMatchingWin') },
    TierMatchSuccWin: { id: 1646, hide_below: 0, prefab: 'gui/fight/ComSucWin', load: results },
    TierMatchLoseWin: { id: 1647, hide_below: 0, load: results },
    TierMatchRecordWin: { id: 1648, load: () => import('./TierMatchRecordWin') },
    TierMatchRewardsWin: { id: 1649, load: () => import('./TierMatchRewardsWin') },
  },
  models: { 243: () => TierMatchModel, 245: () => TierMatchOrderModel },
  proxies: { tierMatch: () => TierMatchProxy },
  fights: { [BattleType.MATCHING]: { windows: { won: 'TierMatchSuccWin', lost: 'TierMatchLoseWin' } } },
  ranks: {
    [RankEnum.Type.TierMatch]: {
      words: gradeText,
      // The model is looked up inside the function, so its instance isn't needed while the
      // features are being registered.
      awards: (place) => TierMatchModel.ins.getRankAwards(place),
      // The 1 is the window's data: the tab to begin with.
      openAwards: () => zq.module.open(UIID.TierMatchRewardsWin, 1),
    },
  },
})

/**
 * These interfaces merge with those of the registry and exist only for the type check; the
 * registration itself happens above.
 */
declare module '../../app/registry' {
  interface Models {
    TierMatchModel: TierMatchModel
    TierMatchOrderModel: TierMatchOrderModel
  }
  interface Proxies {
    tierMatch: TierMatchProxy
  }
  interface GameEvents {
    /** number of the panel that an open page should show */
    UpdateSelfTopDuelViewIndex: number
  }
  interface Views {
    TierMatchPage: PageTabData
    TierMatchMainPanel: undefined
    TierMatchGradeAlertWin: GradeChange
    TierMatchInheritAlertWin: GradeChange
    TierMatchOrderWin: undefined
    TierMatchingWin: undefined
    TierMatchSuccWin: ResultData
    TierMatchLoseWin: ResultData
    TierMatchRecordWin: undefined
    /** the tab to begin with */
    TierMatchRewardsWin: number | undefined
  }
}
