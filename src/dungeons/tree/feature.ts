/*
 * Registers the tree with the app: its views, model, proxy, command and fight mode. Views are
 * loaded through import functions, so their code is fetched when needed, while model and proxy are
 * imported at once. The declarations at the end give the registry the matching types, and both
 * halves have to change together when a view is added or renamed.
 */
import { feature, LayerType } from '../../app/registry'
import { BattleType } from '../../battle/FightConst'
import type { ResultData } from '../../battle_view/result/BaseWinOrLoseWin'
import type { AwardListData } from '../climb/ClimbAwardWin'
import type { FloorData } from '../climb/ClimbFloorWin'
import type { AfterFight } from '../climb/ClimbPage'
import type { RecordData } from '../climb/ClimbRecordWin'
import { climbMode } from '../climb/climbFight'
import { tree } from '../climb/climbs'
import '../climb/tables'
import { FusangTreeModel } from './FusangTreeModel'
import { FusangTreeProxy } from './FusangTreeProxy'

/**
 * Five of the windows share this module. The platform keeps a module once it is loaded, so only
 * the first of them to open has to wait.
 */
const views = () => import('./views')

export default feature({
  name: 'tree',
  commands: { 攀扶桑: 'tree 10' },
  views: {
    FusangTreePage: { id: 1530, layer: LayerType.UI, load: () => import('./FusangTreePage') },
    FusangTreePowerBuyWin: { id: 1531, hide_below: 0, load: views },
    FusangTreeShowPage: { id: 1532, hide_below: 0, load: views },
    FusangTreeLevelInfoWin: { id: 1533, hide_below: 0, load: views },
    FusangTreeSuccWin: { id: 1534, hide_below: 0, load: () => import('./FusangTreeSuccWin') },
    FusangTreeRecordWin: { id: 1535, hide_below: 0, load: views },
    FusangTreeAwardWin: { id: 1536, hide_below: 0, load: views },
    FusangTreeOnlineAwardWin: { id: 1537, hide_below: 0, load: () => import('./FusangTreeOnlineAwardWin') },
  },
  models: { 114: () => FusangTreeModel },
  proxies: { fusangTree: () => FusangTreeProxy },
  fights: { [BattleType.FUSANGTREE]: climbMode(tree) },
})

/**
 * Merged into the registry's own interfaces for type checks only; nothing of this exists at run
 * time.
 */
declare module '../../app/registry' {
  interface Models {
    FusangTreeModel: FusangTreeModel
  }
  interface Proxies {
    fusangTree: FusangTreeProxy
  }
  interface GameEvents {
    FusangTreeClickBox: undefined
    FusangTreeClickItem: undefined
    /** the hero's position on the screen */
    FusangTreeGetRolePos: { id: number; pos: { x: number; y: number } }
    /** the next fight begins without returning to the page */
    FusangTreeChallengeNext: undefined
  }
  // The type is the data a view is opened with, and undefined marks a view that takes none. The
  // page accepts both, since it can also be opened after a fight.
  interface Views {
    FusangTreePage: AfterFight | undefined
    FusangTreePowerBuyWin: undefined
    FusangTreeShowPage: undefined
    FusangTreeLevelInfoWin: FloorData
    FusangTreeSuccWin: ResultData
    FusangTreeRecordWin: RecordData
    FusangTreeAwardWin: AwardListData
    FusangTreeOnlineAwardWin: undefined
  }
}
