import { GameView } from './GameView'
import type { MiniView } from './MiniView'

/** The ids of mini-games; those of the game's views are others. */
export const UIID = { Parking: 1000 } as const

interface MiniGameRow {
  readonly uiid: number
  /** its folder in the bundle */
  readonly resources: string
  /** class of its root view */
  readonly cls: new () => MiniView
}

export const UIConfigData: { readonly [uiid: number]: MiniGameRow | undefined } = {
  [UIID.Parking]: { uiid: UIID.Parking, resources: 'parking', cls: GameView },
}
