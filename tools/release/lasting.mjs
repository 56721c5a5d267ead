// For npm run build: a game that is open while the next release comes knows which layouts its code needs, where in a sheet
// its pictures lie, and how long a piece of music is. Such files are named by what is in them, so that it still gets its own.
import { createHash } from 'node:crypto'
import { readdirSync, readFileSync, writeFileSync } from 'node:fs'
import path from 'node:path'
import { moveFile } from '../files.mjs'

const KINDS = ['atlas', 'prefab', 'sound']
const DIGITS = 6

const markOf = (content) => createHash('sha256').update(content).digest('hex').slice(0, DIGITS)

/** `file` is what a list says: "*" stands for the asset's own path, what comes after "#" for one of many inside. */
function rename(folder, asset, file, known) {
  const [pattern, ...member] = file.split('#')
  const old = pattern.replace('*', () => asset)
  if (!known.has(old)) {
    const mark = markOf(readFileSync(path.join(folder, old)))
    known.set(old, mark)
    moveFile(path.join(folder, old), path.join(folder, marked(old, mark)))
  }
  return [marked(pattern, known.get(old)), ...member].join('#')
}

const marked = (file, mark) => file.replace(/\.\w+$/, (ending) => `.${mark}${ending}`)

/** In a folder of assets; gives the page that asks for some of them by name, and tells which assets it belongs to. */
export function nameByContent(assets, html) {
  let page = html
  const lists = []
  for (const name of readdirSync(assets).filter((file) => file.endsWith('.json'))) {
    const bundle = name.slice(0, -'.json'.length)
    const list = JSON.parse(readFileSync(path.join(assets, name), 'utf8'))
    const known = new Map()
    for (const [asset, entry] of Object.entries(list.assets ?? {})) {
      if (KINDS.includes(entry.kind)) {
        entry.file = rename(path.join(assets, bundle), asset, entry.file, known)
      }
    }
    if (known.size > 0) {
      lists.push(JSON.stringify(list))
      writeFileSync(path.join(assets, name), lists.at(-1))
    }
    for (const [old, mark] of known) {
      page = page.replaceAll(`assets/${bundle}/${old}"`, () => `assets/${bundle}/${marked(old, mark)}"`)
    }
  }
  return page.replace('<canvas id="game"', (canvas) => `${canvas} data-release="${markOf(lists.join())}"`)
}
