// For npm run build: names files by their content, so that a game that is open during the next release still finds the files
// of its own release: layouts, sheets of pictures, lengths of music. The lists that name these files are named by their
// content, too, and the page names the lists.
import { createHash } from 'node:crypto'
import { existsSync, readdirSync, readFileSync, writeFileSync } from 'node:fs'
import path from 'node:path'
import { moveFile } from '../files.mjs'

const KINDS = ['atlas', 'json', 'prefab', 'sound']
const DIGITS = 6

const markOf = (content) => createHash('sha256').update(content).digest('hex').slice(0, DIGITS)
const marked = (file, mark) => file.replace(/\.\w+$/, (ending) => `.${mark}${ending}`)

/** Gives the file its new name, also in the page that loads it. */
function rename(assets, file, page) {
  const name = marked(file, markOf(readFileSync(path.join(assets, file))))
  moveFile(path.join(assets, file), path.join(assets, name))
  return [name, page.replaceAll(`assets/${file}"`, () => `assets/${name}"`)]
}

/** Renames the files of a folder of assets. Gives the page with the new names, and the new names of the lists. */
export function nameByContent(assets, html) {
  let page = html
  const lists = []
  const bundles = readdirSync(assets).flatMap((file) => (existsSync(path.join(assets, `${file}.json`)) ? [file] : []))
  for (const bundle of bundles) {
    const place = path.join(assets, `${bundle}.json`)
    const list = JSON.parse(readFileSync(place, 'utf8'))
    const known = new Map()
    for (const [asset, entry] of Object.entries(list.assets ?? {})) {
      if (KINDS.includes(entry.kind)) {
        // "*" stands for the asset's own path; the part after "#" names one of many assets in the file
        const [pattern, ...member] = entry.file.split('#')
        const file = path.posix.join(
          bundle,
          pattern.replace('*', () => asset),
        )
        if (!known.has(file)) {
          const [name, changed] = rename(assets, file, page)
          known.set(file, name)
          page = changed
        }
        const [, mark] = /\.(\w+)\.\w+$/.exec(known.get(file))
        entry.file = [marked(pattern, mark), ...member].join('#')
      }
    }
    writeFileSync(place, JSON.stringify(list))
    const [name, changed] = rename(assets, `${bundle}.json`, page)
    lists.push(name.replace(/\.json$/, ''))
    page = changed
  }
  return page.replace('<canvas id="game"', (canvas) => `${canvas} data-release="${lists.join(' ')}"`)
}
