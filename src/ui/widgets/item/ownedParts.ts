import { Layout, Node, type Pin, Sprite } from '../../../engine'
import type { BaseItem } from './BaseItem'

interface OwnedPart {
  /** none where the owner sets it, or puts an effect there */
  image?: string
  size?: readonly [width: number, height: number]
  pin: Pin
  opacity?: number
}

const FILLED: Pin = { left: 0, right: 0, top: 0, bottom: 0 }

/** Parts of an item cell that screens show and hide by themselves: `cell.setShown('img_zhezhao', isSoldOut)`. */
const PARTS: { readonly [name: string]: OwnedPart | undefined } = {
  img_zhezhao: { image: 'skin#glass', pin: FILLED, opacity: 200 },
  imgSelect: { image: 'skin#select', pin: { left: -7, right: -7, top: -7, bottom: -7 } },
  imgAdd: { image: 'skin#plus', size: [44, 44], pin: {} },
  imgGot: { image: 'common1#icon_received', size: [96, 60], pin: {} },
  img_pt: { image: 'common1#img_first', size: [58, 30], pin: { left: -2, top: -2 } },
  imgRankTag: { size: [56, 56], pin: { left: -4, top: -4 } },
  nodeEff: { pin: FILLED },
}

/** A part that is made at its first use. Its owner shows and hides it; other items don't change that. */
export function ownedPart(cell: BaseItem, name: string): Node | null {
  const part = PARTS[name]
  if (part === undefined) {
    return null
  }
  const contents = cell.get('contentNode') ?? cell.node
  return contents.getChild(name) ?? newPart(cell, contents, name, part)
}

function newPart(cell: BaseItem, contents: Node, name: string, part: OwnedPart): Node {
  const { image, size: [width, height] = [], pin, opacity = 255 } = part
  const node = contents.addChild(new Node(name))
  Object.assign(node, { active: false, opacity })
  Object.assign(node.addComponent(Layout), { width, height, pin })
  const sprite = Object.assign(node.addComponent(Sprite), { size: 'custom', mode: width ? 'simple' : 'sliced' })
  if (image !== undefined) {
    cell.updateImg(sprite, image)
  }
  return node
}
