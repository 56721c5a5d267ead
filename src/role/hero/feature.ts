/*
 * Registers the hero's windows under fixed ids, with a layer or a `hide_below` setting for each.
 * Every `load` is a function around a dynamic import, so a window's module is requested only when
 * that function is called. The declaration at the end adds types alone and has no effect at run
 * time.
 */
import { feature, LayerType } from '../../app/registry'

export default feature({
  name: 'hero',
  gui: 'role',
  views: {
    RoleMainWin: { id: 1150, layer: LayerType.UI, load: () => import('./main/RoleMainWin') },
    RoleBreakUpLvWin: { id: 1151, hide_below: 0, load: () => import('./breaks/RoleBreakUpLvWin') },
    RoleBreakLvWin: { id: 1152, hide_below: 0, load: () => import('./breaks/RoleBreakLvWin') },
    RoleVipUpSuccWin: { id: 1153, hide_below: 0, load: () => import('./vip/RoleVipUpSuccWin') },
    RoleOccWin: { id: 1154, hide_below: 0, load: () => import('./occupation/RoleOccWin') },
    RoleChangeOccWin: { id: 1155, layer: LayerType.UI, load: () => import('./occupation/RoleChangeOccWin') },
    RoleSetSkillWin: { id: 1156, hide_below: 0, load: () => import('./occupation/RoleSetSkillWin') },
    RoleJobPreviewWin: { id: 1157, hide_below: 0, load: () => import('./jobs/RoleJobPreviewWin') },
    RoleJobUpGradeSuccWin: { id: 1158, hide_below: 0, load: () => import('./jobs/RoleJobUpGradeSuccWin') },
  },
})

declare module '../../app/registry' {
  // Merges into the registry's own interface. `undefined` stands for a window that takes no data,
  // while `RoleSetSkillWin` cannot be typed without an `occId`.
  interface Views {
    RoleMainWin: { tabIdx?: number; hideBtn?: unknown } | undefined
    RoleVipUpSuccWin: undefined
    RoleOccWin: undefined
    RoleChangeOccWin: undefined
    RoleSetSkillWin: { readonly occId: number }
    RoleJobPreviewWin: undefined
    RoleJobUpGradeSuccWin: undefined
  }
}
