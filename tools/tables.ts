// npm run tables -- FOLDER: writes the game tables of world/tables/ as clients download them from below `cdnRoot`.
import { mkdirSync, writeFileSync } from 'node:fs'
import path from 'node:path'
import { gzipSync } from 'node:zlib'
import { text, version } from '../world/sets'
import { refuse } from './options.mjs'

const HELP = `npm run tables -- [folder]
  folder   where "zqcfg/VERSION/config.bin" goes (dist)`
const [folder = 'dist'] = process.argv.slice(2)
if (folder.startsWith('-')) {
  refuse('Name a folder.', HELP)
}
const file = path.join(folder, 'zqcfg', version, 'config.bin')
mkdirSync(path.dirname(file), { recursive: true })
writeFileSync(file, gzipSync(text))
console.log(`${file}\nThe server list names these tables: "config_v": "${version}"`)
