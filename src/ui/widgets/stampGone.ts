import type { BaseViewComp } from '../views/BaseViewComp'

/** A price in money or in things of the bag; without either the pack is free. */
interface Price {
  readonly money?: number
  readonly currency?: unknown
}

/** Shows the stamp of a pack that is gone: a free one was received, any other one was bought. */
export function stampGone(view: BaseViewComp, place: string, isGone: boolean, { money = 0, currency }: Price): void {
  view.setShown(place, isGone)
  if (isGone) {
    view.updateImg(place, `common1_zh#icon_received${money > 0 || currency ? 3 : 5}`)
  }
}
