// For esbuild: finds the files of import.meta.glob(patterns, { eager: true }) as vite does.
import { readFileSync } from 'node:fs'
import path from 'node:path'
import { filesIn } from './files.mjs'

/** patterns count from the folder of the file that lists them */
const CALL = /import\.meta\.glob\(((?:'!?\.\/[\w*./-]+'|[[\],\s])+),\s*\{\s*eager:\s*true\s*\}\s*,?\s*\)/g
const PATTERN = /'([^']+)'/g
/** Only files with these names may list other files: to look into each file would slow down every build. */
const LISTING = /[\\/](index|features|samples|names|words)\.ts$/
/** begins the names by which a listing file knows the others */
export const LISTED = 'found'
/** how a list of files has to be written */
export const HOW =
  "write import.meta.glob('./*.ts', { eager: true }) in a file named index, features, samples, names or words"

/**
 * "**" stands for any path of folders, "*" for any name
 * @param {string} pattern
 */
function matcher(pattern) {
  const source = pattern
    .replace(/[.+()]/g, '\\$&')
    .replace(/\*\*\/|\*/g, (star) => (star === '*' ? '[^/]*' : '(?:[^/]+/)*'))
  return new RegExp(`^${source}$`)
}

/**
 * the files that the importing file lists with these patterns
 * @param {string} importer
 * @param {readonly string[]} patterns
 */
function found(importer, patterns) {
  const wanted = patterns.filter((one) => !one.startsWith('!')).map(matcher)
  const unwanted = patterns.filter((one) => one.startsWith('!')).map((one) => matcher(one.slice(1)))
  return filesIn(path.dirname(importer))
    .map((file) => `./${file}`)
    .filter((file) => file !== `./${path.basename(importer)}`)
    .filter((file) => wanted.some((one) => one.test(file)) && !unwanted.some((one) => one.test(file)))
    .sort()
}

/**
 * Writes the imports of all listed files into the text of the importing file, if that may list files.
 * @param {string} importer
 * @param {string} text
 */
export function expanded(importer, text) {
  if (!LISTING.test(importer)) {
    return text
  }
  /** @type {string[]} */
  const imports = []
  const contents = text.replace(CALL, (_, /** @type {string} */ patterns) => {
    const files = found(
      importer,
      [...patterns.matchAll(PATTERN)].map(([, pattern = '']) => pattern),
    )
    const entries = files.map((file) => {
      imports.push(`import * as ${LISTED}${imports.length} from ${JSON.stringify(file)}`)
      return `${JSON.stringify(file)}: ${LISTED}${imports.length - 1}`
    })
    return `({ ${entries.join(', ')} })`
  })
  // in one line, so that all other lines keep their numbers
  return `${imports.join('; ')}; ${contents}`
}

/** a call, and no mention in a comment or a text */
const CALLED = /(^|[=(,[.:?>]) *import\.meta\.glob\b/m

/**
 * whether each call of import.meta.glob in this file finds its files
 * @param {string} file
 * @param {string} text
 */
export const isUnderstood = (file, text) => !CALLED.test(LISTING.test(file) ? text.replace(CALL, '') : text)

/** @type {import('esbuild').Plugin} */
export const globs = {
  name: 'globs',
  setup(build) {
    const { initialOptions: options } = build
    // any other call fails with this text in its error
    options.define = { ...options.define, 'import.meta.glob': JSON.stringify(HOW) }
    build.onLoad({ filter: LISTING }, ({ path: file }) => {
      const text = readFileSync(file, 'utf8')
      return text.includes('import.meta.glob(') ? { contents: expanded(file, text), loader: 'ts' } : undefined
    })
  },
}
