// Turns a bench into a script, for Node or for a page.
import { execFile } from 'node:child_process'
import { rmSync } from 'node:fs'
import path from 'node:path'
import { promisify } from 'node:util'
import { type BuildOptions, build } from 'esbuild'
import { globs } from '../tools/globs.mjs'
import { names } from '../tools/names.mjs'

/** tools are started from the project's folder */
export const ROOT = process.cwd()

/** of a build that tells each of its files */
const MOST_SAID = 2 ** 26

const COMMON: BuildOptions = {
  bundle: true,
  target: 'es2020',
  jsx: 'automatic',
  jsxImportSource: '#jsx',
  plugins: [globs, names],
  logLevel: 'warning',
}

/** the script of a page; what the bench exports is its global `bench` */
export async function compileForPage(file: string): Promise<string> {
  const loader = { '.woff2': 'dataurl', '.png': 'dataurl' } as const
  const built = await build({
    ...COMMON,
    entryPoints: [file],
    write: false,
    format: 'iife',
    globalName: 'bench',
    loader,
  })
  return built.outputFiles[0]?.text ?? ''
}

/** Scripts that Node can run, in built/bench: what they share is compiled once. */
export async function compileForNode(files: readonly string[]): Promise<void> {
  const outdir = path.join(ROOT, 'built', 'bench')
  rmSync(outdir, { recursive: true, force: true })
  await build({
    ...COMMON,
    entryPoints: [...files],
    outdir,
    outExtension: { '.js': '.mjs' },
    splitting: true,
    supported: { 'top-level-await': true },
    format: 'esm',
    platform: 'node',
    packages: 'external',
  })
}

/** what players load: a development client has each of its thousand modules as a file */
export async function buildRelease(): Promise<void> {
  await promisify(execFile)(process.execPath, [path.join(ROOT, 'tools/build.mjs')], { cwd: ROOT, maxBuffer: MOST_SAID })
}
