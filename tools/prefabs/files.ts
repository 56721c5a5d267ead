// From recipes and texts to the files that the game loads.
import { DIGIT_FONTS } from '../../art/digit-fonts'
import type { AssetEntry, AssetList } from '../../src/engine/assets/source'
import type { PrefabFile } from '../../src/engine/jsx/prefab'
import { controlsIn, saved } from './save'

type Module<T> = readonly [file: string, exports: T]
type Recipe = { default: PrefabFile | readonly PrefabFile[] }
type Texts = { words: { readonly [key: string]: string } }

/** pictures and sounds without a file are drawn when they are asked for */
const PICTURE = { kind: 'image', file: '*.webp?scale=2' } as const

interface Built {
  /** path under built/ -> contents */
  written: Record<string, string>
  prefabs: number
  texts: number
}

/** what lies in one folder of src is loaded together, but for what only developers open */
function packOf(file: string): string {
  return file.startsWith('ui/gallery/') ? 'gallery' : (file.split('/')[0] as string)
}

function allWords(modules: readonly Module<Texts>[]): Record<string, string> {
  const all: Record<string, string> = {}
  for (const [file, { words }] of modules) {
    for (const [key, text] of Object.entries(words)) {
      if (all[key] !== undefined && all[key] !== text) {
        throw new Error(`src/${file}: "${key}" already has the words "${all[key]}"`)
      }
      all[key] = text
    }
  }
  return all
}

function controlTypes(controls: Record<string, readonly string[]>): string {
  const rows = Object.entries(controls).map(([path, names]) => {
    const union = names.map((name) => `'${name.replaceAll("'", "\\'")}'`).join(' | ')
    return `    '${path}': ${union || 'never'}`
  })
  return [
    '// Written by tools/prefabs.mjs.',
    "declare module '../src/app/registry' {",
    '  interface Controls {',
    ...rows,
    '  }',
    '}',
    'export {}',
    '',
  ].join('\n')
}

/** "picture@map/Hill" lies in the bundle "picture" */
function placeOf(path: string): { bundle: string; inner: string } {
  const at = path.indexOf('@')
  return at < 0 ? { bundle: 'resources', inner: path } : { bundle: path.slice(0, at), inner: path.slice(at + 1) }
}

/** what a deployment settles; its files lie in the folder of the bundle, but for the texts */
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
    [`fnt/${name}_0`, { kind: 'image', file: `fnt/${name}.webp?scale=2` }],
  ])
  return Object.fromEntries(fonts)
}

export function filesFor(recipes: readonly Module<Recipe>[], texts: readonly Module<Texts>[]): Built {
  const words = allWords(texts)
  const packs: Record<string, Record<string, unknown>> = {}
  const controls: Record<string, readonly string[]> = {}
  const owners: Record<string, string> = {}
  const bundles: Record<string, AssetList> = {
    resources: { assets: { ...SETTINGS }, any: PICTURE },
    picture: { assets: {}, any: PICTURE },
    font: { assets: digitFonts() },
    audio: { assets: {}, any: { kind: 'sound', file: '*.wav' } },
  }
  for (const [file, { default: own }] of recipes) {
    for (const prefab of [own].flat() as PrefabFile[]) {
      const { path, root } = prefab
      if (owners[path] !== undefined) {
        throw new Error(`src/${file}: ${path} is also made by src/${owners[path]}`)
      }
      owners[path] = file
      const { bundle, inner } = placeOf(path)
      const pack = `prefabs/${packOf(file)}.json`
      packs[`${bundle}/${pack}`] ??= {}
      Object.assign(packs[`${bundle}/${pack}`] as object, { [inner]: saved(path, root, words) })
      bundles[bundle] ??= { assets: {} }
      bundles[bundle].assets[inner] = { kind: 'prefab', file: `${pack}#${inner}` }
      controls[path] = controlsIn(root)
    }
  }
  const written: Record<string, string> = {
    'controls.ts': controlTypes(controls),
    'words.json': JSON.stringify(words),
  }
  for (const [pack, prefabs] of Object.entries(packs)) {
    written[pack] = JSON.stringify(prefabs)
  }
  for (const [bundle, index] of Object.entries(bundles)) {
    written[`${bundle}.json`] = JSON.stringify(index)
  }
  return { written, prefabs: Object.keys(controls).length, texts: Object.keys(words).length }
}
