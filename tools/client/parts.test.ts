import { build } from 'esbuild'
import { expect, test } from 'vitest'
import { globs } from '../globs.mjs'
import { partsOf } from './parts.mjs'

test.each([
  ['src/main.ts', ['src', 'proto']],
  // the process of `npm start`, whose own changes need a new start
  ['tools/start.mjs', ['tools', 'world']],
  ['world/front.ts', ['tools', 'world']],
])("the list of the files of %s is the same as the compiler's", async (entry, folders) => {
  const { metafile } = await build({
    entryPoints: [entry],
    platform: 'node',
    packages: 'external',
    bundle: true,
    write: false,
    outdir: 'built',
    format: 'esm',
    jsx: 'automatic',
    jsxImportSource: '#jsx',
    plugins: [globs],
    metafile: true,
    logLevel: 'silent',
  })
  const found = Object.keys(metafile.inputs).filter((file) => folders.some((folder) => file.startsWith(`${folder}/`)))
  expect(partsOf(entry, folders).sort()).toEqual(found.sort())
})
