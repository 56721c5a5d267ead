// Runs a TypeScript tool of this project: node tools/ts.mjs tools/fight.ts 101001 7
import { randomUUID } from 'node:crypto'
import { mkdirSync, realpathSync, rmSync } from 'node:fs'
import path from 'node:path'
import { pathToFileURL } from 'node:url'
import v8 from 'node:v8'
import { nameOf } from './files.mjs'
import { globs } from './globs.mjs'
import { names } from './names.mjs'
import { ensurePackages, ROOT } from './setup.mjs'

/** Bundles the file with all its project imports; packages stay where they are installed. */
export async function bundle(file) {
  // not before packages are there
  const { build } = await import('esbuild')
  const entry = path.resolve(ROOT, file)
  const name = nameOf(entry)
    .replaceAll('/', '-')
    .replace(/\.\w+$/, '')
  // one file may be bundled twice at a time
  const outfile = path.join(ROOT, 'built', 'tools', `${name}-${randomUUID()}.mjs`)
  mkdirSync(path.dirname(outfile), { recursive: true })
  await build({
    entryPoints: [entry],
    outfile,
    bundle: true,
    format: 'esm',
    platform: 'node',
    target: 'node20',
    packages: 'external',
    sourcemap: 'inline',
    // errors find the sources where they lie
    sourcesContent: false,
    jsx: 'automatic',
    jsxImportSource: '#jsx',
    plugins: [globs, names],
    logLevel: 'warning',
  })
  return outfile
}

/**
 * How the engine fights best. What a battle writes down lives until the battle is over: left alone, the engine soon puts
 * it straight among the things that stay for good, where battles take twice as long. And it is slow to make what belongs
 * to a class without a constructor of its own.
 */
export const ENGINE_FLAGS = ['--no-allocation-site-pretenuring', '--no-omit-default-ctors']

/** Runs the file in this process, once what it needs is there, too. */
export async function run(file, needed) {
  v8.setFlagsFromString(ENGINE_FLAGS.join(' '))
  process.setSourceMapsEnabled(true)
  const [outfile] = await Promise.all([bundle(file), needed])
  // the compiler beside this process would hold all that it has read; who needs it again gets another one
  const { stop } = await import('esbuild')
  await stop()
  process.on('exit', () => rmSync(outfile, { force: true }))
  await import(pathToFileURL(outfile).href).catch(tellWriters)
}

/** A mistake in a game table is no error of the program. */
function tellWriters(error) {
  if (error.name !== 'TableMistake') {
    throw error
  }
  console.error(error.message)
  process.exit(1)
}

/** what this project runs by itself */
const OWN = /^(art|bench|e2e|src|tools|world)\//

// a link or a junction may lead here
if (process.argv[1] && realpathSync(process.argv[1]) === import.meta.filename) {
  const file = process.argv[2]
  if (!file) {
    console.error('usage: node tools/ts.mjs FILE.ts [arguments]')
    process.exit(2)
  }
  if (OWN.test(nameOf(path.resolve(ROOT, file)))) {
    // robots and pictures tell the same wherever they are made; a server that somebody adds lives in its own time zone
    process.env.TZ = 'UTC'
  }
  process.argv.splice(1, 2, path.resolve(ROOT, file))
  ensurePackages()
  await run(file)
}
