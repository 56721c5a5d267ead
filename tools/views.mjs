// Finds the file of each registered view, from the rows in which features declare how a view is loaded.
import { readFileSync, rmSync } from 'node:fs'
import path from 'node:path'
import { pathToFileURL } from 'node:url'
import { build } from 'esbuild'
import { nameOf } from './files.mjs'
import { globs } from './globs.mjs'
import { names } from './names.mjs'

const ROOT = path.resolve(import.meta.dirname, '..')
const ENTRY = `import './src/features'\nexport { features } from './src/app/registry'`

/** as in `() => import('./BagWin')`, but not imports of types */
const IMPORT = /(?<=(?:=>|await)\s+)import\('(\.[^']+)'\)(?!\.[A-Z])/g

/**
 * Notes the file instead of loading it; the list gets a placeholder in place of each class.
 * @type {import('esbuild').Plugin}
 */
const noting = {
  name: 'noting',
  setup({ onLoad }) {
    onLoad({ filter: /[\\/]src[\\/].*\.ts$/ }, ({ path: file }) => {
      const source = readFileSync(file, 'utf8')
      const folder = path.posix.dirname(nameOf(file))
      const note = (/** @type {string} */ _, /** @type {string} */ target) =>
        `globalThis.noteView('${path.posix.join(folder, target)}')`
      return IMPORT.test(source) ? { loader: 'ts', contents: source.replace(IMPORT, note) } : undefined
    })
  },
}

/** view -> its file, without the ending */
export async function viewFiles() {
  const outfile = path.join(ROOT, 'built', 'tools', `views-${process.pid}.mjs`)
  await build({
    stdin: { contents: ENTRY, resolveDir: ROOT, loader: 'ts' },
    outfile,
    bundle: true,
    format: 'esm',
    platform: 'node',
    target: 'node20',
    packages: 'external',
    jsx: 'automatic',
    jsxImportSource: '#jsx',
    plugins: [noting, globs, names],
    logLevel: 'warning',
  })
  /** @type {string | undefined} */
  let noted
  /** @type {object} */
  const anything = new Proxy(() => anything, { get: (_, key) => (key === 'then' ? undefined : anything) })
  Reflect.set(globalThis, 'noteView', async (/** @type {string} */ file) => {
    noted = file
    return anything
  })
  /** @type {Pick<typeof import('../src/app/registry'), 'features'>} */
  const { features } = await import(pathToFileURL(outfile).href)
  rmSync(outfile)
  const loaders = features.flatMap(({ views = {}, events = {} }) => [
    ...Object.entries(views).flatMap(([name, view]) =>
      typeof view === 'object' && view.load ? [{ name, load: view.load }] : [],
    ),
    ...Object.values(events).flatMap(({ views = {} }) => Object.entries(views).map(([name, load]) => ({ name, load }))),
  ])
  const found = []
  for (const { name, load } of loaders) {
    noted = undefined
    await load()
    found.push({ name, file: noted })
  }
  return found
}
