import { readdirSync } from 'node:fs'
import { expect, test } from 'vitest'
import shown from './first/shown.json'
import { firstPictures, keptAs } from './newcomer'
import { FIRST } from './serve'

/** number of pictures that can be drawn while a newcomer reads the first page */
const MOST = 20

test("a newcomer's first pictures are up to date (`npm run first` draws them)", () => {
  const there = readdirSync(FIRST)
  const changed = firstPictures.filter((picture) => !there.includes(keptAs(picture)))
  expect(firstPictures.length).toBeGreaterThan(MOST)
  expect(changed.length > MOST ? changed : []).toEqual([])
  expect(Object.values(shown).filter(([file]) => !there.includes(String(file)))).toEqual([])
})
