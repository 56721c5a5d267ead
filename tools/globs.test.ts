/*
 * Bundles a glob call from stdin, which has no listing file's name, so the plugin's define puts a
 * string there and calling it throws.
 */
import { build } from 'esbuild'
import { expect, test } from 'vitest'
import { globs, HOW } from './globs.mjs'

test('a list of files that only releases understand fails with the way to write it', async () => {
  const stdin = { contents: "import.meta.glob('./*.ts', { eager: true })", resolveDir: 'tools' }
  const { outputFiles } = await build({ stdin, bundle: true, write: false, plugins: [globs], logLevel: 'silent' })
  expect(new Function(outputFiles[0]?.text ?? '')).toThrow(HOW)
})
