import { BaseViewComp } from '../../ui'
import type { MapPlace } from './MapLand'

/** What floats over a place: its name, who holds it. Cards go from place to place as the map moves. */
export abstract class MapCard extends BaseViewComp<MapPlace> {
  /** draws what is known of the place; every second `isTick` is set */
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

  /** Hook: the card belongs to another place from now on. */
  protected leavePlace(): void {}
}
