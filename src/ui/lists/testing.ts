import { testFacade } from '../../app/testing'
import { type Component, type ComponentClass, game, Label, Mask, Node, ScrollView, Widget } from '../../engine'
import { testGame } from '../../engine/testing'
import { DisplayUtils } from '../display/DisplayUtils'

export interface ListSettings {
  width?: number
  height?: number
  cell?: readonly [width: number, height: number]
  /** component of the cells */
  is?: ComponentClass
  /** completes the template of the cells */
  fill?(template: Node): void
  [setting: string]: unknown
}

/** a game with real display services */
export function testScreens(services: object = {}): void {
  testGame()
  testFacade({ display: DisplayUtils, ...services })
}

/** A list as a prefab has it, in the scene: 300 x 500 with cells of 100 x 100 when nothing else is said. */
export function listOf<T extends Component>(type: new () => T, settings: ListSettings = {}): T {
  const { width = 300, height = 500, cell = [100, 100], is, fill, ...own } = settings
  const node = new Node('list').setSize(width, height)
  const view = node.addChild(new Node('view').setSize(width, height))
  const content = view.addChild(new Node('content'))
  const template = content.addChild(new Node('cell').setSize(...cell))
  template.addChild(new Node('labText')).addComponent(Label)
  if (is !== undefined) {
    template.addComponent(is)
  }
  fill?.(template)
  view.addComponent(Mask)
  Object.assign(view.addComponent(Widget), { left: 0, right: 0, top: 0, bottom: 0 })
  Object.assign(node.addComponent(ScrollView), { view, content })
  const list = Object.assign(node.addComponent(type), own)
  game.root.addChild(node)
  return list
}
