/*
 * Checks that `awaited` hands over arrivals in the order of the requests, and that a failed one
 * does not block the next.
 */
import { expect, test } from 'vitest'
import { awaited, settled } from './testing'

test('files come in the order in which they were asked for, each with all that follows from it', async () => {
  const seen: string[] = []
  const open = async (file: Promise<string>) => {
    const name = await awaited(file)
    for (const step of ['comes', 'is read', 'is shown']) {
      seen.push(`${name} ${step}`)
      // Gives way after each step: if the second file came too early, its steps would mix with
      // those of the first.
      await undefined
    }
  }
  void open(new Promise((come) => setTimeout(come, 5, 'page')))
  void open(Promise.resolve('award'))
  await settled()
  expect(seen).toEqual(
    ['page', 'award'].flatMap((name) => ['comes', 'is read', 'is shown'].map((it) => `${name} ${it}`)),
  )
})

test('a file that fails does not stop the others', async () => {
  const lost = awaited(Promise.reject(new Error('lost'))).catch(({ message }) => message)
  expect([await lost, await awaited(Promise.resolve('found'))]).toEqual(['lost', 'found'])
})
