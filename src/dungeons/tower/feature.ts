/*
 * Registers the tower's views, model, proxy and fight mode, and declares their types for the
 * shared registry. Views are loaded on demand, whereas model and proxy are imported at once. The
 * fight entry links battles of type `PATA` to the climb rules.
 */
import { feature, LayerType } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { BattleType } from '../../battle/FightConst'
import type { ResultData } from '../../battle_view/result/BaseWinOrLoseWin'
import type { AwardListData } from '../climb/ClimbAwardWin'
import type { FloorData } from '../climb/ClimbFloorWin'
import type { AfterFight } from '../climb/ClimbPage'
import type { RecordData } from '../climb/ClimbRecordWin'
import { climbMode } from '../climb/climbFight'
import { tower } from '../climb/climbs'
import '../climb/tables'
import type { LevelData } from './TrialTowerLevelInfoWin'
import { TrialTowerModel } from './TrialTowerModel'
import { TrialTowerProxy } from './TrialTowerProxy'

/**
 * Three small views share this module and three floor windows the next one, so opening one of them
 * loads the code of its neighbours too.
 */
const small = () => import('./smallViews')
const floors = () => import('./TrialTowerLevelInfoWin')

/**
 * In `fights`, `autoSkipKey` comes after the spread, so it wins over a key of that name from
 * `climbMode`. It is the same setting that the tower's switch stores.
 */
export default feature({
  name: 'tower',
  views: {
    TrialTowerPage: { id: 1520, layer: LayerType.UI, load: () => import('./TrialTowerPage') },
    TrialTowerPowerBuyWin: { id: 1521, hide_below: 0, load: small },
    TrialTowerShowPage: { id: 1522, hide_below: 0, load: small },
    TrialTowerLevelInfoWin: { id: 1523, hide_below: 0, load: floors },
    TrialTowerLevelInfoWin1: { id: 1524, hide_below: 0, load: floors },
    TrialTowerLevelInfoWin2: { id: 1525, hide_below: 0, load: floors },
    TrialTowerSuccWin: { id: 1526, hide_below: 0, load: () => import('./TrialTowerSuccWin') },
    TrialTowerRecordWin: { id: 1527, hide_below: 0, load: () => import('./TrialTowerRecordWin') },
    TrialTowerAwardWin: { id: 1528, hide_below: 0, load: small },
  },
  models: { 7: () => TrialTowerModel },
  proxies: { trialTower: () => TrialTowerProxy },
  fights: { [BattleType.PATA]: { ...climbMode(tower), autoSkipKey: StorageKey.TrialTowerAuto } },
})

declare module '../../app/registry' {
  interface Models {
    TrialTowerModel: TrialTowerModel
  }
  interface Proxies {
    trialTower: TrialTowerProxy
  }
  // The value type is the data sent along with an event; undefined means that there is none.
  interface GameEvents {
    TrialTowerClickBox: undefined
    /** the hero's position on the screen */
    TrialTowerGetRolePos: { id: number; pos: { x: number; y: number } }
    /** the next fight begins without returning to the page */
    TrialTowerChallengeNext: undefined
  }
  // Names must match the `views` above. `TrialTowerLevelInfoWin1` takes a cell's data because it
  // shows a chosen floor, while the two others take `FloorData`.
  interface Views {
    TrialTowerPage: AfterFight | undefined
    TrialTowerPowerBuyWin: undefined
    TrialTowerShowPage: undefined
    TrialTowerLevelInfoWin: FloorData
    TrialTowerLevelInfoWin1: LevelData
    TrialTowerLevelInfoWin2: FloorData
    TrialTowerSuccWin: ResultData
    TrialTowerRecordWin: RecordData
    TrialTowerAwardWin: AwardListData
  }
}
