// The figures and effects that a release brings with it, by the codes that code and tables name.
import { answerSkeleton } from '../art/skeleton-files'
import { GameResPath } from '../src/ui/loaders/GameResPath'

/** partners, companions, heroes, mounts, decorations and effects */
export const FIGURE_CODE = /\b((?:12[0-3]|60[147]|610|5\d\d)\d{5})\b/g

const TOGETHER = 8

export function figurePath(code: string): string {
  return GameResPath.getSpinePath(GameResPath.skeIdExchange(code))[1] as string
}

async function filesFor(path: string): Promise<[file: string, body: Uint8Array | string][]> {
  const found = await Promise.all(['json', 'webp'].map((ending) => answerSkeleton(`spine/${path}.${ending}`)))
  return found.flatMap((file, i) => (file === undefined ? [] : [[`${path}.${i === 0 ? 'json' : 'webp'}`, file.body]]))
}

/** names count from the folder of the bundle */
export async function* bakedFigures(
  paths: readonly string[],
): AsyncGenerator<[file: string, body: Uint8Array | string]> {
  const builds = new Set<string>()
  for (let i = 0; i < paths.length; i += TOGETHER) {
    for (const files of await Promise.all(paths.slice(i, i + TOGETHER).map(filesFor))) {
      for (const [file, body] of files) {
        const build = typeof body === 'string' ? /^\{"build":"([^"]+)"/.exec(body)?.[1] : undefined
        if (build !== undefined) {
          builds.add(build)
        }
        yield [file, body]
      }
    }
  }
  for (const build of builds) {
    yield [`${build}.json`, (await answerSkeleton(`spine/${build}.json`))?.body ?? '']
  }
  yield ['../spine.json', (await answerSkeleton('spine.json'))?.body ?? '']
}
