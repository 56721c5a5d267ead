import { SourceMap } from 'node:module'
import { buildSync } from 'esbuild'
import { expect, test } from 'vitest'
import { SourcePlaces } from './sourcePlaces'

test('every place of compiled code leads to the same source place as in Node', () => {
  const { outputFiles } = buildSync({
    entryPoints: ['tools/tests/quiet.ts', 'src/engine/clock.ts'],
    bundle: true,
    write: false,
    sourcemap: 'external',
    outdir: 'built',
    format: 'cjs',
    platform: 'node',
    external: ['../../art/*'],
  })
  const [map = '', code = ''] = outputFiles.slice(-2).map(({ text }) => text)
  const read = JSON.parse(map)
  const [places, known] = [new SourcePlaces(read), new SourceMap(read)]
  const wrong = code.split('\n').flatMap((text, line) =>
    [...text].flatMap((_, column) => {
      const found = places.find(line + 1, column + 1)
      const entry = known.findEntry(line, column)
      const isSame =
        found && 'originalSource' in entry && entry.generatedLine === line
          ? found.file === entry.originalSource &&
            found.line === entry.originalLine + 1 &&
            found.column === entry.originalColumn + 1
          : !found
      return isSame ? [] : [`${line}:${column}`]
    }),
  )
  expect(wrong).toEqual([])
  expect(code.length).toBeGreaterThan(500)
})
