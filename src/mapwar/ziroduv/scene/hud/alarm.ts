import { zq } from '../../../../app/zq'
import { game, Node } from '../../../../engine'

const EDGES = [
  { name: 'TdhwEffectTop', effect: 51001034, side: 1, beyond: 30 },
  { name: 'TdhwEffectDown', effect: 51001035, side: -1, beyond: 75 },
] as const

/** Shows fire at the edges of the screen while the player's home is attacked. */
export function soundAlarm(place: Node | null, isOn: boolean): void {
  if (!place) {
    return
  }
  place.active = isOn
  if (isOn && place.children.length === 0) {
    for (const { name, effect, side, beyond } of EDGES) {
      const { width, height } = game.view
      const edge = place.addChild(new Node(name))
      // the scene is below the page's head, so its middle isn't the middle of the screen
      edge.setWorldPosition(width / 2, height / 2 + side * (height / 2 + beyond))
      zq.display.addSkeleton(effect, edge, { isAutoPlay: true, loop: true })
    }
  }
}
