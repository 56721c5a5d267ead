// Makes the files of a release's figures and effects, from the codes that code and tables name.
import { createHash } from 'node:crypto'
import { answerSkeleton } from '../art/skeleton-files'
import type { AssetList } from '../src/engine'

const TOGETHER = 8

interface Figure {
  path: string
  json: string
  sheet: Uint8Array | string
}

async function figureAt(path: string): Promise<Figure> {
  const [json, sheet] = await Promise.all(['json', 'webp'].map((ending) => answerSkeleton(`spine/${path}.${ending}`)))
  return { path, json: String(json?.body), sheet: sheet?.body ?? '' }
}

/** Gives a text that is the same for figures that differ only in their names. */
function lookOf({ path, json, sheet }: Figure): string {
  const name = path.slice(path.lastIndexOf('/') + 1)
  return createHash('sha1')
    .update(json.replaceAll(`${name}.webp`, ''))
    .update(sheet)
    .digest('hex')
}

/** names count from the folder of the bundle */
export async function* bakedFigures(
  paths: readonly string[],
): AsyncGenerator<[file: string, body: Uint8Array | string]> {
  const builds = new Set<string>()
  const looks = new Map<string, string>()
  const list = JSON.parse(String((await answerSkeleton('spine.json'))?.body)) as AssetList
  for (const [path, { kind, file }] of Object.entries(list.assets)) {
    if (kind === 'image') {
      yield [`${path}.webp`, (await answerSkeleton(`spine/${file}`))?.body ?? '']
    }
  }
  for (let i = 0; i < paths.length; i += TOGETHER) {
    for (const figure of await Promise.all(paths.slice(i, i + TOGETHER).map(figureAt))) {
      const { path, json, sheet } = figure
      const look = lookOf(figure)
      const same = looks.get(look)
      if (same !== undefined) {
        list.assets[path] = { kind: 'skeleton', file: `${same}.json` }
        continue
      }
      looks.set(look, path)
      const build = /^\{"build":"([^"]+)"/.exec(json)?.[1]
      if (build !== undefined) {
        builds.add(build)
      }
      yield [`${path}.json`, json]
      yield [`${path}.webp`, sheet]
    }
  }
  for (const build of builds) {
    yield [`${build}.json`, (await answerSkeleton(`spine/${build}.json`))?.body ?? '']
  }
  yield ['../spine.json', JSON.stringify(list)]
}
