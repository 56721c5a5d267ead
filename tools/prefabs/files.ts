// Makes the files that the game loads from recipes and texts.
import { DIGIT_FONTS } from '../../art/digit-fonts'
import { miniGameAssets } from '../../art/parking/list'
import { LAND_FOLDER, landFile } from '../../art/ziroduv'
import sounds from '../../assets/audio.json'
import { packed } from '../../src/engine/assets/pack'
import type { AssetEntry, AssetList } from '../../src/engine/assets/source'
import type { SavedNode } from '../../src/engine/jsx/jsx-runtime'
import type { PrefabFile } from '../../src/engine/jsx/prefab'
import { saved } from './save'

type Source<T> = readonly [file: string, load: () => Promise<T>]
type Module<T> = readonly [file: string, exports: T]
type Recipe = { default?: PrefabFile | readonly PrefabFile[] }
type Texts = { words?: { readonly [key: string]: string } }

/** pictures without a file are drawn on demand */
const PICTURE = { kind: 'image', file: '*.webp' } as const

export interface Built {
  /** path under built/ -> contents */
  written: Record<string, string>
  prefabs: number
  texts: number
  /** the faults, each with its file */
  faults: readonly string[]
}
type Faults = string[]
type Packs = { [pack: string]: { [path: string]: SavedNode } }
/** the results of an earlier run */
export type LastGood = () => { readonly words: { readonly [key: string]: string }; readonly packs: Packs }

/** features with too many layouts for one pack: each of their folders is a pack */
const LARGE = ['events']

/** the layouts of one folder of src are loaded together; layouts that only developers open are a pack of their own */
function packOf(file: string): string {
  const [feature = '', ...inside] = file.split('/')
  const isSplit = LARGE.includes(feature) && inside.length > 1
  return file.startsWith('ui/gallery/') ? 'gallery' : isSplit ? `${feature}_${inside[0]}` : feature
}

/** Describes an error in a file of src, with the line if the file's own code has thrown it. */
function faultIn(file: string, error: unknown): string {
  const { message, stack = '' } = error instanceof Error ? error : { message: String(error) }
  if (message.startsWith(`src/${file}:`)) {
    return message
  }
  const [, line] = stack.split(`src/${file}:`)[1]?.match(/^(\d+)/) ?? []
  return `src/${file}:${line ? `${line}:` : ''} ${message}`
}

async function loaded<T>(sources: readonly Source<T>[], faults: Faults): Promise<Module<T>[]> {
  const modules: Module<T>[] = []
  for (const [file, load] of sources) {
    try {
      modules.push([file, await load()])
    } catch (error) {
      faults.push(faultIn(file, error))
    }
  }
  return modules
}

/** Collects all texts. If two files have the same key, or a file is broken, the texts of the last good run are used. */
function allWords(modules: readonly Module<Texts>[], faults: Faults, lastGood: LastGood): Record<string, string> {
  const owners = new Map<string, string>()
  const all: Record<string, string> = {}
  const doubtful = new Set<string>()
  for (const [file, { words }] of modules) {
    if (!words) {
      faults.push(`src/${file}: it exports no "words"`)
      continue
    }
    for (const [key, text] of Object.entries(words)) {
      if (owners.has(key) && all[key] !== text) {
        faults.push(`src/${file}: "${key}" already has the words "${all[key]}" in src/${owners.get(key)}`)
        doubtful.add(key)
      } else {
        owners.set(key, file)
        all[key] = text
      }
    }
  }
  const old = faults.length > 0 ? lastGood().words : {}
  return { ...all, ...Object.fromEntries(Object.entries(old).filter(([key]) => !owners.has(key) || doubtful.has(key))) }
}

/** "picture@map/Hill" lies in the bundle "picture" */
function placeOf(path: string): { bundle: string; inner: string } {
  const at = path.indexOf('@')
  return at < 0 ? { bundle: 'resources', inner: path } : { bundle: path.slice(0, at), inner: path.slice(at + 1) }
}

function pathIn(pack: string, inner: string): string {
  const [bundle] = pack.split('/')
  return bundle === 'resources' ? inner : `${bundle}@${inner}`
}

/** the settings of an installation, which are files in the bundle's folder */
const SETTINGS: AssetList['assets'] = {
  'config/config': { kind: 'json', file: 'config/config.json' },
  'config/version': { kind: 'json', file: 'config/version.json' },
  'pb/pb': { kind: 'json', file: 'pb/pb.json' },
  'language/zh': { kind: 'json', file: '../words.json' },
}

/** fonts whose letters are pictures */
function digitFonts(): AssetList['assets'] {
  const fonts = Object.keys(DIGIT_FONTS).flatMap((name): [string, AssetEntry][] => [
    [`fnt/${name}`, { kind: 'bitmapFont', file: `fnt/${name}.fnt`, image: `fnt/${name}_0` }],
    [`fnt/${name}_0`, { kind: 'image', file: `fnt/${name}.webp` }],
  ])
  return Object.fromEntries(fonts)
}

/** the land of the guild wars; its pictures are drawn like all others */
const LAND = `${LAND_FOLDER}/ziroduvmap`
const LAND_FILE = `${LAND}.tmx`

/** the saved nodes of all prefabs, by pack and path */
function packsOf(modules: readonly Module<Recipe>[], words: Record<string, string>, faults: Faults): Packs {
  const packs: Packs = {}
  const owners: Record<string, string> = {}
  for (const [file, { default: own }] of modules) {
    if (!own) {
      faults.push(`src/${file}: it exports no prefab`)
      continue
    }
    for (const { path, root } of [own].flat() as PrefabFile[]) {
      const { bundle, inner } = placeOf(path)
      const pack = `${bundle}/prefabs/${packOf(file)}.json`
      try {
        if (owners[path] !== undefined) {
          throw new Error(`${path} is also made by src/${owners[path]}`)
        }
        owners[path] = file
        packs[pack] = { ...packs[pack], [inner]: saved(path, root, words) }
      } catch (error) {
        faults.push(faultIn(file, error))
      }
    }
  }
  return packs
}

/** adds the prefabs of the last good run that may belong to a broken file */
function fillGaps(packs: Packs, old: Packs): void {
  const made = new Set(
    Object.entries(packs).flatMap(([pack, prefabs]) => Object.keys(prefabs).map((inner) => pathIn(pack, inner))),
  )
  for (const [pack, prefabs] of Object.entries(old)) {
    const lost = Object.entries(prefabs).filter(([inner]) => !made.has(pathIn(pack, inner)))
    if (lost.length > 0) {
      packs[pack] = { ...packs[pack], ...Object.fromEntries(lost) }
    }
  }
}

/** the lists in which the game finds its files */
function bundlesFor(packs: Packs): Record<string, AssetList> {
  const bundles: Record<string, AssetList> = {
    resources: { assets: { ...SETTINGS }, any: PICTURE },
    picture: { assets: { [LAND]: { kind: 'tiledMap', file: LAND_FILE } }, any: PICTURE },
    font: { assets: digitFonts() },
    audio: sounds as AssetList,
    minigame: { assets: { ...miniGameAssets } },
  }
  for (const [pack, prefabs] of Object.entries(packs)) {
    const [bundle = '', ...file] = pack.split('/')
    bundles[bundle] ??= { assets: {} }
    for (const inner of Object.keys(prefabs)) {
      bundles[bundle].assets[inner] = { kind: 'prefab', file: `${file.join('/')}#*` }
    }
  }
  return bundles
}

export async function filesFor(
  recipes: readonly Source<Recipe>[],
  texts: readonly Source<Texts>[],
  lastGood: LastGood = () => ({ words: {}, packs: {} }),
): Promise<Built> {
  const faults: Faults = []
  const words = allWords(await loaded(texts, faults), faults, lastGood)
  const packs = packsOf(await loaded(recipes, faults), words, faults)
  if (faults.length > 0) {
    fillGaps(packs, lastGood().packs)
  }
  const written: Record<string, string> = {
    'words.json': JSON.stringify(words),
    [`picture/${LAND_FILE}`]: landFile(),
  }
  for (const [file, contents] of Object.entries(packs)) {
    written[file] = packed(contents)
  }
  for (const [bundle, index] of Object.entries(bundlesFor(packs))) {
    written[`${bundle}.json`] = JSON.stringify(index)
  }
  return {
    written,
    prefabs: Object.values(packs).flatMap(Object.keys).length,
    texts: Object.keys(words).length,
    faults,
  }
}
