import { GameView } from './GameView'
import type { MiniView } from './MiniView'

/** The ids of mini-games. They are independent of the ids of views. */
export const UIID = { Parking: 1000 } as const

interface MiniGameRow {
  readonly uiid: number
  /** the mini-game's folder in the bundle */
  readonly resources: string
  /** class of the mini-game's root view */
  readonly cls: new () => MiniView
}

export const UIConfigData: { readonly [uiid: number]: MiniGameRow | undefined } = {
  [UIID.Parking]: { uiid: UIID.Parking, resources: 'parking', cls: GameView },
}
