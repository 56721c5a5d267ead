import { named } from '../files.mjs'
import { globs } from '../globs.mjs'

/** file -> its first fault */
function faultsIn(errors) {
  const faults = new Map()
  for (const { text, location } of errors) {
    if (location?.file.startsWith('src/') && !faults.has(location.file)) {
      faults.set(location.file, `${location.file}:${location.line}: ${text}`)
    }
  }
  return faults
}

/** replaces a broken file by one that throws the fault, so that only the files that need it fail */
const broken = (faults) => ({
  name: 'broken',
  setup({ onLoad }) {
    onLoad({ filter: /[\\/]src[\\/]/ }, ({ path }) => {
      const file = [...faults.keys()].find((one) => named(path).endsWith(`/${one}`))
      return file && { contents: `throw new Error(${JSON.stringify(faults.get(file))})`, loader: 'js' }
    })
  },
})

/**
 * Bundles a program of this project without the game's files that don't compile. Gives the names of all its sources, or
 * undefined if a file was left out.
 */
export async function bundleSound(contents, { root, plugins = [], ...options }) {
  // imported late, because the packages may not be installed yet
  const { build } = await import('esbuild')
  const faults = new Map()
  for (;;) {
    try {
      const { metafile } = await build({
        metafile: true,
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
      })
      return faults.size > 0 ? undefined : Object.keys(metafile.inputs).filter((file) => file !== '<stdin>')
    } catch (error) {
      const found = [...faultsIn(error.errors ?? [])].filter(([file]) => !faults.has(file))
      if (found.length === 0) {
        throw error
      }
      for (const [file, fault] of found) {
        faults.set(file, fault)
      }
    }
  }
}
