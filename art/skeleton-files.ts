// Answers requests for the bundle "spine" during development: figures and effects are drawn on request.
import type { AssetList } from '../src/engine/assets/source'
import type { Answer } from './answer'
import { miniGameSkeleton } from './parking'
import { buildFile } from './rig/figure'
import type { Sheet } from './rig/sheet'
import { drawPicture, kept } from './serve'
import { type SkeletonFiles, skeletonFor } from './skeletons'

/** some figures have a portrait beside them, for tests of textures */
const PORTRAIT = /^partner\/(\d+)\/\1_ui$/
const portraits = [12010100, 12014100, 12015300].map((code) => `partner/${code}/${code}_ui`)
const LIST: AssetList = {
  assets: Object.fromEntries(portraits.map((path) => [path, { kind: 'image', file: `${path}.webp` }])),
  any: { kind: 'skeleton', file: '*.json' },
}

const json = (value: unknown): Answer => ({ type: 'application/json', body: JSON.stringify(value) })

/** Writes the positions of the parts on the sheet in the common text format of packers. */
function atlasText(file: string, { width, height, places }: Sheet): string {
  const parts = [...places].flatMap(([name, place]) => [
    name,
    `  bounds: ${place.x}, ${place.y}, ${place.width}, ${place.height}`,
  ])
  return [file, `size: ${width}, ${height}`, ...parts, ''].join('\n')
}

/** files that several figures share: they take long to compute */
const builds = new Map<string, Answer>()

function answerBuild(name: string): Answer {
  const build = builds.get(name) ?? json(buildFile(name))
  builds.set(name, build)
  return build
}

/** `file` is relative to assets/ */
export async function answerSkeleton(file: string): Promise<Answer | undefined> {
  if (file === 'spine.json') {
    return json(LIST)
  }
  const [, path = '', ending] = /^spine\/(.+)\.(json|webp)$/.exec(file) ?? []
  if (path.startsWith('build/')) {
    return answerBuild(path.slice('build/'.length).replace('-', ' '))
  }
  if (ending === undefined) {
    return undefined
  }
  const [, portrait] = PORTRAIT.exec(path) ?? []
  if (portrait !== undefined) {
    return drawPicture(`picture:head/${portrait}`, 1)
  }
  return fileOf(path, ending, skeletonFor(path))
}

/** `path`: in the bundle of the mini-game, without an ending */
export function answerMiniGameSkeleton(path: string, ending: string): Promise<Answer> {
  return fileOf(path, ending, miniGameSkeleton(path))
}

async function fileOf(path: string, ending: string, { skeleton, sheet }: SkeletonFiles): Promise<Answer> {
  if (ending === 'webp') {
    return { type: 'image/webp', body: await kept(sheet, 1) }
  }
  const build = 'build' in skeleton ? { build: `build/${skeleton.build.replace(' ', '-')}` } : {}
  return json({ ...skeleton, ...build, atlas: atlasText(`${path.slice(path.lastIndexOf('/') + 1)}.webp`, sheet) })
}
