/*
 * Registers the screens and windows of the divine powers and declares the data with which each is
 * opened. The feature object maps a view's name to its id, its layer or other options, and a
 * loader; the loader is a dynamic import, so the module of a view is requested when the loader
 * runs and not when the feature is registered. The declaration at the end adds the same names to
 * the registry's Views type, so a view that is added or renamed has to be changed in both places.
 */
import { feature, LayerType } from '../../app/registry'
import type { SkillData } from '../../items/widgets/SkillIcon'
import type { BeautyVO } from '../BeautyVO'
import type { LineUpData } from '../lineUp/CompanionBattleItem'
import type { CompanionTipData } from '../tips/CompanionTips'
import type { Gallery } from './info/BeautyLiHuiPage'
import type { Lesson } from './law/RuleUnLockSucWin'

const { UI } = LayerType

/**
 * The ids run from 1410 to 1426, and each is used once.
 */
export default feature({
  name: 'divine_power',
  gui: 'godton',
  views: {
    GodtonInfoPage: { id: 1410, layer: UI, load: () => import('./page/GodtonInfoPage') },
    BeautyBattleWin: {
      id: 1411,
      hide_below: 0,
      // The class is exported under another name than the view, so it is picked out here. Entries
      // without this step hand over the whole module.
      load: () => import('./lineUp/GodtonBattleWin').then((file) => file.GodtonBattleWin),
    },
    GodtonInfoTipsWin: { id: 1412, hide_below: 0, load: () => import('./lineUp/GodtonInfoTipsWin') },
    GodtonUpStarWin: { id: 1413, hide_below: 0, load: () => import('./growth/windows') },
    BeautyStarBreakWin: {
      id: 1414,
      hide_below: 0,
      // Four views share this module. The module system evaluates it once, and each loader takes
      // its own part from it.
      load: () => import('./growth/windows').then((file) => file.GodtonUpStarSucWin),
    },
    GodtonUnLockSucWin: { id: 1415, hide_below: 0, load: () => import('./growth/windows') },
    BeautyResetWin: {
      id: 1416,
      hide_below: 0,
      load: () => import('./growth/windows').then((file) => file.GodtonResetWin),
    },
    BeautyTipsWin: {
      id: 1417,
      hide_below: 0,
      load: () => import('./tips/GodtonTipsWin').then((file) => file.GodtonTipsWin),
    },
    BeautySkillTipsWin: {
      id: 1418,
      hide_below: 0,
      load: () => import('./tips/GodtonSkillInfoWin').then((file) => file.GodtonSkillInfoWin),
    },
    BeautyAttrWin: {
      id: 1419,
      hide_below: 0,
      load: () => import('./tips/GodtonAttrWin').then((file) => file.GodtonAttrWin),
    },
    RuleTipsWin: { id: 1420, hide_below: 0, load: () => import('./law/RuleTipsWin') },
    RuleUnLockSucWin: { id: 1421, hide_below: 0, load: () => import('./law/RuleUnLockSucWin') },
    BeautyFetterWin: { id: 1422, layer: UI, load: () => import('./fetters/BeautyFetterWin') },
    BeautyAllAttrWin: { id: 1423, hide_below: 0, load: () => import('./fetters/BeautyAllAttrWin') },
    BeautyInfoPage: { id: 1424, layer: UI, load: () => import('./info/BeautyInfoPage') },
    BeautyLiHuiPage: { id: 1425, layer: UI, load: () => import('./info/BeautyLiHuiPage') },
    BeautyBreakUpLvWin: { id: 1426, hide_below: 0, load: () => import('./info/BeautyBreakUpLvWin') },
  },
})

/**
 * Merges into the interface that the registry already exports and leaves no trace at run time. A
 * type with `undefined` in a union marks a view that can be opened with or without data.
 */
declare module '../../app/registry' {
  interface Views {
    GodtonInfoPage: { readonly tabIdx?: number } | undefined
    BeautyBattleWin: LineUpData<BeautyVO> | undefined
    GodtonInfoTipsWin: undefined
    GodtonUpStarWin: BeautyVO
    BeautyStarBreakWin: BeautyVO
    GodtonUnLockSucWin: BeautyVO
    BeautyResetWin: BeautyVO
    BeautyTipsWin: CompanionTipData<BeautyVO>
    BeautySkillTipsWin: SkillData
    BeautyAttrWin: undefined
    RuleTipsWin: BeautyVO
    RuleUnLockSucWin: Lesson
    BeautyFetterWin: { readonly id: number }
    BeautyAllAttrWin: undefined
    BeautyInfoPage: undefined
    BeautyLiHuiPage: Gallery
    BeautyBreakUpLvWin: BeautyVO
  }
}
