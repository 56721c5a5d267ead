/*
 * Hides the unit in the fight's idx8Effect slot and lets a light fly from its place to the home
 * page. The light plays its animation first; a frame event in it starts the flight, and the end of
 * the flight removes the light and informs the guide.
 */
import { GameComponent } from '../../app/GameComponent'
import { Handler } from '../../app/Handler'
import { zq } from '../../app/zq'
import type { FightDataVO } from '../../battle/FightDataVO'
import { stages } from '../../battle/stage'
import { type Node, tween } from '../../engine'
import type { BattleScene } from '../scene/BattleScene'
import { FightSpContainer } from '../scene/FightSpContainer'
import { getIdxPos } from '../scene/positions'

const FLIGHT = 'effect/51000342/51000342'

const targetOf = (page: Node): Node | null =>
  page.getComponent(GameComponent)?.get('effect8') ?? page.getChild('effect8')

/** The special unit of an idle fight turns into a light that flies to the home page. False: there is none. */
export function fly8Effect(scene: BattleScene | null, fight: FightDataVO | undefined, seconds: number): boolean {
  const slot = fight?.idx8Effect
  const area = scene?.node.parent
  if (!slot || !area) {
    return false
  }
  const light = FightSpContainer.getFightSpContainer
  area.addChild(light)
  light.setPosition(...getIdxPos(slot, true))
  const body = scene.getUnitByIdx(slot)?.bodyMc
  if (body) {
    body.alpha = 0
  }
  // Set before loadAndPlay, so that no event of the animation is missed.
  light.mc.frameEventCall = Handler.create(null, () => flyTo(light, area, seconds), null, true)
  light.mc.loadAndPlay(FLIGHT, 'effect', false)
  return true
}

function flyTo(light: Node, area: Node, seconds: number): void {
  const target = stages.home && targetOf(stages.home.node)
  const end = target?.worldPosition
  // The target lies in another part of the node tree, so its world position is turned into one
  // within area. Without a target the light stays in place for the same time, and the guide is
  // still informed.
  const place = end ? area.toLocal(end.x, end.y) : light.position
  tween(light)
    .to(seconds, { x: place.x, y: place.y })
    .call(() => {
      light.active = false
      light.destroy()
      zq.guide.logic.trigger92000007()
    })
    .start()
}
