/*
 * Plays scripts that come in time, late, broken or not at all against `fetchCode`, with a clock
 * that jumps ahead. Each case gives what the caller gets, which files were asked for past the
 * cache, and whether the page counts as spoiled.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { fetchCode, isPageSpoiled } from './code'

beforeEach(() => {
  vi.useFakeTimers()
})

afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

const after = (seconds: number) => new Promise<string>((come) => setTimeout(() => come('code'), seconds * 1000))

test('a script that does not come is requested past the cache, and a page that cannot get it any more says so', async () => {
  const asked: unknown[] = []
  vi.stubGlobal('fetch', async (file: string, { cache }: RequestInit) => {
    asked.push([file, cache])
    // as slow as the script itself
    await after(10)
    return new Response('code')
  })
  const fetched = async (load: () => Promise<string>) => {
    const coming = fetchCode(load, ['/a.js']).catch((error: Error) => error.message)
    await vi.runAllTimersAsync()
    return [await coming, asked.splice(0), isPageSpoiled()]
  }
  const anew = [['/a.js', 'reload']]
  expect(await fetched(() => after(14))).toEqual(['code', [], false])
  let slow: Promise<string> | undefined
  // Both loads get the same promise, as in a browser that keeps one request per script. The
  // renewed file takes 10 seconds from the moment the first wait ends, so the first load still
  // wins at 20.
  expect(await fetched(() => (slow ??= after(20)))).toEqual(['code', anew, false])
  const load = vi.fn().mockRejectedValueOnce(new Error('words')).mockResolvedValue('code')
  expect(await fetched(load)).toEqual(['code', anew, false])
  // Has to stay last: the module remembers that it is spoiled, and this script never comes to undo
  // it.
  expect(await fetched(() => new Promise(() => {}))).toEqual(['no answer for /a.js', anew, true])
})
