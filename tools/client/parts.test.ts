import { build } from 'esbuild'
import { expect, test } from 'vitest'
import { globs } from '../globs.mjs'
import { partsOf } from './parts.mjs'

test("the list of the client's files is the same as the compiler's", async () => {
  const { metafile } = await build({
    entryPoints: ['src/main.ts'],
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
  const found = Object.keys(metafile.inputs).filter((file) => /^(src|proto)\//.test(file))
  expect(partsOf('src/main.ts', ['src', 'proto']).sort()).toEqual(found.sort())
})
