/*
 * Registers the windows of fairies with their ids, layers and loaders, and declares the data that
 * each one is opened with. The code of a window is imported only when its loader runs, and windows
 * that share a module share its loader. A new window needs an entry in both places: the first
 * makes it known at run time, the second to the type checker.
 */
import { feature, LayerType } from '../../app/registry'
import type { SkillData } from '../../items/widgets/SkillIcon'
import type { FairyVO } from '../FairyVO'
import type { ShownCompanion } from '../growth/CompanionShowcase'
import type { LineUpData } from '../lineUp/CompanionBattleItem'
import type { CompanionTipData } from '../tips/CompanionTips'

const growth = () => import('./growth')
const breaks = () => import('./breaks')
const tips = () => import('./tips')

export default feature({
  name: 'fairy',
  views: {
    FairyInfoPage: { id: 1450, layer: LayerType.UI, load: () => import('./FairyInfoPage') },
    FairyBattleWin: { id: 1451, hide_below: 0, load: () => import('./FairyBattleWin') },
    FairyUpStarWin: { id: 1452, hide_below: 0, load: growth },
    FairyStarBreakWin: {
      id: 1453,
      hide_below: 0,
      prefab: 'gui/fairy/FairyUpStarSucWin',
      // The class is picked by hand because its name differs from that of the view. Loaders that
      // return the whole module belong to views whose class has the same name.
      load: () => growth().then((file) => file.FairyUpStarSucWin),
    },
    FairyUnLockSucWin: { id: 1454, hide_below: 0, load: growth },
    FairyUnLockNewWin: { id: 1455, hide_below: 0, load: () => import('./FairyUnLockNewWin') },
    FairyResetWin: { id: 1456, hide_below: 0, load: growth },
    FairyBreakUpLvWin: { id: 1457, hide_below: 0, load: breaks },
    FairyBreakLvWin: { id: 1458, hide_below: 0, load: breaks },
    FairyAttrWin: { id: 1459, hide_below: 0, load: tips },
    FairyTipsWin: { id: 1460, hide_below: 0, load: tips },
    FairySkillTipsWin: {
      id: 1461,
      hide_below: 0,
      prefab: 'gui/fairy/FairySkillInfoWin',
      // Picked by hand for the same reason, and the prefab is named above because its path does
      // not follow the view either.
      load: () => tips().then((file) => file.FairySkillInfoWin),
    },
  },
})

declare module '../../app/registry' {
  interface Views {
    FairyInfoPage: { readonly tabIdx?: number } | undefined
    FairyBattleWin: LineUpData<FairyVO> | undefined
    FairyUpStarWin: FairyVO
    FairyStarBreakWin: FairyVO
    FairyUnLockSucWin: FairyVO
    FairyUnLockNewWin: ShownCompanion
    FairyResetWin: FairyVO
    FairyBreakUpLvWin: FairyVO
    FairyBreakLvWin: FairyVO
    FairyAttrWin: undefined
    FairyTipsWin: CompanionTipData<FairyVO>
    FairySkillTipsWin: SkillData
  }
}
