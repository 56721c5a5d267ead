// Measures a list of 10,000 item cells: opening, scrolling, and changes of the drawing state.
import { testFacade } from '../src/app/testing'
import {
  type Asset,
  type AssetList,
  type AssetSource,
  assets,
  decoders,
  game,
  Prefab,
  SpriteFrame,
} from '../src/engine'
import { type Engine, prepare } from '../src/engine/web/boot'
import { Item, List } from '../src/ui/blocks'
import { DisplayUtils } from '../src/ui/display/DisplayUtils'
import { sampleItem } from '../src/ui/gallery/sampleItems'
import { XList } from '../src/ui/lists/XList'
import { RdMgr } from '../src/ui/red/RdMgr'
import '../src/ui/widgets/BaseItem'
import { saved } from '../tools/prefabs/save'
import type { Figure } from './run'

/**
 * Opens the same prefab twice with the same data and scrolls the second list, all on a real
 * canvas. Pictures come from a source that answers with the file name as bytes and a decoder that
 * paints a square from that name, so no picture files are loaded. Source and decoder must be set
 * before the bundle and the prefab's frames are loaded. The engine is prepared in the first run
 * and kept for later ones.
 */
export const where = 'browser'

const ENTRIES = 10000
/** the number of different pictures */
const KINDS = 200
const FRAME = 1 / 60
const WARM_UP = 300
const FRAMES = 600
/** pixels a frame, as after a quick swipe */
const SPEED = 40

/** gives any picture at once, without loading it */
class DrawnSource implements AssetSource {
  async list(): Promise<AssetList> {
    return { assets: {}, any: { kind: 'image', file: '*' } }
  }

  async read(_bundle: string, file: string): Promise<Uint8Array> {
    // The content is irrelevant, because the decoder set in `run` ignores the bytes and paints
    // from the name.
    return new TextEncoder().encode(file)
  }

  fetch(url: string): Promise<Uint8Array> {
    return Promise.reject(new Error(url))
  }
}

function drawn(name: string): HTMLCanvasElement {
  const canvas = document.createElement('canvas')
  canvas.width = canvas.height = name.includes('itemicon') ? 92 : 114
  const context = canvas.getContext('2d') as CanvasRenderingContext2D
  // The hue is a hash of the name, so equal names get equal colours. The name "a" gives 7 * 31 +
  // 97 = 314, and "ab" gives (314 * 31 + 98) % 360 = 112.
  context.fillStyle = `hsl(${[...name].reduce((sum, letter) => sum * 31 + letter.charCodeAt(0), 7) % 360}, 70%, 55%)`
  context.fillRect(4, 4, canvas.width - 8, canvas.height - 8)
  return canvas
}

/** makes the prefab as its file would contain it */
async function prefabOf(): Promise<Prefab> {
  const recipe = List({ name: 'list', cell: Item({ name: 'item' }), columns: 5, gap: 12, width: 680, height: 1100 })
  const json = saved('bench/List', recipe, {})
  // Finds the image names in the serialized prefab. The set drops repeated names, so each one is
  // loaded once.
  const names = new Set([...JSON.stringify(json).matchAll(/"\$image":"([^"]+)"/g)].map(([, name = '']) => name))
  const parts = new Map<string, Asset>()
  for (const name of names) {
    // A name is the bundle and the path joined by a colon: "a:b/c" loads "b/c" from bundle "a".
    const [bundle = '', path = ''] = name.split(':')
    parts.set(name, await (await assets.loadBundle(bundle)).load(path, SpriteFrame))
  }
  return new Prefab(json, parts)
}

const nextTurn = () => new Promise((resolve) => setTimeout(resolve))

/** opens the list and measures the time until its first frame */
function open(prefab: Prefab, data: readonly unknown[]): { list: XList; took: number } {
  const start = performance.now()
  const node = prefab.instantiate()
  game.root.addChild(node)
  const list = node.getComponent(XList) as XList
  list.data = data
  // The tick belongs to the measured time, because the list must also get through its first frame.
  game.tick(FRAME)
  return { list, took: performance.now() - start }
}

async function scroll(list: XList, frames: number): Promise<number> {
  // Scrolling starts from the present position, so the measured frames go on where the 300 warm-up
  // frames ended, 12,000 pixels further down, instead of jumping back.
  const from = list.getScrollNowVal().y
  let took = 0
  for (let frame = 1; frame <= frames; frame++) {
    const start = performance.now()
    list.scrollView.scrollTo({ y: from + frame * SPEED })
    game.tick(FRAME)
    took += performance.now() - start
    // Every tenth frame gives waiting promises and timers a turn. This happens after the time was
    // added, so the pause isn't counted.
    if (frame % 10 === 0) {
      await nextTurn()
    }
  }
  return took / frames
}

let engine: Engine | undefined

export async function run(): Promise<Figure[]> {
  engine ??= prepare(document.querySelector('canvas') as HTMLCanvasElement)
  assets.source = new DrawnSource()
  decoders.picture = async (_bytes, name) => {
    const canvas = drawn(name)
    const picture = engine?.renderer.addPicture(canvas, canvas.width, canvas.height)
    return { picture: picture as never, width: canvas.width, height: canvas.height }
  }
  testFacade({ display: DisplayUtils, rd: RdMgr })
  await assets.loadBundle('picture')
  const prefab = await prefabOf()
  // Only 200 different items exist: entry 200 equals entry 0.
  const data = Array.from({ length: ENTRIES }, (_, i) => sampleItem(i % KINDS))
  // The first opening also pays for work that is done just once, so it has its own figure.
  const first = open(prefab, data)
  // The first list must be gone before the second opens, or both would be in the scene during the
  // scrolling.
  first.list.node.destroy()
  game.tick(FRAME)
  const { list, took } = open(prefab, data)
  await scroll(list, WARM_UP)
  const each = await scroll(list, FRAMES)
  // Draw calls and cells are read after the last scrolled frame and before the list is destroyed.
  const calls = engine.renderer.batch.drawCalls
  const nodes = list.content.children.length
  list.node.destroy()
  return [
    { name: 'list.open.first', value: first.took, unit: 'ms' },
    { name: 'list.open', value: took, unit: 'ms' },
    { name: 'list.scroll', value: each, unit: 'ms' },
    { name: 'list.calls', value: calls, unit: 'calls' },
    { name: 'list.cells', value: nodes, unit: 'nodes' },
  ]
}
