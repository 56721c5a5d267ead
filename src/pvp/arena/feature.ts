import type { Message } from '../../../proto'
import { feature, LayerType, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import type { ResultData } from '../../battle_view/result/BaseWinOrLoseWin'
import { RankEnum } from '../../ranks/RankEnum'
import type { RankData } from '../../ranks/RankPage'
import { AreanType } from './AreanType'
import type { ArenaKind } from './ArenaAwardWin'
import type { RivalInfo } from './ArenaInfoWin'
import type { RankChange } from './ArenaLogsTip'
import type { HubData } from './ArenaMainWin'
import { ArenaModel } from './ArenaModel'
import { ArenaProxy } from './ArenaProxy'
import type { ArenaFight } from './arenaFight'
import './tables'

const UI = LayerType.UI

export default feature({
  name: 'arena',
  views: {
    ArenaMainWin: { id: 1610, layer: UI, load: () => import('./ArenaMainWin') },
    ArenaWin: { id: 1611, layer: UI, load: () => import('./ArenaWin') },
    ArenaLogsTip: { id: 1612, hide_below: 0, load: () => import('./ArenaLogsTip') },
    ArenaChallegeWin: { id: 1613, load: () => import('./ArenaChallegeWin') },
    ArenaInfoWin: { id: 1614, load: () => import('./ArenaInfoWin') },
    ArenaInfoWin1: { id: 1615, load: () => import('./ArenaInfoWin') },
    ArenaPowerBuyWin: { id: 1616, hide_below: 0, load: () => import('./ArenaPowerBuyWin') },
    ArenaSucWin: { id: 1617, hide_below: 0, load: () => import('./ArenaSucWin') },
    ArenaLoseWin: { id: 1618, hide_below: 0, load: () => import('./ArenaLoseWin') },
    ArenaAwardWin: { id: 1619, load: () => import('./ArenaAwardWin') },
    ArenaRecordWin: { id: 1620, load: () => import('./ArenaRecordWin') },
    ArenaCrossRecordWin: { id: 1621, load: () => import('./ArenaRecordWin') },
    ArenaTaskWin: { id: 1622, load: () => import('./ArenaTaskWin') },
    ArenaTopWin: { id: 1623, prefab: 'gui/rank/RankWin', load: () => import('./ArenaTopWin') },
    MagicartsWin: { id: 1624, layer: UI, load: () => import('./MagicartsWin') },
    MagicartsTaskWin: { id: 1625, load: () => import('./ArenaTaskWin') },
  },
  otherModels: [() => ArenaModel],
  proxies: { arena: () => ArenaProxy },
  ranks: {
    [RankEnum.Type.ArenaCross]: {
      awards: (place) => ArenaModel.ins.awardOf(ArenaModel.ins.getRankCfgByRank(1, place), AreanType.arena_cross),
      openAwards: () => zq.module.open(UIID.ArenaAwardWin, { type: AreanType.arena_cross }),
    },
  },
})

declare module '../../app/registry' {
  interface Models {
    ArenaModel: ArenaModel
  }
  interface Proxies {
    arena: ArenaProxy
  }
  interface GameEvents {
    /** data of an arena have changed */
    ArenaGetTeamData: { team: Message<'Battle_Report_Team'>; type: AreanType }
    /** the server has settled a fight */
    ArenaGetFightData: ArenaFight
  }
  interface Views {
    ArenaMainWin: HubData | undefined
    ArenaWin: undefined
    ArenaLogsTip: RankChange
    ArenaChallegeWin: undefined
    ArenaInfoWin: RivalInfo
    ArenaInfoWin1: RivalInfo
    ArenaPowerBuyWin: ArenaKind
    ArenaSucWin: ResultData
    ArenaLoseWin: ResultData
    ArenaAwardWin: ArenaKind
    ArenaRecordWin: ArenaKind
    ArenaCrossRecordWin: ArenaKind
    ArenaTaskWin: undefined
    ArenaTopWin: RankData | undefined
    MagicartsWin: undefined
    MagicartsTaskWin: undefined
  }
}
