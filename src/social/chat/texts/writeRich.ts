import { type RichText, SpriteFrame } from '../../../engine'
import { resources } from '../../../framework/resources'
import { emotePath } from './emotes'

const IMAGES = /<img src='(\w+)'/g

/** pictures that a text has already loaded */
const held = new WeakMap<RichText, Set<string>>()

/** Shows a text with its emotes or other pictures, which may still be loading. */
export function writeRich(rich: RichText | null, text: string, pathOf: (name: string) => string = emotePath): void {
  if (!rich) {
    return
  }
  const own = held.get(rich) ?? new Set()
  held.set(rich, own)
  rich.images = (name) => resources.get(pathOf(name), SpriteFrame)
  rich.text = text
  const missing = [...text.matchAll(IMAGES)].map(([, name = '']) => name).filter((name) => !own.has(name))
  for (const name of new Set(missing)) {
    own.add(name)
    resources.load(pathOf(name), SpriteFrame).then(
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
