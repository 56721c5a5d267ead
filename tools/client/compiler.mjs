// Compiles the client in one piece for whoever started this process: thousands of scripts, asked for one by one, kept the
// first page waiting for longer than all else. He asks once for each change; what stays the same isn't read again.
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

/** `parts` gives each file's own module to tools and consoles; the game begins by itself */
const program = () =>
  [
    `import './src/main.ts'`,
    `export const parts = {`,
    ...partsOf('src/main.ts', FOLDERS).map((file) => `  '/${file}': () => import('./${file}'),`),
    '}',
  ].join('\n')

const whole = {
  name: 'whole',
  setup({ onLoad, onResolve }) {
    onResolve({ filter: /^game$/ }, () => ({ path: 'game', namespace: 'whole' }))
    onLoad({ filter: /./, namespace: 'whole' }, () => ({ contents: program(), resolveDir: process.cwd() }))
  },
}

let compiler

async function compile() {
  const since = Date.now()
  const key = keyNow()
  compiler ??= await context({
    entryPoints: ['game'],
    outfile: GAME,
    // whole or not at all: a page may ask for it
    write: false,
    bundle: true,
    format: 'esm',
    target: 'es2022',
    jsx: 'automatic',
    jsxImportSource: '#jsx',
    sourcemap: 'linked',
    // the server has them
    sourcesContent: false,
    plugins: [whole, globs, names],
    logLevel: 'silent',
  })
  try {
    const { metafile, outputFiles } = await compiler.rebuild()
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

// who has asked may have gone
process.on('message', async () => process.send(await compile(), () => {}))
process.on('SIGINT', () => {})
process.on('disconnect', () => process.exit())
