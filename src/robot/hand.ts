// Finds the controls that a finger can reach on the screen.
import {
  BlockInput,
  Button,
  type Component,
  EditBox,
  game,
  Label,
  type Node,
  ScrollView,
  Sprite,
  type Vec2,
} from '../engine'
import { MapCard } from '../mapwar/map/MapCard'
import { XList } from '../ui/lists/XList'
import { BaseItem } from '../ui/widgets/BaseItem'
import { DarkView } from '../ui/windows/DarkView'

/** A control that can be tapped, and the place for the tap. */
export interface Control {
  readonly node: Node
  readonly at: Vec2
  /** names of the nodes from the view to the control, with numbers for equal names: the same each time the view opens */
  readonly path: string
  /** the path without numbers: the same for all cells of a list */
  readonly kind: string
  /** the texts on the control */
  readonly words: string
}

/** components that take touches but do nothing on a tap */
const PASSIVE = [BlockInput, DarkView, ScrollView, EditBox]
const TAPS = ['touch-start', 'touch-end']
/** places on a control where taps are tried, as shares of its size, the middle first */
const SPOTS = [
  [0.5, 0.5],
  [0.25, 0.25],
  [0.75, 0.75],
  [0.25, 0.75],
  [0.75, 0.25],
] as const

/** A place of a map: a tap on it shows the possible actions. */
export const isPlace = (node: Node): boolean => node.isValid && node.getComponent(MapCard) !== null

/** Places on a map have no listener: the map itself handles their taps. */
const listenerOf = (node: Node): Node | null =>
  isPlace(node) ? (ancestors(node).find((one) => one.getComponent(ScrollView)) ?? null) : node

function ancestors({ parent }: Node): Node[] {
  return parent ? [parent, ...ancestors(parent)] : []
}

const isPassive = (one: Component): boolean => PASSIVE.some((type) => one instanceof type)

function isControl(node: Node): boolean {
  const button = node.getComponent(Button)
  if (button) {
    return button.enabled && button.interactable
  }
  return TAPS.some((name) => node.has(name)) && !node.components.some(isPassive)
}

/** Returns a place where a touch reaches this node and no node above it. */
export function spotOn(node: Node): Vec2 | null {
  if (!node.activeInHierarchy) {
    return null
  }
  const { x, y, width, height } = node.worldBox()
  const listener = listenerOf(node)
  for (const [right, up] of SPOTS) {
    const spot = { x: x + width * right, y: y + height * up }
    const isOnScreen = spot.x > 0 && spot.y > 0 && spot.x < game.view.width && spot.y < game.view.height
    if (isOnScreen && game.touch.reached(spot.x, spot.y) === listener) {
      return spot
    }
  }
  return null
}

function wordsOn(node: Node): string {
  const own = node.getComponent(Label)?.text ?? ''
  return [own, ...node.children.filter(({ active }) => active).map(wordsOn)].filter(Boolean).join(' ')
}

const placeAmong = (node: Node): number =>
  node.parent?.children.filter(({ name }) => name === node.name).indexOf(node) ?? 0

/** Tells whether the control only chooses the visible part of its view. */
export const isTab = (node: Node | null, levels = 4): boolean =>
  node !== null &&
  levels > 0 &&
  ([node.name, ...node.components.map((one) => one.constructor.name)].some((name) => /tab/i.test(name)) ||
    (node.getComponent(XList)?.selectedId ?? -1) >= 0 ||
    isTab(node.parent, levels - 1))

const shows = (root: Node, picture: RegExp): boolean =>
  root
    .getComponentsInChildren(Sprite)
    .some(({ node, frame }) => picture.test(frame?.name ?? '') && node.activeInHierarchy)

/** golden buttons continue or claim */
export const goesOn = ({ node }: Control): boolean => shows(node, /button-gold/)

/** texts of buttons that lead into a fight */
export const FIGHTS = /^(挑战|闯关|开战|战斗|出战|攻打|匹配|收服)/

/** texts of goods with a limited number */
const GOODS = /限购/

/** green buttons open, go somewhere or buy; arrows point to the next place on a map */
export const isOffer = ({ node, words }: Control): boolean =>
  FIGHTS.test(words) || GOODS.test(words) || shows(node, /button-(gold|jade)|img_arrow/)

/** an item of an award that shines until a tap claims it */
export const isDue = ({ node }: Control): boolean => node.getComponent(BaseItem)?.isDue === true

/** Returns `path` and `kind` of a control: the names of the nodes from a view to it. */
function namesOf(node: Node, root: Node): [path: string, kind: string] {
  if (node === root || !node.parent) {
    return [node.name, node.name]
  }
  const [path, kind] = namesOf(node.parent, root)
  const place = placeAmong(node)
  return [`${path}/${node.name}${place ? `[${place}]` : ''}`, `${kind}/${node.name}`]
}

function* around(part: Node, root: Node): Generator<Node> {
  for (let node: Node | null = part; node; node = node === root ? null : node.parent) {
    yield node
  }
}

function firstControl(nodes: Iterable<Node>, root: Node): Control | undefined {
  for (const node of nodes) {
    const at = isControl(node) || isPlace(node) ? spotOn(node) : null
    if (at) {
      const [path, kind] = namesOf(node, root)
      return { node, at, path, kind, words: wordsOn(node).slice(0, 20) }
    }
  }
  return undefined
}

/** Returns the button that covers a cell: in some lists it stands beside the cell's node. */
function coverOf(part: Node): Node[] {
  const { x, y, width, height } = part.worldBox()
  const cover = game.touch.reached(x + width / 2, y + height / 2)
  return cover && cover.parent === part.parent ? [cover] : []
}

/**
 * Returns the control that a tap on this part of a view reaches: the innermost one around the part, else the first one within
 * it, else one that covers it.
 */
export function controlOn(part: Node, root: Node): Control | undefined {
  return firstControl(around(part, root), root) ?? controlsOf(part, root)[0] ?? firstControl(coverOf(part), root)
}

/** Returns all controls that can be tapped now in this part of the screen. */
export function controlsOf(part: Node, root = part): Control[] {
  const found: Control[] = []
  const look = (node: Node, path: string, kind: string): void => {
    const at = isControl(node) ? spotOn(node) : null
    if (at) {
      found.push({ node, at, path, kind, words: wordsOn(node).slice(0, 20) })
    }
    for (const child of node.children) {
      if (child.active) {
        const place = placeAmong(child)
        look(child, `${path}/${child.name}${place ? `[${place}]` : ''}`, `${kind}/${child.name}`)
      }
    }
  }
  look(part, ...namesOf(part, root))
  return found
}

/** Taps a node; returns false if another node covers it or it is gone. */
export function tapOn({ node, at }: Pick<Control, 'node' | 'at'>, finger = 1): boolean {
  if (!node.isValid || !node.activeInHierarchy || game.touch.reached(at.x, at.y) !== listenerOf(node)) {
    return false
  }
  game.touch.begin(finger, at.x, at.y)
  game.touch.end(finger, at.x, at.y)
  return true
}
