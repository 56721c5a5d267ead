// For vite: a file's name is made from what is in it, so whoever names another file is new whenever that one is. What every
// file of the program builds on is there before it comes, and need not be named: a small change gives few files new names,
// and players keep all others.
import type { Plugin } from 'vite'

/** the chunks on which all others build */
const CORE = ['index', 'features']
const LINE = /^(?:import|export) .*"\.\/(.+)";$/gm
const IMPORT = /^import (?:\{ (.*) \} from )?"/
const EXPORTS = /^export \{ (.*) \};$/m

/** `a as b, c` of an import or export as the fields of an object */
const fields = (names: string, write: (first: string, second: string) => string): string =>
  names
    .split(', ')
    .map((name) => name.split(' as '))
    .map(([first = '', second = first]) => write(first, second))
    .join(', ')

const placeOf = (core: string): string => `globalThis.$${core}`

/** Lines stay where they are, so source maps hold. */
function take(line: string, core: string): string {
  const found = IMPORT.exec(line)
  if (!found) {
    throw new Error(`a file takes more of ${core} than names: ${line}`)
  }
  const [, names] = found
  return names ? `const { ${fields(names, (outside, inside) => `${outside}: ${inside}`)} } = ${placeOf(core)};` : ''
}

function offer(code: string, core: string): string {
  const [, names] = EXPORTS.exec(code) ?? []
  if (!names) {
    throw new Error(`nothing tells what ${core} offers to others`)
  }
  return `${code}\n${placeOf(core)} = { ${fields(names, (inside, outside) => `${outside}: ${inside}`)} };\n`
}

export function core(): Plugin {
  const isCore = (file: string): boolean => CORE.some((name) => file.startsWith(`code/${name}-`))
  return {
    name: 'core',
    apply: 'build',
    // the compiler writes an enum as a variable
    enforce: 'pre',
    config: () => ({
      build: {
        modulePreload: {
          // with the file itself, which would be left out where it needs no others
          resolveDependencies: (wanted, files, { hostType }) =>
            hostType === 'html' ? files : [wanted, ...files.filter((file) => file !== wanted && !isCore(file))],
        },
        // short ones would be dealt out anew with each that is added
        rolldownOptions: { output: { minifyInternalExports: false } },
      },
    }),
    transform: {
      filter: { code: /^export let /m },
      handler() {
        this.error('others take what a file exports once: a variable has to be the field of an object')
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
