// Pages and windows of the line-ups.
import type { ItemPair } from '../app/cfg/rows'
import { LayerType, TweenType, type ViewRow } from '../app/registry'
import type { Node } from '../engine'
import type { FormationVO } from './FormationVO'
import type { BookSkill } from './handbook/TuJianSkillInfoWin'
import type { LineUpOptions } from './pages/options'
import type { MultiOptions } from './pages/PartnerFormat46Page'
import type { DoomOptions } from './pages/PartnerFormatDoomPage'
import type { FairyOptions } from './pages/PartnerFormatFairyPage'
import type { VibesData } from './pages/PartnerVibesWin'
import type { PlaceData } from './pages/PickPartnerWin'
import type { SavedOptions } from './pages/SavedFormatPage'

/** The pages are in the layer of windows, since windows also open them. */
const PAGE = { open_tween: TweenType.None } as const
const WINDOW = { hide_below: 0 } as const

export const formationViews: { readonly [name: string]: ViewRow } = {
  PartnerFormatPage: { id: 601, ...PAGE, load: () => import('./pages/PartnerFormatPage') },
  PartnerFormatCopyPage: { id: 602, ...PAGE, load: () => import('./pages/savedPages') },
  PartnerFormatMutexPage: { id: 603, ...PAGE, load: () => import('./pages/savedPages') },
  PartnerFormatWonderPage: { id: 604, ...PAGE, load: () => import('./pages/savedPages') },
  PartnerFormatVibesPage: { id: 605, ...PAGE, load: () => import('./pages/PartnerFormatVibesPage') },
  PartnerFormatFairyPage: { id: 606, ...PAGE, load: () => import('./pages/PartnerFormatFairyPage') },
  PartnerFormatDoomPage: { id: 607, ...PAGE, load: () => import('./pages/PartnerFormatDoomPage') },
  PartnerFormat46Page: { id: 608, ...PAGE, load: () => import('./pages/PartnerFormat46Page') },
  PartnerVibesWin: { id: 613, ...WINDOW, load: () => import('./pages/PartnerVibesWin') },
  PartnerHaloWin: { id: 610, ...WINDOW, load: () => import('./bonuses/PartnerHaloWin') },
  PartnerAureoleWin: { id: 611, ...WINDOW, load: () => import('./bonuses/PartnerAureoleWin') },
  PartnerExchangeWin: { id: 612, ...WINDOW, load: () => import('./pages/PartnerExchangeWin') },
}

/** Pages and windows of the handbook. */
export const handbookViews: { readonly [name: string]: ViewRow } = {
  PartnerTuJianPage: { id: 620, layer: LayerType.UI, load: () => import('./handbook/PartnerTuJianPage') },
  PartnerTJAwardPage: { id: 621, ...WINDOW, load: () => import('./handbook/levelAwards') },
  PartnerTjPreviewWin: { id: 622, ...WINDOW, load: () => import('./handbook/levelAwards') },
  TujianTrainWin: { id: 623, ...WINDOW, load: () => import('./handbook/TujianTrainWin') },
  TujianDetailtWin: { id: 624, ...WINDOW, load: () => import('./handbook/TujianDetailtWin') },
  TuJianSkillInfoWin: { id: 625, ...WINDOW, load: () => import('./handbook/TuJianSkillInfoWin') },
}

declare module '../app/registry' {
  interface GameEvents {
    /** a line-up page was closed */
    ParternFormatPageClose: undefined
    /** stars fly from the node of a handbook entry; with their number */
    PartnerTuJianSatrTween: readonly [from: Node, count: number]
    /** an entry has reached its highest level */
    PartnerTuJianRedCheck: undefined
    /** an attribute of the handbook was tapped */
    TuJianPointClick: unknown
  }
  interface Views {
    PartnerFormatPage: LineUpOptions
    PartnerFormatDoomPage: DoomOptions
    PartnerFormatFairyPage: FairyOptions
    PartnerFormatCopyPage: SavedOptions
    PartnerFormatVibesPage: SavedOptions
    PartnerFormatMutexPage: SavedOptions
    PartnerFormatWonderPage: SavedOptions
    PartnerFormat46Page: MultiOptions
    PartnerVibesWin: VibesData
    PartnerTuJianPage: undefined
    PartnerTJAwardPage: unknown
    PartnerTjPreviewWin: readonly ItemPair[]
    TujianTrainWin: undefined
    TujianDetailtWin: undefined
    TuJianSkillInfoWin: BookSkill
    PartnerHaloWin: { readonly formation: FormationVO }
    PartnerAureoleWin: { readonly formation: FormationVO }
    PartnerExchangeWin: PlaceData
  }
}
