import { GameUtils } from '../../app/items/GameUtils'
import { UIID } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { storage } from '../../framework'

/** a contest's results are shown once on each device */
export const resultKey = (season: number | undefined): string => `${StorageKey.TopDuelResultOpen}_${season}`

/** Windows that wait until the player sees the idle battle. */
export class PushWindows {
  /** UI id -> the contest that the window is about */
  private readonly waiting = new Map<number, number>()
  /** contests whose beginning was announced */
  private readonly told = new Set<number>()

  /** `season`: the last contest that is over; undefined before the first one has ended */
  offerResults(season: number | undefined): void {
    this.waiting.delete(UIID.TopDuelTipsWin)
    if (season && !storage.get(resultKey(season))) {
      this.waiting.set(UIID.TopDuelRankTopWin, season)
    }
  }

  offerTips(season = 0): void {
    this.waiting.delete(UIID.TopDuelRankTopWin)
    if (!this.told.has(season)) {
      this.waiting.set(UIID.TopDuelTipsWin, season)
    }
  }

  /** The contest for a window that may open now; each window is offered only once. */
  take(uiid: number): number | null {
    const season = this.waiting.get(uiid)
    if (season === undefined || !GameUtils.checkOpenLimit(UIID.TopDuelPage, false)) {
      return null
    }
    this.waiting.delete(uiid)
    if (uiid === UIID.TopDuelTipsWin) {
      this.told.add(season)
    }
    return uiid
  }
}
