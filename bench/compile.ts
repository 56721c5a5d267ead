// Turns a bench into a script, for Node or for a page.
import { execFileSync } from 'node:child_process'
import path from 'node:path'
import { type BuildOptions, build } from 'esbuild'
import { globs } from '../tools/globs.mjs'

export const ROOT = path.resolve(path.dirname(process.argv[1] as string), '..')

const COMMON: BuildOptions = {
  bundle: true,
  target: 'es2020',
  keepNames: true,
  jsx: 'automatic',
  jsxImportSource: '#jsx',
  plugins: [globs],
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

/** gives the file that Node can import */
export async function compileForNode(file: string): Promise<string> {
  const outfile = path.join(ROOT, 'built', 'bench', `${path.basename(file, '.ts')}.mjs`)
  await build({ ...COMMON, entryPoints: [file], outfile, format: 'esm', platform: 'node', packages: 'external' })
  return outfile
}

/** what players load: a development client has each of its thousand modules as a file */
export function buildRelease(): void {
  execFileSync(process.execPath, [path.join(ROOT, 'tools/build.mjs')], { cwd: ROOT, stdio: 'ignore' })
}
