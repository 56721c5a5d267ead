/*
 * Registers the battle screens with the app and, merely by being imported, hands this view's
 * functions to the battle code through the shared `presentation` object. Each view is described by
 * an id, display options and a loader; both victory views load the same module under different
 * ids. The declarations at the end give the data types that go with the views and events.
 */
import { feature, LayerType } from '../app/registry'
import type { FightDataVO } from '../battle/FightDataVO'
import { presentation } from '../battle/stage'
import type { Member } from './hud/TopHead'
import { fillPlayback } from './nodes/presentation'
import type { ResultData } from './result/BaseWinOrLoseWin'
import { leaveFight } from './result/wayBack'
import { deadHide } from './scene/deaths'
import { getIdxPos, getIdxsMiddle } from './scene/positions'
import { getSkillEffectByCid } from './scene/skillLooks'

// Runs on import, like the assignment below it. Code that reads `presentation` before this module
// has been evaluated doesn't get these functions from it.
fillPlayback()
Object.assign(presentation, {
  positions: { getIdxPos, getIdxsMiddle },
  deadHide,
  leave: leaveFight,
  getSkillEffectByCid,
})

const { UI } = LayerType

export default feature({
  name: 'battle_view',
  gui: 'fight',
  views: {
    FightSence: {
      id: 901,
      layer: UI,
      undisturbed: true,
      cache: true,
      music: false,
      // The module is fetched when the loader is called. The imports of `TopHead` and
      // `BaseWinOrLoseWin` above are types only, so they don't pull those modules in early.
      load: () => import('./scene/FightSence'),
    },
    ComSucWin: { id: 902, hide_below: 0, load: () => import('./result/ComSucWin') },
    ChapterFightSucWin: { id: 903, hide_below: 0, load: () => import('./result/ComSucWin') },
    ComLoseWin: { id: 904, hide_below: 0, load: () => import('./result/ComLoseWin') },
    HurtViewWin: { id: 905, hide_below: 0, load: () => import('./result/HurtViewWin') },
    BattleMatrixWin: { id: 906, hide_below: 0, load: () => import('./hud/BattleMatrixWin') },
    BossIntroWin: { id: 907, hide_below: 0, load: () => import('./hud/BossIntroWin') },
  },
})

/**
 * Merged into the registry's own interfaces. A view added above needs an entry here under the same
 * name, or its data stays unknown to the type checker.
 */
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
    /** asks for the targets of a spell; the answer is `SpellSearchTargetResult` */
    SpellSearchTarget: { uuid: string }
    SpellSearchTargetResult: { uuid: string; targets: readonly { idx: number }[] }
    SpellDmgEvent: { effect: number | undefined; targets: readonly { idx: number; dmg: number }[] }
  }
}
