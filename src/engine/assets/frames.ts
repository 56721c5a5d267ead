// The list of a release names thousands of pictures on shared pages. The pictures of a page are read when one of them is
// needed.
import type { FrameShape } from './SpriteFrame'
import type { AssetEntry } from './source'

/** "name,x,y,width,height" with the insets behind it, if there are any; ":" joins names of one picture, "/" pictures */
export function writeFrames(frames: Readonly<Record<string, FrameShape>>): string {
  const names = new Map<string, string[]>()
  for (const [name, { rect = [], insets = [] }] of Object.entries(frames)) {
    if (/[,:/]/.test(name)) {
      throw new Error(`no picture on a common page can be called "${name}"`)
    }
    const place = [...rect, ...insets].join()
    names.set(place, [...(names.get(place) ?? []), name])
  }
  return [...names].map(([place, all]) => `${all.join(':')},${place}`).join('/')
}

function readFrames(text: string): [name: string, shape: FrameShape][] {
  const [names = '', ...numbers] = text.split(',')
  const [x = 0, y = 0, width = 0, height = 0, ...insets] = numbers.map(Number)
  const [top, right = 0, bottom = 0, left = 0] = insets
  const shape: FrameShape = {
    rect: [x, y, width, height],
    ...(top !== undefined && { insets: [top, right, bottom, left] }),
  }
  return names.split(':').map((name) => [name, shape])
}

/** the pictures of an atlas, by name */
export function framesOf(entry: AssetEntry): Readonly<Record<string, FrameShape>> {
  if (typeof entry.frames === 'string') {
    entry.frames = Object.fromEntries(entry.frames.split('/').flatMap(readFrames))
  }
  return entry.frames ?? {}
}
