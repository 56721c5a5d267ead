/*
 * Registers the windows of matrices with their ids and loaders, and declares the data each of them
 * takes. A window's code is imported only when its loader runs. Windows kept in one module share a
 * loader.
 */
import { feature, LayerType } from '../../app/registry'
import type { SkillData } from '../../items/widgets/SkillIcon'
import type { ShownCompanion } from '../growth/CompanionShowcase'
import type { LineUpData } from '../lineUp/CompanionBattleItem'
import type { MatrixVO } from '../MatrixVO'
import type { CompanionTipData } from '../tips/CompanionTips'

const growth = () => import('./growth')
const tips = () => import('./tips')

export default feature({
  name: 'matrix',
  views: {
    MatrixInfoPage: { id: 1470, layer: LayerType.UI, load: () => import('./MatrixInfoPage') },
    MatrixBattleWin: { id: 1471, hide_below: 0, load: () => import('./MatrixBattleWin') },
    MatrixUpStarWin: { id: 1472, hide_below: 0, load: growth },
    MatrixStarBreakWin: {
      id: 1473,
      hide_below: 0,
      prefab: 'gui/matrix/MatrixUpStarSucWin',
      // The view is named differently from its class, so the loader picks the export itself and
      // `prefab` names the layout.
      load: () => growth().then((file) => file.MatrixUpStarSucWin),
    },
    MatrixUnLockSucWin: { id: 1474, hide_below: 0, load: growth },
    MatrixUnLockNewWin: { id: 1475, hide_below: 0, load: () => import('./MatrixUnLockNewWin') },
    MatrixAttrWin: { id: 1476, hide_below: 0, load: tips },
    MatrixTipsWin: { id: 1477, hide_below: 0, load: tips },
    MatrixSkillTipsWin: {
      id: 1478,
      hide_below: 0,
      prefab: 'gui/matrix/MatrixSkillInfoWin',
      load: () => tips().then((file) => file.MatrixSkillInfoWin),
    },
  },
})

declare module '../../app/registry' {
  // Merged into the registry's own interface; a type with `undefined` marks a window that can be
  // opened without data.
  interface Views {
    MatrixInfoPage: { readonly tabIdx?: number } | undefined
    MatrixBattleWin: LineUpData<MatrixVO> | undefined
    MatrixUpStarWin: MatrixVO
    MatrixStarBreakWin: MatrixVO
    MatrixUnLockSucWin: MatrixVO
    MatrixUnLockNewWin: ShownCompanion
    MatrixAttrWin: undefined
    MatrixTipsWin: CompanionTipData<MatrixVO>
    MatrixSkillTipsWin: SkillData
  }
}
