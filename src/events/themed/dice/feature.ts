/*
 * Registers the dice event: its five windows, and the model and board view that belong to its
 * event type. The views are loaded by dynamic import when needed, while the model is imported
 * directly and is at hand before any of them. The import from `DiceWin` is for types only and does
 * not pull that module in.
 */
import { YunType } from '../../../app/events/YunyingConst'
import { feature } from '../../../app/registry'
import type { DiceWinData } from './DiceWin'
import { LabaDiceModel } from './LabaDiceModel'

export default feature({
  name: 'diceBoard',
  gui: 'yunying',
  views: {
    LabaDiceEventWin: { id: 25040, hide_below: 0, load: () => import('./LabaDiceEventWin') },
    LabaDiceHighWin: { id: 25041, hide_below: 0, load: () => import('./LabaDiceHighWin') },
    LabaDiceShopWin: { id: 25042, hide_below: 0, load: () => import('./LabaDiceShopWin') },
    LabaDiceCardWin: { id: 25043, hide_below: 0, load: () => import('./LabaDiceCardWin') },
    LabaDiceChooseWin: { id: 25044, hide_below: 0, load: () => import('./LabaDiceChooseWin') },
  },
  events: {
    [YunType.LabaDice]: { model: () => LabaDiceModel, views: { LabaDiceView: () => import('./LabaDiceView') } },
  },
})

/**
 * Merged into the registry's own interfaces, so that opening these windows and sending these
 * events is checked by type.
 */
declare module '../../../app/registry' {
  interface Views {
    LabaDiceEventWin: DiceWinData
    LabaDiceHighWin: DiceWinData
    LabaDiceShopWin: DiceWinData
    LabaDiceCardWin: DiceWinData
    LabaDiceChooseWin: DiceWinData
  }
  interface GameEvents {
    /** a window of the board was closed; with the type of the incident that had opened it */
    CloseDiceEventWin: { readonly event_id?: number | undefined }
    /** the player has selected a big award */
    LabaDiceChoose: { readonly lock_count: number; readonly cid: number }
  }
}
