import { type ComponentClass, game, Node } from '../engine'
import type { GameEntrance } from './GameEntrance'

/** Puts up the main scene: the layer of the game, that of the screens above it, and the entry that starts all. */
export function openScene(entryClass: ComponentClass<GameEntrance>): GameEntrance {
  const scene = new Node('scene')
  scene.active = false
  const entry = scene.addComponent(entryClass)
  entry.game = scene.addChild(new Node('game'))
  entry.gui = scene.addChild(new Node('gui'))
  game.root.addChild(scene)
  scene.active = true
  return entry
}
