// Pages and windows of the line-ups.
import { TweenType, type ViewRow } from '../app/registry'
import type { FormationVO } from './FormationVO'
import type { LineUpOptions } from './pages/options'
import type { PlaceData } from './pages/PickPartnerWin'

/** Windows open line-up pages too: a page of the lower layer would lie below those. */
const PAGE = { open_tween: TweenType.None } as const
const WINDOW = { hide_below: 0 } as const

export const formationViews: { readonly [name: string]: ViewRow } = {
  PartnerFormatPage: { id: 601, ...PAGE, load: () => import('./pages/PartnerFormatPage') },
  PartnerHaloWin: { id: 610, ...WINDOW, load: () => import('./bonuses/PartnerHaloWin') },
  PartnerAureoleWin: { id: 611, ...WINDOW, load: () => import('./bonuses/PartnerAureoleWin') },
  PartnerExchangeWin: { id: 612, ...WINDOW, load: () => import('./pages/PartnerExchangeWin') },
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
