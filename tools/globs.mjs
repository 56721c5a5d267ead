// For esbuild: finds the files of import.meta.glob(patterns, { eager: true }) as vite does.
import { readFileSync } from 'node:fs'
import path from 'node:path'
import { filesIn } from './files.mjs'

const CALL = /import\.meta\.glob\(([^{]+),\s*\{\s*eager:\s*true\s*\}\s*,?\s*\)/g
const PATTERN = /'([^']+)'/g

/** "**" stands for any path of folders, "*" for any name */
function matcher(pattern) {
  const source = pattern
    .replace(/[.+()]/g, '\\$&')
    .replace(/\*\*\/|\*/g, (star) => (star === '*' ? '[^/]*' : '(?:[^/]+/)*'))
  return new RegExp(`^${source}$`)
}

function found(importer, patterns) {
  const wanted = patterns.filter((one) => !one.startsWith('!')).map(matcher)
  const unwanted = patterns.filter((one) => one.startsWith('!')).map((one) => matcher(one.slice(1)))
  return filesIn(path.dirname(importer))
    .map((file) => `./${file}`)
    .filter((file) => file !== `./${path.basename(importer)}`)
    .filter((file) => wanted.some((one) => one.test(file)) && !unwanted.some((one) => one.test(file)))
    .sort()
}

export function expanded(importer, text) {
  const imports = []
  const contents = text.replace(CALL, (_, patterns) => {
    const files = found(
      importer,
      [...patterns.matchAll(PATTERN)].map(([, pattern]) => pattern),
    )
    const entries = files.map((file) => {
      imports.push(`import * as found${imports.length} from ${JSON.stringify(file)}`)
      return `${JSON.stringify(file)}: found${imports.length - 1}`
    })
    return `({ ${entries.join(', ')} })`
  })
  // in one line, so that all other lines keep their numbers
  return `${imports.join('; ')}; ${contents}`
}

export const globs = {
  name: 'globs',
  setup(build) {
    // only files with these names list other files
    build.onLoad({ filter: /[\\/](index|features|samples|names|words)\.ts$/ }, ({ path: file }) => {
      const text = readFileSync(file, 'utf8')
      return text.includes('import.meta.glob(') ? { contents: expanded(file, text), loader: 'ts' } : undefined
    })
  },
}
