// For npm run build: names files by their content, so that a game that is open during the next release still finds the files
// of its own release: layouts, sheets of pictures, lengths of music. The lists that name these files are named by their
// content, too, and the page names the lists.
import { createHash } from 'node:crypto'
import { existsSync, readdirSync, readFileSync, writeFileSync } from 'node:fs'
import path from 'node:path'
import { moveFile } from '../files.mjs'

const KINDS = ['atlas', 'json', 'prefab', 'sound']
const DIGITS = 6

/** @param {string | Uint8Array} content */
const markOf = (content) => createHash('sha256').update(content).digest('hex').slice(0, DIGITS)
/** @type {(file: string, mark: string) => string} */
const marked = (file, mark) => file.replace(/\.\w+$/, (ending) => `.${mark}${ending}`)

/**
 * Gives the file its new name, also in the page that loads it.
 * @param {string} assets
 * @param {string} file
 * @param {string} page
 * @returns {[mark: string, page: string]}
 */
function rename(assets, file, page) {
  const mark = markOf(readFileSync(path.join(assets, file)))
  const name = marked(file, mark)
  moveFile(path.join(assets, file), path.join(assets, name))
  return [mark, page.replaceAll(`assets/${file}"`, () => `assets/${name}"`)]
}

/**
 * Renames the files of a folder of assets. Gives the page with the new names, and the new names of the lists.
 * @param {string} assets
 * @param {string} html
 */
export function nameByContent(assets, html) {
  let page = html
  /** @type {string[]} */
  const lists = []
  const bundles = readdirSync(assets).flatMap((file) => (existsSync(path.join(assets, `${file}.json`)) ? [file] : []))
  for (const bundle of bundles) {
    const place = path.join(assets, `${bundle}.json`)
    /** @type {import('../../src/engine/assets/source').AssetList} */
    const list = JSON.parse(readFileSync(place, 'utf8'))
    /** @type {Map<string, string>} */
    const marks = new Map()
    for (const [asset, entry] of Object.entries(list.assets ?? {})) {
      if (KINDS.includes(entry.kind)) {
        // "*" stands for the asset's own path; the part after "#" names one of many assets in the file
        const [pattern = '', ...member] = entry.file.split('#')
        const file = path.posix.join(
          bundle,
          pattern.replace('*', () => asset),
        )
        let mark = marks.get(file)
        if (mark === undefined) {
          ;[mark, page] = rename(assets, file, page)
          marks.set(file, mark)
        }
        entry.file = [marked(pattern, mark), ...member].join('#')
      }
    }
    writeFileSync(place, JSON.stringify(list))
    const [mark, changed] = rename(assets, `${bundle}.json`, page)
    lists.push(`${bundle}.${mark}`)
    page = changed
  }
  return page.replace('<canvas id="game"', (canvas) => `${canvas} data-release="${lists.join(' ')}"`)
}
