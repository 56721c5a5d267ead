// Writes the assets of a release as files, by `node tools/ts.mjs tools/bake.ts [folder]`. A release can't draw pictures, so
// all that the game can ask for must be in this folder.
import { cpSync, existsSync, mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs'
import path from 'node:path'
import { setImmediate } from 'node:timers/promises'
import sharp from 'sharp'
import { answer } from '../art/answer'
import { DIGIT_FONTS } from '../art/digit-fonts'
import { digitTable } from '../art/digit-sheets'
import { plain } from '../art/draw'
import { figureNames } from '../art/figureNames'
import { type BakedFolder, bakeFolder } from '../art/pages'
import { drawPicture, kept } from '../art/serve'
import { velmora } from '../proto'
import type { AssetList } from '../src/engine'
import { bakedFigures } from './bake-figures'
import { pictureNames } from './bake-names'

const OUT = process.argv[2] ?? 'dist/assets'

/** folder -> the names in it, list by list */
function byFolder(lists: readonly (readonly string[])[]): Map<string, string[][]> {
  const folders = new Map<string, string[][]>()
  for (const [at, names] of lists.entries()) {
    for (const name of names) {
      const folder = name.slice(0, name.lastIndexOf('/'))
      const inside = folders.get(folder) ?? lists.map(() => [])
      folders.set(folder, inside)
      inside[at]?.push(name.slice(name.indexOf(':') + 1))
    }
  }
  return folders
}

function save(file: string, body: Uint8Array | string): number {
  const target = path.join(OUT, file)
  mkdirSync(path.dirname(target), { recursive: true })
  writeFileSync(target, body)
  return body.length
}

// many pictures are drawn at the same time, each by one thread: several threads for one picture would mostly wait for each
// other
sharp.concurrency(1)

const started = performance.now()
const lists: Record<string, AssetList> = {}
for (const file of readdirSync('built').filter((one) => /^\w+\.json$/.test(one) && one !== 'words.json')) {
  const bundle = file.slice(0, -5)
  lists[bundle] = JSON.parse(readFileSync(`built/${file}`, 'utf8'))
  if (existsSync(`built/${bundle}`)) {
    cpSync(`built/${bundle}`, path.join(OUT, bundle), { recursive: true })
  }
}
cpSync('built/words.json', path.join(OUT, 'words.json'))
// sounds are copied; the font files are bundled with the code that names them
cpSync('assets', OUT, { recursive: true, filter: (file) => !/\.(woff2|css)$/.test(file) })
save('resources/pb/pb.json', JSON.stringify(velmora.map))

/** pictures that a list names are put on sheets like all others */
function takePictures(bundle: string): string[] {
  const { assets } = lists[bundle] as AssetList
  const paths = Object.keys(assets).filter((one) => assets[one]?.kind === 'image')
  for (const one of paths) {
    delete assets[one]
  }
  return paths.map((one) => `${bundle}:${one}`)
}

const names = [...pictureNames(), takePictures('minigame')]
let bytes = 0
const baking: Promise<BakedFolder & { bundle: string }>[] = []
for (const [folder, lists] of byFolder(names)) {
  const [bundle = '', inner = ''] = folder.split(':')
  baking.push(bakeFolder(bundle, inner, lists).then((baked) => ({ bundle, ...baked })))
  // lets other threads paint while this one lists the pictures of the next folder
  await setImmediate()
}
for (const { bundle, files, assets } of await Promise.all(baking)) {
  lists[bundle] ??= { assets: {} }
  Object.assign(lists[bundle].assets, assets)
  for (const [file, body] of Object.entries(files)) {
    bytes += save(`${bundle}/${file}`, body)
  }
}
for (const name of Object.keys(DIGIT_FONTS)) {
  const { body, width, height } = await drawPicture(`font:fnt/${name}`)
  bytes += save(`font/fnt/${name}.webp`, body) + save(`font/fnt/${name}.fnt`, digitTable(name))
  Object.assign(lists.font?.assets ?? {}, {
    [`fnt/${name}_0`]: { kind: 'image', file: `fnt/${name}.webp`, size: [width, height] },
  })
}
for (const [path, { kind }] of Object.entries(lists.minigame?.assets ?? {})) {
  for (const ending of kind === 'skeleton' ? ['json', 'webp'] : []) {
    bytes += save(`minigame/${path}.${ending}`, (await answer(`minigame/${path}.${ending}`))?.body ?? '')
  }
}
for await (const [file, body] of bakedFigures([...figureNames()])) {
  bytes += save(`spine/${file}`, body)
}
// the picture in place of a missing one; the client logs the missing name
const standIn = plain()
for (const bundle of ['picture', 'resources']) {
  const file = 'missing.webp'
  bytes += save(`${bundle}/${file}`, await kept(standIn, 1))
  Object.assign(lists[bundle] as AssetList, {
    any: { kind: 'image', file, size: [standIn.width, standIn.height] },
  })
}
for (const [bundle, list] of Object.entries(lists)) {
  save(`${bundle}.json`, JSON.stringify(list))
}
console.log(
  `${names.flat().length} pictures, ${Math.round(bytes / 1024)} KB in ${OUT}, ${Math.round(performance.now() - started)} ms`,
)
