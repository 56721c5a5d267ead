/*
 * Drives the small map: taps, the frame that marks the visible part, and folding. Positions pass
 * between this class and `TiledMapMeetContrller` as shares of the land, counted from the upper
 * left corner. Whether the map is unfolded is kept in the controller's `isVisMinMap`, not here.
 */
import { UIID } from '../../../../app/registry'
import { zq } from '../../../../app/zq'
import { game, type TouchEvent, TouchEventName } from '../../../../engine'
import type { BaseViewComp } from '../../../../ui'
import { TiledMapMeetContrller } from '../../map/TiledMapMeetContrller'
import { slide } from './slide'

const SECONDS = 0.12
const [SHOWN_HEIGHT, SHOWN_TOP, FOLDED_TOP] = [240, 488, 242]
/** milliseconds after which a press opens the whole land */
const LONG = 800

/** The small map: a tap moves the large one there. */
export class MiniMap {
  minClickTime = 0

  constructor(
    private readonly view: BaseViewComp,
    private readonly cover: () => void,
  ) {
    view.get('minMap')?.on(TouchEventName.Start, this.clickMinMapView, this)
    view.get('minMap')?.on(TouchEventName.End, this.clickMinMapView, this)
  }

  private clickMinMapView({ type, x, y }: TouchEvent): void {
    const map = TiledMapMeetContrller.ins
    // Both touch events arrive here. The length of a press is judged on release, so holding alone
    // opens nothing.
    if (type === TouchEventName.Start) {
      this.minClickTime = game.clock.now()
    } else if (game.clock.now() - this.minClickTime > LONG) {
      this.openWhole()
    } else {
      const place = this.view.get('minMap')
      const at = place?.toLocal(x, y)
      if (map && place && at) {
        const { width, height, anchorX, anchorY } = place
        // Turns a point relative to the anchor into shares, with y counted downwards. On a 240 by
        // 240 map anchored in the middle, the point (60, 60) gives 0.75 and 0.25.
        map.minMapChangedMap(at.x / width + anchorX, 1 - anchorY - at.y / height)
      }
    }
  }

  openWhole(): void {
    // The scene is covered only if the window really opens.
    if (zq.module.open(UIID.ZiroDuvBigMapWin)) {
      this.cover()
    }
  }

  /** As shares of the land. */
  updateMinMapPos(x: number, y: number): void {
    const [land, frame] = [this.view.get('ziroduvminmap'), this.view.get('rectNode')]
    const { viewWidth = 0, viewHeight = 0, mapWidth = 1, mapHeight = 1 } = TiledMapMeetContrller.ins?.mapData ?? {}
    if (land && frame) {
      frame.setSize((land.width * viewWidth) / mapWidth, (land.height * viewHeight) / mapHeight)
      // Keeps the frame inside the land: with a land 200 wide and a frame of 50, a share of 0.9
      // would give 180 and is held at 150.
      frame.setPosition(
        Math.min(land.width - frame.width, land.width * x),
        -Math.min(land.height - frame.height, land.height * y),
      )
    }
  }

  updateMinMapChange(): void {
    const { view } = this
    const map = TiledMapMeetContrller.ins
    if (!map) {
      return
    }
    const isShown = !map.isVisMinMap
    map.isVisMinMap = isShown
    view.get('minjianIcon', { angle: isShown ? 180 : 0 })
    // Unfolding shows the map before it slides, while folding hides the frame first. The rest is
    // switched when the slides end, by the flag's value at that moment.
    view.setShown(isShown ? 'minMap' : 'rectNode', isShown)
    slide(view.get('xjunBox'), { top: isShown ? SHOWN_TOP : FOLDED_TOP }, SECONDS, () =>
      view.setShown('rectNode', map.isVisMinMap),
    )
    slide(view.get('minMap'), { height: isShown ? SHOWN_HEIGHT : 0 }, SECONDS, () =>
      view.setShown('minMap', map.isVisMinMap),
    )
  }
}
