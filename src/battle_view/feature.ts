import { feature, LayerType } from '../app/registry'
import type { FightDataVO } from '../battle/FightDataVO'
import { presentation } from '../battle/stage'
import type { Member } from './hud/TopHead'
import { fillPlayback } from './nodes/presentation'
import type { ResultData } from './result/BaseWinOrLoseWin'
import { deadHide } from './scene/deaths'
import { FightSpCtr } from './scene/FightSpCtr'
import { getIdxPos, getIdxsMiddle } from './scene/positions'
import { getSkillEffectByCid } from './scene/skillLooks'

fillPlayback()
Object.assign(presentation, {
  effects: FightSpCtr.ins,
  positions: { getIdxPos, getIdxsMiddle },
  deadHide,
  getSkillEffectByCid,
})

const { UI, PopUp } = LayerType

export default feature({
  name: 'battle_view',
  views: {
    FightSence: {
      id: 901,
      layer: UI,
      prefab: 'gui/fight/FightSence',
      cache: true,
      load: () => import('./scene/FightSence').then((file) => file.FightSence),
    },
    ComSucWin: {
      id: 902,
      layer: PopUp,
      prefab: 'gui/fight/ComSucWin',
      hide_below: 0,
      load: () => import('./result/ComSucWin').then((file) => file.ComSucWin),
    },
    ChapterFightSucWin: {
      id: 903,
      layer: PopUp,
      prefab: 'gui/fight/ChapterFightSucWin',
      hide_below: 0,
      load: () => import('./result/ComSucWin').then((file) => file.ChapterFightSucWin),
    },
    ComLoseWin: {
      id: 904,
      layer: PopUp,
      prefab: 'gui/fight/ComLoseWin',
      hide_below: 0,
      load: () => import('./result/ComLoseWin').then((file) => file.ComLoseWin),
    },
    HurtViewWin: {
      id: 905,
      layer: PopUp,
      prefab: 'gui/fight/HurtViewWin',
      hide_below: 0,
      load: () => import('./result/HurtViewWin').then((file) => file.HurtViewWin),
    },
    BattleMatrixWin: {
      id: 906,
      layer: PopUp,
      prefab: 'gui/fight/BattleMatrixWin',
      hide_below: 0,
      load: () => import('./hud/BattleMatrixWin').then((file) => file.BattleMatrixWin),
    },
    BossIntroWin: {
      id: 907,
      layer: PopUp,
      prefab: 'gui/fight/BossIntroWin',
      hide_below: 0,
      load: () => import('./hud/BossIntroWin').then((file) => file.BossIntroWin),
    },
  },
})

declare module '../app/registry' {
  interface Views {
    FightSence: undefined
    ComSucWin: ResultData
    ChapterFightSucWin: ResultData
    ComLoseWin: ResultData
    HurtViewWin: object
    BattleMatrixWin: readonly Member[]
    BossIntroWin: number
  }
  interface GameEvents {
    BattleResultWinOpen: FightDataVO | undefined
    BattleResultWinClose: FightDataVO | undefined
    /** the state of the torches has changed */
    UpdateXfInfoView: undefined
    /** an item of that code is used as a spell */
    ExpUseSpell: { code: number }
    ExpForceUseSpell: undefined
    /** whom can a spell hit? the answer is `SpellSearchTargetResult` */
    SpellSearchTarget: { uuid: string }
    SpellSearchTargetResult: { uuid: string; targets: readonly { idx: number }[] }
    SpellDmgEvent: { effect: number | undefined; targets: readonly { idx: number; dmg: number }[] }
  }
}
