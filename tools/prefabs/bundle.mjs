import { isBuildFailure } from '../faults.mjs'
import { named } from '../files.mjs'
import { globs } from '../globs.mjs'

/**
 * file -> its first fault
 * @param {readonly import('esbuild').Message[]} errors
 */
function faultsIn(errors) {
  /** @type {Map<string, string>} */
  const faults = new Map()
  for (const { text, location } of errors) {
    if (location?.file.startsWith('src/') && !faults.has(location.file)) {
      faults.set(location.file, `${location.file}:${location.line}: ${text}`)
    }
  }
  return faults
}

/**
 * replaces a broken file by one that throws the fault, so that only the files that need it fail
 * @param {ReadonlyMap<string, string>} faults
 * @returns {import('esbuild').Plugin}
 */
const broken = (faults) => ({
  name: 'broken',
  setup({ onLoad }) {
    onLoad({ filter: /[\\/]src[\\/]/ }, ({ path }) => {
      const file = [...faults.keys()].find((one) => named(path).endsWith(`/${one}`))
      return file ? { contents: `throw new Error(${JSON.stringify(faults.get(file))})`, loader: 'js' } : undefined
    })
  },
})

/**
 * Bundles a program of this project without the game's files that don't compile. Gives the names of all its sources, or
 * undefined if a file was left out.
 * @param {string} contents
 * @param {import('esbuild').BuildOptions & { root: string }} options
 */
export async function bundleSound(contents, { root, plugins = [], ...options }) {
  // imported late, because the packages may not be installed yet
  const { build } = await import('esbuild')
  /** @type {Map<string, string>} */
  const faults = new Map()
  for (;;) {
    try {
      const { metafile } = await build({
        stdin: { contents, resolveDir: root, loader: 'ts' },
        absWorkingDir: root,
        bundle: true,
        format: 'esm',
        platform: 'node',
        packages: 'external',
        jsx: 'automatic',
        jsxImportSource: '#jsx',
        plugins: [...plugins, ...(faults.size > 0 ? [broken(faults)] : []), globs],
        sourcemap: 'inline',
        logLevel: 'silent',
        ...options,
        metafile: true,
      })
      return faults.size > 0 ? undefined : Object.keys(metafile.inputs).filter((file) => file !== '<stdin>')
    } catch (error) {
      const found = [...faultsIn(isBuildFailure(error) ? error.errors : [])].filter(([file]) => !faults.has(file))
      if (found.length === 0) {
        throw error
      }
      for (const [file, fault] of found) {
        faults.set(file, fault)
      }
    }
  }
}
