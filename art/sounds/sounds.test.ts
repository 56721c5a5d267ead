// The files are made by hand now and then: here it shows when code, tables or pieces have gone on without them.
import { readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import { filesIn } from '../../tools/files.mjs'
import { allTables, eventTables } from '../../world/tables'
import { music, shortSounds } from './index'
import { read } from './notation'
import type { Part } from './piece'

const { assets } = JSON.parse(readFileSync('assets/audio.json', 'utf8')) as {
  assets: { readonly [name: string]: { readonly file: string; readonly duration: number; readonly takes?: number } }
}

/** columns with names of sounds */
const SOUND_FIELD = /sound|voice|music/i

function namesInTables(): string[] {
  const rows = [...allTables, ...eventTables].flatMap(({ rows }) => (Array.isArray(rows) ? rows : [rows])) as object[]
  const cells = rows.flatMap((row) => Object.entries(row).filter(([field]) => SOUND_FIELD.test(field)))
  return cells.map(([, value]) => String(value)).filter((value) => /^[a-z]+_\w+$/i.test(value))
}

function namesInCode(): string[] {
  const texts = filesIn('src')
    .filter((file) => file.endsWith('.ts') && !file.endsWith('.test.ts'))
    .map((file) => readFileSync(`src/${file}`, 'utf8'))
  const named = /'(ui_\w+)'|(?:music: |HOME = )'(bg_\w+)'/g
  return texts.flatMap((text) => [...text.matchAll(named)].map(([, short, piece = '']) => short ?? piece))
}

test('every sound named in code and tables has a file, and there are no other files', () => {
  const known = Object.keys(assets)
  const short = known.map((name) => name.slice(name.indexOf('/') + 1))
  const used = [...new Set([...namesInTables(), ...namesInCode()])].sort()
  expect(short.sort()).toEqual(used)
  expect(known.sort()).toEqual([...music, ...shortSounds].map(([name]) => name).sort())
  const outdated = shortSounds.filter(([name, { seconds, takes }]) => {
    const { duration, takes: held = 1 } = assets[name] ?? {}
    return duration !== seconds || held !== takes.length
  })
  expect(outdated.map(([name]) => name)).toEqual([])
  const files = Object.values(assets).map(({ file }) => readFileSync(`assets/audio/${file}`))
  expect(files.every(({ length }) => length > 500)).toBe(true)
})

test('every piece has full bars, and its tunes end with their section', () => {
  const faults = music.flatMap(([name, { sections }]) =>
    sections.flatMap(({ chords, parts }, at) => {
      const beats = chords.split(' ').length * 4
      const isFull = ({ tune, figure = '0---' }: Part) =>
        (tune === undefined || read(tune).beats === beats) && figure.split('|').every((bar) => read(bar).beats === 4)
      return parts.filter((part) => !isFull(part)).map(({ by }) => `${name}, section ${at + 1}: ${by}`)
    }),
  )
  expect(faults).toEqual([])
  expect(() => read('1 2 3 | 5---')).toThrow('ends at beat 3')
  expect(read("/6. ~5'_ 0 12-").tones.map(({ at, beats, digits, octave }) => [at, beats, digits, octave])).toEqual([
    [0, 1.5, [6], 0],
    [1.5, 0.5, [5], 1],
    [3, 2, [1, 2], 0],
  ])
})
