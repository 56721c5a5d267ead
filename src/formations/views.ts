// Pages and windows of the line-ups.
import { LayerType, TweenType, type ViewRow } from '../app/registry'
import type { FormationVO } from './FormationVO'
import type { LineUpOptions } from './pages/options'
import type { PlaceData } from './pages/PickPartnerWin'

const { PopUp } = LayerType
/** Windows open line-up pages too: a page of the lower layer would lie below those. */
const PAGE = { layer: PopUp, open_tween: TweenType.None } as const
const WINDOW = { layer: PopUp, hide_below: 0 } as const

export const formationViews: { readonly [name: string]: ViewRow } = {
  PartnerFormatPage: {
    id: 601,
    ...PAGE,
    prefab: 'gui/partner/PartnerFormatPage',
    load: () => import('./pages/PartnerFormatPage').then((file) => file.PartnerFormatPage),
  },
  PartnerHaloWin: {
    id: 610,
    ...WINDOW,
    prefab: 'gui/partner/PartnerHaloWin',
    load: () => import('./bonuses/PartnerHaloWin').then((file) => file.PartnerHaloWin),
  },
  PartnerAureoleWin: {
    id: 611,
    ...WINDOW,
    prefab: 'gui/partner/PartnerAureoleWin',
    load: () => import('./bonuses/PartnerAureoleWin').then((file) => file.PartnerAureoleWin),
  },
  PartnerExchangeWin: {
    id: 612,
    ...WINDOW,
    prefab: 'gui/partner/PartnerExchangeWin',
    load: () => import('./pages/PartnerExchangeWin').then((file) => file.PartnerExchangeWin),
  },
}

declare module '../app/registry' {
  interface GameEvents {
    /** a line-up page has closed */
    ParternFormatPageClose: undefined
  }
  interface Views {
    PartnerFormatPage: LineUpOptions
    PartnerFormatDoomPage: LineUpOptions
    PartnerFormatFairyPage: LineUpOptions
    PartnerFormatCopyPage: LineUpOptions
    PartnerFormatVibesPage: LineUpOptions
    PartnerFormatMutexPage: LineUpOptions
    PartnerFormatWonderPage: LineUpOptions
    PartnerFormat46Page: unknown
    PartnerHaloWin: { readonly formation: FormationVO }
    PartnerAureoleWin: { readonly formation: FormationVO }
    PartnerExchangeWin: PlaceData
  }
}
