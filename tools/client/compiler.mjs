// Compiles the client to one script for the process that has started this one: loading thousands of scripts one by one made
// the first page slow. It compiles once for each request; unchanged files aren't read again.
import { mkdirSync } from 'node:fs'
import path from 'node:path'
import { context } from 'esbuild'
import { faultOf } from '../faults.mjs'
import { writeWhole } from '../files.mjs'
import { globs } from '../globs.mjs'
import { keepNote } from '../kept.mjs'
import { names } from '../names.mjs'
import { FOLDERS, GAME, keyNow, NOTE } from './compiled.mjs'
import { partsOf } from './parts.mjs'

/** `parts` gives tools and consoles the module of each file; the game starts by itself */
const program = () =>
  [
    `import './src/main.ts'`,
    `export const parts = {`,
    ...partsOf('src/main.ts', FOLDERS).map((file) => `  '/${file}': () => import('./${file}'),`),
    '}',
  ].join('\n')

/** @type {import('esbuild').Plugin} */
const whole = {
  name: 'whole',
  setup({ onLoad, onResolve }) {
    onResolve({ filter: /^game$/ }, () => ({ path: 'game', namespace: 'whole' }))
    onLoad({ filter: /./, namespace: 'whole' }, () => ({ contents: program(), resolveDir: process.cwd() }))
  },
}

/** starts the bundler */
const begun = () =>
  context({
    entryPoints: ['game'],
    outfile: GAME,
    // written below as a whole, because a page may ask for the file at any time
    write: false,
    metafile: true,
    bundle: true,
    format: 'esm',
    target: 'es2022',
    jsx: 'automatic',
    jsxImportSource: '#jsx',
    sourcemap: 'linked',
    // the server has the sources
    sourcesContent: false,
    plugins: [whole, globs, names],
    logLevel: 'silent',
  })

/** @type {ReturnType<typeof begun> | undefined} */
let compiler

async function compile() {
  const since = Date.now()
  const key = keyNow()
  compiler ??= begun()
  try {
    const { metafile, outputFiles } = await (await compiler).rebuild()
    mkdirSync(path.dirname(GAME), { recursive: true })
    for (const file of outputFiles) {
      writeWhole(file.path, file.contents)
    }
    const sources = Object.keys(metafile.inputs).filter((file) => !file.startsWith('whole:'))
    keepNote(NOTE, { key, made: [GAME] }, [...sources, GAME], since)
    return { isNew: true }
  } catch (error) {
    return { isNew: true, fault: await faultOf(error) }
  }
}

/** Ends the bundler before this process: it would print an error if it lost this process while it waits for an answer. */
async function end() {
  try {
    const bundler = await compiler
    await bundler?.cancel()
    await bundler?.dispose()
  } finally {
    // Ctrl+C may have ended the bundler already
    process.exit()
  }
}

// the process that has asked may have ended
process.on('message', async () => process.send?.(await compile(), () => {}))
process.on('SIGINT', () => {})
process.on('disconnect', end)
