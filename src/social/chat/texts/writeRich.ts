import { type RichText, SpriteFrame } from '../../../engine'
import { resources } from '../../../framework/resources'
import { emotePath } from './emotes'

const IMAGES = /<img src='(\w+)'/g

/** pictures that a text already holds */
const held = new WeakMap<RichText, Set<string>>()

/** Shows a text with its emotes, which may still be on their way. */
export function writeRich(rich: RichText | null, text: string): void {
  if (!rich) {
    return
  }
  const own = held.get(rich) ?? new Set()
  held.set(rich, own)
  rich.images = (name) => resources.get(emotePath(name), SpriteFrame)
  rich.text = text
  const missing = [...text.matchAll(IMAGES)].map(([, name = '']) => name).filter((name) => !own.has(name))
  for (const name of new Set(missing)) {
    own.add(name)
    resources.load(emotePath(name), SpriteFrame).then(
      (frame) => {
        if (rich.isValid) {
          rich.node.hold(frame)
          rich.changed()
        }
      },
      () => own.delete(name),
    )
  }
}
