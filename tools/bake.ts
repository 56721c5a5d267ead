// The release's assets as files: node tools/ts.mjs tools/bake.ts [folder]
// Pictures and sounds that the game asks for are drawn ahead; what is not found here is still drawn by the local server.
import { cpSync, existsSync, mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs'
import path from 'node:path'
import { DIGIT_FONTS } from '../art/digit-fonts'
import { digitTable } from '../art/digit-sheets'
import { bakeFolder } from '../art/pages'
import { drawPicture } from '../art/serve'
import { soundFor } from '../art/sounds'
import { velmora } from '../proto'
import type { AssetList } from '../src/engine'
import { imagePath } from '../src/ui/imagePath'
import { fightEffects, fightPictures, fightSounds } from './bake-fights'
import { bakedFigures, FIGURE_CODE } from './bake-figures'

const OUT = process.argv[2] ?? 'dist/assets'

/** kind of a code -> folders of the bundle "picture" that show it */
const PICTURES: Record<string, readonly string[]> = {
  120: ['card', 'head'],
  121: ['beauty'],
  122: ['fairy'],
  123: ['matrix'],
  124: ['precious'],
  310: ['equipicon'],
  320: ['treasure', 'equipicon'],
  600: ['head'],
  602: ['headframe'],
  603: ['title'],
  620: ['callingcard'],
}

function textsIn(folder: string, ending: RegExp): string[] {
  return readdirSync(folder, { recursive: true })
    .map(String)
    .filter((file) => ending.test(file) && !file.endsWith('.test.ts'))
    .map((file) => readFileSync(path.join(folder, file), 'utf8'))
}

function matches(texts: readonly string[], pattern: RegExp): string[] {
  return [...new Set(texts.flatMap((text) => [...text.matchAll(pattern)].map(([, found = '']) => found)))]
}

/** a name that ends open, or in "$", is completed by the code with a number; backgrounds are too large for guesses */
function completed(found: string): string[] {
  const name = found.replace('$', '')
  const isOpen = name !== found || /^\w+(?<!_bg)#\w*[_a-z]$/.test(name)
  return isOpen && !name.includes('@') ? [name, ...Array.from({ length: 10 }, (_, i) => `${name}${i}`)] : [name]
}

/** "bundle:path" of every picture that prefabs, code and tables name */
function pictureNames(): string[] {
  const sources = textsIn('src', /\.tsx?$/)
  const inCode = matches(sources, /['"`]((?:\w+#\w+|picture@[\w/]*\w)(?:\$|(?=['"`])))/g).flatMap(completed)
  const codes = matches(textsIn('world', /\.ts$/), /\b([1-6]\d{7})\b/g)
  const byCode = codes.flatMap((code) => {
    const folders = PICTURES[code.slice(0, 3)] ?? (code.startsWith('2') ? ['itemicon'] : [])
    return folders.map((folder) => `picture@${folder}/${code}${folder === 'equipicon' ? '_e' : ''}`)
  })
  const named = [...inCode, ...byCode, ...fightPictures()].map((name) => {
    const { bundle, path: file } = imagePath(name)
    return `${bundle}:${file.replace(/\/spriteFrame$/, '')}`
  })
  const inPrefabs = matches(textsIn('built', /prefabs[/\\]\w+\.json$/), /"\$image":"([^"]+)"/g)
  return [...new Set([...named, ...inPrefabs])].sort()
}

function byFolder(names: readonly string[]): Map<string, string[]> {
  const folders = new Map<string, string[]>()
  for (const name of names) {
    const folder = name.slice(0, name.lastIndexOf('/'))
    folders.set(folder, [...(folders.get(folder) ?? []), name.slice(name.indexOf(':') + 1)])
  }
  return folders
}

function save(file: string, body: Uint8Array | string): number {
  const target = path.join(OUT, file)
  mkdirSync(path.dirname(target), { recursive: true })
  writeFileSync(target, body)
  return body.length
}

const started = performance.now()
const lists: Record<string, AssetList> = {}
for (const file of readdirSync('built').filter((one) => /^\w+\.json$/.test(one) && one !== 'words.json')) {
  const bundle = file.slice(0, -5)
  lists[bundle] = JSON.parse(readFileSync(path.join('built', file), 'utf8'))
  if (existsSync(path.join('built', bundle))) {
    cpSync(path.join('built', bundle), path.join(OUT, bundle), { recursive: true })
  }
}
cpSync('built/words.json', path.join(OUT, 'words.json'))
// the fonts themselves lie beside the code that names them
cpSync('assets', OUT, { recursive: true, filter: (file) => !/\.(woff2|css)$/.test(file) })
save('resources/pb/pb.json', JSON.stringify(velmora.map))
const names = pictureNames()
let bytes = 0
const folders = await Promise.all(
  [...byFolder(names)].map(async ([folder, paths]) => {
    const [bundle = '', inner = ''] = folder.split(':')
    return { bundle, ...(await bakeFolder(bundle, inner, paths)) }
  }),
)
for (const { bundle, files, assets } of folders) {
  lists[bundle] ??= { assets: {} }
  Object.assign(lists[bundle].assets, assets)
  for (const [file, body] of Object.entries(files)) {
    bytes += save(path.join(bundle, file), body)
  }
}
const soundNames = matches(textsIn('src', /\.ts$/), /['"`]((?:ui|bg)_\w+)['"`]/g)
for (const name of new Set([...soundNames, ...fightSounds()])) {
  const sound = `${name.startsWith('bg_') ? 'music' : 'ui'}/${name}`
  bytes += save(`audio/${sound}.wav`, soundFor(sound).body)
}
for (const name of Object.keys(DIGIT_FONTS)) {
  const { body, width, height } = await drawPicture(`font:fnt/${name}`, 1.5)
  bytes += save(`font/fnt/${name}.webp`, body) + save(`font/fnt/${name}.fnt`, digitTable(name))
  Object.assign(lists.font?.assets ?? {}, {
    [`fnt/${name}_0`]: { kind: 'image', file: `fnt/${name}.webp`, size: [width, height] },
  })
}
const figures = matches([...textsIn('src', /\.ts$/), ...textsIn('world', /\.ts$/)], FIGURE_CODE)
for await (const [file, body] of bakedFigures([...figures, ...fightEffects()])) {
  bytes += save(path.join('spine', file), body)
}
for (const [bundle, list] of Object.entries(lists)) {
  save(`${bundle}.json`, JSON.stringify(list))
}
console.log(
  `${names.length} pictures, ${Math.round(bytes / 1024)} KB in ${OUT}, ${Math.round(performance.now() - started)} ms`,
)
