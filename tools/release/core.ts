// For vite: keeps the names of files the same between releases where possible, so that players needn't load them again. A
// file's name depends on its content, and so on the names of the files that it imports. Files that all others import are
// loaded first and needn't be named: so a small change gives few files new names.
import type { Plugin } from 'vite'

/** the chunks that all others import */
const CORE = ['index', 'features']
const LINE = /^(?:import|export) .*"\.\/(.+)";$/gm
const IMPORT = /^import (?:\{ (.*) \} from )?"/
const EXPORTS = /^export \{ (.*) \};$/m

/** turns `a as b, c` of an import or export into the fields of an object */
const fields = (names: string, write: (first: string, second: string) => string): string =>
  names
    .split(', ')
    .map((name) => name.split(' as '))
    .map(([first = '', second = first]) => write(first, second))
    .join(', ')

const placeOf = (core: string): string => `globalThis.$${core}`

/** Replaces the imports of a line; the number of lines stays, so that source maps are right. */
function take(line: string, core: string): string {
  const found = IMPORT.exec(line)
  if (!found) {
    throw new Error(`only named imports from ${core} are possible: ${line}`)
  }
  const [, names] = found
  return names ? `const { ${fields(names, (outside, inside) => `${outside}: ${inside}`)} } = ${placeOf(core)};` : ''
}

function offer(code: string, core: string): string {
  const [, names] = EXPORTS.exec(code) ?? []
  if (!names) {
    throw new Error(`${core} has no list of exports`)
  }
  return `${code}\n${placeOf(core)} = { ${fields(names, (inside, outside) => `${outside}: ${inside}`)} };\n`
}

export function core(): Plugin {
  const isCore = (file: string): boolean => CORE.some((name) => file.startsWith(`code/${name}-`))
  return {
    name: 'core',
    apply: 'build',
    // before the compiler turns an enum into a variable
    enforce: 'pre',
    config: () => ({
      build: {
        modulePreload: {
          // the file itself is added, because it would be left out if it needs no others
          resolveDependencies: (wanted, files, { hostType }) =>
            hostType === 'html' ? files : [wanted, ...files.filter((file) => file !== wanted && !isCore(file))],
        },
        // short names of exports would change with each new export
        rolldownOptions: { output: { minifyInternalExports: false } },
      },
    }),
    transform: {
      // a page has one client from its start to its end: only the world and tests change it
      filter: { code: /^export let /m, id: { exclude: /\/src\/framework\/client\.ts$/ } },
      handler() {
        this.error('importing files read an exported value only once: make this variable the field of an object')
      },
    },
    renderChunk(code, { name }, _, { chunks }) {
      const taken = code.replace(LINE, (line, file: string) => {
        const from = chunks[`code/${file}`]?.name ?? ''
        return CORE.includes(from) ? take(line, from) : line
      })
      return { code: CORE.includes(name) ? offer(taken, name) : taken, map: null }
    },
  }
}
