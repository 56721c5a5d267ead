// A way between two places is one picture, as long as the way and turned along it, or small ones that stand beside it.
import { Node, Sprite } from '../../engine'

type Point = readonly [x: number, y: number]

export function newWay(): Node {
  const node = new Node().setAnchor(0.5, 1)
  node.addComponent(Sprite).size = 'custom'
  return node
}

/** y grows downwards, as on the land */
export function layWay(node: Node, [x1, y1]: Point, [x2, y2]: Point, width: number): void {
  node.setPosition(x1, -y1)
  node.angle = (Math.atan2(y1 - y2, x2 - x1) * 180) / Math.PI + 90
  node.setSize(width, Math.ceil(Math.hypot(x2 - x1, y2 - y1)))
}

const MARK = [28, 44] as const

function newMark(): Node {
  const node = new Node().setAnchor(0.5, 0).setSize(...MARK)
  node.addComponent(Sprite).size = 'custom'
  return node
}

/** The nodes of as many marks, each on its foot; further ones are hidden. */
export function standAlong(node: Node, spots: readonly Point[]): Node[] {
  while (node.children.length < spots.length) {
    node.addChild(newMark())
  }
  node.children.forEach((mark, at) => {
    const [x, y] = spots[at] ?? [0, 0]
    mark.active = at < spots.length
    mark.setPosition(x, -y)
  })
  return node.children.slice(0, spots.length)
}
