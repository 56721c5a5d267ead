import type { AlertData } from '../app/items/alerts'
import { feature, LayerType } from '../app/registry'
import type { Node } from '../engine'
import { DisplayUtils } from './display/DisplayUtils'
import { LayerMgr } from './layers/LayerMgr'
import './layers/OwnBars'
import './looks'
import { GameResPath } from './loaders/GameResPath'
import { ResMgr } from './loaders/ResMgr'
import { type HelpRow, ModuleManger } from './ModuleMgr'
import { RedModel } from './RedModel'
import { RdMgr } from './red/RdMgr'
import { SoundManager } from './sound/SoundMgr'
import { CostTipMgr } from './tips/CostTipMgr'
import type { CloudData } from './windows/CloudWin'
import type { HelpPage } from './windows/CustomHelpWin'

export default feature({
  name: 'ui',
  gui: 'common',
  models: { 1509: () => RedModel },
  services: {
    rd: () => RdMgr,
    res: () => new ResMgr(),
    display: () => DisplayUtils,
    module: () => new ModuleManger(),
    layerMgr: (gui: Node) => new LayerMgr(gui),
    sound: () => SoundManager.instance,
  },
  shared: { GameResPath, CostTipMgr },
  views: {
    AlertWin: { id: 201, layer: LayerType.Dialog, load: () => import('./windows/AlertWin') },
    HelpWin: { id: 202, hide_below: 0, load: () => import('./windows/HelpWin') },
    HelpDarkWin: { id: 203, hide_below: 0, load: () => import('./windows/HelpWin') },
    CustomHelpWin: { id: 204, hide_below: 0, load: () => import('./windows/CustomHelpWin') },
    CloundView: {
      id: 205,
      prefab: 'gui/common/CloudWin',
      hide_below: 0,
      persist: true,
      cache: true,
      load: () => import('./windows/CloudWin').then((file) => file.CloudWin),
    },
    GalleryWin: {
      id: 206,
      layer: LayerType.UI,
      prefab: 'gui/gallery/GalleryWin',
      load: () => import('./gallery/GalleryWin'),
    },
  },
})

type Display = typeof DisplayUtils
type RedDots = Omit<typeof RdMgr, 'prototype'>

declare module '../app/services' {
  interface ModuleService extends ModuleManger {}
  interface LayerService extends LayerMgr {}
  interface DisplayService extends Display {}
  interface RedDotService extends RedDots {}
  interface ResService extends ResMgr {}
  interface SoundService extends SoundManager {}
}

declare module '../app/registry' {
  interface Models {
    RedModel: RedModel
  }
  interface Views {
    /** the common confirm window */
    AlertWin: AlertData
    HelpWin: HelpRow
    HelpDarkWin: HelpRow
    CustomHelpWin: readonly HelpPage[]
    /** the cloud that hides a change of scenery */
    CloundView: CloudData
    /** all widgets, for developers */
    GalleryWin: { tab?: number } | undefined
  }
}
