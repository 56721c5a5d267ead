// References to assets and nodes, as saved components have them.
import type { ImageRef, NodeRef, SavedSprite } from '../../engine/jsx/components'
import { imagePath } from '../imagePath'

/** by the same names that game code uses, such as "common1#btn_add1" */
export function imageRef(name: string): ImageRef {
  const { bundle, path } = imagePath(name)
  return { $image: `${bundle}:${path.replace(/\/spriteFrame$/, '')}` }
}

/** Names from the component's own node down; empty for that node itself. The prefab tool turns them into full paths. */
export function nodeRef(path = ''): NodeRef {
  return { $node: path }
}

/** a frame that stretches with its node */
export function skin(name: string): SavedSprite {
  return { frame: imageRef(name.includes('#') ? name : `skin#${name}`), mode: 'sliced', size: 'custom' }
}

/** a picture that is scaled as a whole */
export function whole(name: string): SavedSprite {
  return { frame: imageRef(name), size: 'custom' }
}

/** one colour all over, with eight digits also half transparent */
export function plain(colour: string): SavedSprite {
  return { frame: imageRef('skin#white'), size: 'custom', colour, solid: true }
}
