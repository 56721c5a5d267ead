import { BaseViewComp } from '../../ui'
import type { MapPlace } from './MapLand'

/** A card above a place, with its name and holder. As the map moves, cards are used again for other places. */
export abstract class MapCard extends BaseViewComp<MapPlace> {
  /** draws the place's data; `isTick` is set for the calls of every second */
  abstract drawPlace(place: MapPlace, isTick: boolean): void

  override initShow(): void {
    if (this._vdata) {
      this.drawPlace(this._vdata, false)
    }
  }

  override setViewData(place: MapPlace): this {
    const isOther = this._vdata?.id !== place.id
    super.setViewData(place)
    if (isOther) {
      this.leavePlace()
    }
    if (this.isShow) {
      this.drawPlace(place, false)
    }
    return this
  }

  tick(): void {
    if (this.isShow && this._vdata) {
      this.drawPlace(this._vdata, true)
    }
  }

  /** Hook: the card is about to be used for another place. */
  protected leavePlace(): void {}
}
