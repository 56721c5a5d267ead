// Evaluates the recipes of all screens and collects the texts: node tools/prefabs.mjs
// Writes the bundles' lists and prefab packs, the texts, and built/controls.ts, the type of all control names.
import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs'
import path from 'node:path'
import { pathToFileURL } from 'node:url'
import { build } from 'esbuild'
import { globs } from './globs.mjs'

/** started from the project's folder, also when another tool has it in its bundle */
const ROOT = process.cwd()
const BUILT = path.join(ROOT, 'built')

function sources(ending) {
  return readdirSync(path.join(ROOT, 'src'), { recursive: true })
    .filter((file) => file.endsWith(ending) && !file.endsWith('.test.ts'))
    .sort()
}

/** one program that knows all recipes and texts */
function entry(recipes, texts) {
  const load = (files, name) =>
    files.map((file, i) => `import * as ${name}${i} from ${JSON.stringify(`./src/${file}`)}`).join('\n')
  const list = (files, name) => files.map((file, i) => `[${JSON.stringify(file)}, ${name}${i}]`).join(', ')
  return [
    load(recipes, 'recipe'),
    load(texts, 'words'),
    `import { filesFor } from './tools/prefabs/files'`,
    `export const files = () => filesFor([${list(recipes, 'recipe')}], [${list(texts, 'words')}])`,
  ].join('\n')
}

/** a file that stays the same is left alone, so that nobody who watches it wakes up */
function write(file, text) {
  const target = path.join(BUILT, file)
  if (existsSync(target) && readFileSync(target, 'utf8') === text) {
    return
  }
  mkdirSync(path.dirname(target), { recursive: true })
  // whole or not at all: tests, pictures and the dev server may read at the same time
  writeFileSync(`${target}.${process.pid}`, text)
  renameSync(`${target}.${process.pid}`, target)
}

/** packs of features that have no prefab left */
function removeOld(written) {
  const packs = readdirSync(BUILT, { recursive: true }).filter((file) => /^\w+\/prefabs\/\w+\.json$/.test(file))
  for (const file of packs.filter((one) => written[one] === undefined)) {
    rmSync(path.join(BUILT, file))
  }
}

export async function buildPrefabs() {
  const outfile = path.join(BUILT, 'tools', `prefabs-${process.pid}-${Date.now()}.mjs`)
  await build({
    stdin: {
      contents: entry(
        sources('.prefab.tsx'),
        sources('/words.ts').filter((file) => !file.startsWith('engine/')),
      ),
      resolveDir: ROOT,
      loader: 'ts',
    },
    outfile,
    bundle: true,
    format: 'esm',
    platform: 'node',
    packages: 'external',
    jsx: 'automatic',
    jsxImportSource: '#jsx',
    plugins: [globs],
    sourcemap: 'inline',
    logLevel: 'error',
  })
  try {
    const { files } = await import(pathToFileURL(outfile).href)
    const { written, prefabs, texts } = files()
    for (const [file, text] of Object.entries(written)) {
      write(file, text)
    }
    removeOld(written)
    return { prefabs, texts }
  } finally {
    rmSync(outfile, { force: true })
  }
}

if (process.argv[1]?.endsWith('prefabs.mjs')) {
  const started = performance.now()
  process.setSourceMapsEnabled(true)
  const { prefabs, texts } = await buildPrefabs()
  console.log(`${prefabs} prefabs, ${texts} texts in ${Math.round(performance.now() - started)} ms`)
}
