// Compiles a bench to a script, for Node or for a page.
import { execFile } from 'node:child_process'
import { rmSync } from 'node:fs'
import path from 'node:path'
import { promisify } from 'node:util'
import { type BuildOptions, build } from 'esbuild'
import { globs } from '../tools/globs.mjs'
import { names } from '../tools/names.mjs'

/** the project's folder, from which tools are started */
export const ROOT = process.cwd()

/** bytes of output of a build that names each of its files */
const MOST_SAID = 2 ** 26

const COMMON: BuildOptions = {
  bundle: true,
  target: 'es2020',
  jsx: 'automatic',
  jsxImportSource: '#jsx',
  plugins: [globs, names],
  logLevel: 'warning',
}

/** the script of a page, where the bench's exports are the global `bench` */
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

/** Compiles scripts for Node into built/bench; shared code is compiled once. */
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

/** the client as players load it: a client for developers has thousands of modules in files of their own */
export async function buildRelease(): Promise<void> {
  await promisify(execFile)(process.execPath, [path.join(ROOT, 'tools/build.mjs')], { cwd: ROOT, maxBuffer: MOST_SAID })
}
