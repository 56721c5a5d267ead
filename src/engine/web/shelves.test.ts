/*
 * Fills a 512 by 512 page with random rectangles, gives some back whenever one is refused, and
 * checks that new places overlap none still held and that freeing them all makes the whole page
 * usable again.
 */
import { expect, it } from 'vitest'
import { type Place, Shelves } from './shelves'

/**
 * Strict comparisons let places share an edge: x 0 to 8 and x 8 to 20 don't overlap.
 */
const overlap = (a: Place, b: Place) =>
  a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height

it('never gives one place to two pictures, however often pictures come and go', () => {
  const shelves = new Shelves(512, 512)
  let held: Place[] = []
  let seed = 7
  const random = (most: number) => {
    // Products stay below 2^53, so every run gets the same exact sequence, from 117649 on.
    seed = (seed * 16807) % 2147483647
    return seed % most
  }
  let refused = 0
  for (let round = 0; round < 3000; round++) {
    const place = shelves.put(8 + random(90), 8 + random(60))
    if (place === null) {
      refused += 1
      // Takes between one and all of the held places, oldest first.
      for (const old of held.splice(0, 1 + random(held.length))) {
        shelves.free(old)
      }
      continue
    }
    expect(place.x + place.width <= 512 && place.y + place.height <= 512).toBe(true)
    expect(held.some((other) => overlap(other, place))).toBe(false)
    held.push(place)
  }
  expect(refused).toBeGreaterThan(0)
  for (const place of held) {
    shelves.free(place)
  }
  held = []
  expect(shelves.isEmpty).toBe(true)
  // Fits only once the emptied shelves have been joined.
  expect(shelves.put(512, 512)).toEqual({ x: 0, y: 0, width: 512, height: 512 })
})

it('refuses a picture that does not fit at all', () => {
  expect(new Shelves(64, 64).put(65, 8)).toBeNull()
  expect(new Shelves(64, 64).put(8, 65)).toBeNull()
})
