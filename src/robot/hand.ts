// What a finger can reach on the screen.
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

/** Something to tap, and where. */
export interface Control {
  readonly node: Node
  readonly at: Vec2
  /** names from the view down to it, with its place among others of that name: the same whenever the view opens */
  readonly path: string
  /** the same for all cells of a list */
  readonly kind: string
  /** what stands on it */
  readonly words: string
}

/** they take touches, but nothing happens when they are tapped */
const PASSIVE = [BlockInput, DarkView, ScrollView, EditBox]
const TAPS = ['touch-start', 'touch-end']
/** shares of its size at which a control is tried, the middle first */
const SPOTS = [
  [0.5, 0.5],
  [0.25, 0.25],
  [0.75, 0.75],
  [0.25, 0.75],
  [0.75, 0.25],
] as const

/** a place of a map: a tap shows on it what can be done there */
export const isPlace = (node: Node): boolean => node.isValid && node.getComponent(MapCard) !== null

/** Places don't listen themselves: the ground on which they stand hears of all taps. */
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

/** Where a touch comes to this node and to none above it. */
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

/** It only chooses what its view shows. */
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

/** golden buttons go on, and claim */
export const goesOn = ({ node }: Control): boolean => shows(node, /button-gold/)

/** what stands on buttons that lead into a fight */
export const FIGHTS = /^(挑战|闯关|开战|战斗|出战|攻打|匹配|收服)/

/** goods of which there are only so many */
const GOODS = /限购/

/** green buttons go there, open and buy; arrows point to the next place on a map */
export const isOffer = ({ node, words }: Control): boolean =>
  FIGHTS.test(words) || GOODS.test(words) || shows(node, /button-(gold|jade)|img_arrow/)

/** a thing of an award that shines until a tap claims it */
export const isDue = ({ node }: Control): boolean => node.getComponent(BaseItem)?.isDue === true

/** Names from a view down to one of its nodes, as `path` and `kind` of a control tell them. */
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

/** Some cells are covered by one button, which stands beside it there. */
function coverOf(part: Node): Node[] {
  const { x, y, width, height } = part.worldBox()
  const cover = game.touch.reached(x + width / 2, y + height / 2)
  return cover && cover.parent === part.parent ? [cover] : []
}

/**
 * What a finger on this part of a view taps: the innermost control around it, or else the first one within, or what lies
 * over it.
 */
export function controlOn(part: Node, root: Node): Control | undefined {
  return firstControl(around(part, root), root) ?? controlsOf(part, root)[0] ?? firstControl(coverOf(part), root)
}

/** All that can be tapped now in this part of the screen. */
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

/** False: something else lies there, or it has gone. */
export function tapOn({ node, at }: Pick<Control, 'node' | 'at'>, finger = 1): boolean {
  if (!node.isValid || !node.activeInHierarchy || game.touch.reached(at.x, at.y) !== listenerOf(node)) {
    return false
  }
  game.touch.begin(finger, at.x, at.y)
  game.touch.end(finger, at.x, at.y)
  return true
}
