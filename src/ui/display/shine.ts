import { Handler } from '../../app/Handler'
import { zq } from '../../app/zq'
import { type Node, stopTweens, tween } from '../../engine'
import { SkeletonComponet } from '../widgets/SkeletonComponet'

const isThere = (place: Node, effect: number): boolean =>
  place.getComponent(SkeletonComponet)?.fileName.endsWith(String(effect)) === true

/** The effect plays on the node again and again; 0 takes away the one of before. */
export function shine(place: Node | null | undefined, effect: number, loadCompeletCall?: Handler): void {
  if (!effect) {
    place?.getComponent(SkeletonComponet)?.dispose()
  } else if (place && !isThere(place, effect)) {
    zq.display.addSkeleton(effect, place, {
      isAutoPlay: true,
      loop: true,
      ...(loadCompeletCall && { loadCompeletCall }),
    })
  }
}

const FADE_SECONDS = 0.4

/** The same in place of a picture, which stays until the effect has come and shines forth from it. */
export function shineFor(picture: Node | null, place: Node | null, effect: number): void {
  if (!picture || !place || (effect && isThere(place, effect))) {
    return
  }
  stopTweens(place)
  picture.active = true
  shine(place, 0)
  const fadeIn = () => {
    place.opacity = 0
    tween(place)
      .to(FADE_SECONDS, { opacity: 255 })
      .call(() => {
        picture.active = false
      })
      .start()
  }
  shine(place, effect, Handler.create(null, fadeIn, null, true))
}
