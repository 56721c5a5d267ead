/*
 * Checks where days begin and end in zones that change their clocks. The day functions are bundled
 * into a script once, before the tests; `inZone` imports it in a child process started with
 * another TZ and parses what that prints, so only values that JSON can carry come back.
 */
import { execFileSync } from 'node:child_process'
import { rmSync } from 'node:fs'
import { pathToFileURL } from 'node:url'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { bundle } from '../tools/ts.mjs'

let script = ''
beforeAll(async () => {
  script = await bundle('world/days.ts')
})
afterAll(() => rmSync(script, { force: true }))

/** A process has one time zone: these functions run in another one. */
function inZone<T>(zone: string, code: string): T {
  const program = `const { dayOf, midnightOf } = await import('${pathToFileURL(script)}'); console.log(JSON.stringify(${code}))`
  const options = { env: { ...process.env, TZ: zone }, encoding: 'utf8' } as const
  return JSON.parse(execFileSync(process.execPath, ['--input-type=module', '-e', program], options))
}

test.each([
  ['America/New_York', '2026-03-08', 23],
  ['America/New_York', '2026-11-01', 25],
  ['Australia/Sydney', '2026-10-04', 23],
  // the hour that is skipped there begins at midnight
  ['America/Santiago', '2026-09-06', 23],
  ['America/Santiago', '2026-04-04', 25],
])('%s, %s: a day of %i hours begins at the end of the day before', (zone, date, hours) => {
  // A bare date is parsed as midnight in UTC, so this is a whole number, 20520 for 2026-03-08, in
  // whatever zone the test itself runs.
  const day = Date.parse(date) / 86_400_000
  const midnights = `[0, 1].map((more) => midnightOf(${day} + more))`
  const [start = 0, end = 0] = inZone<number[]>(zone, midnights)
  expect((end - start) / 3600).toBe(hours)
  expect(inZone(zone, `[${start} - 1, ${start}, ${end} - 1, ${end}].map(dayOf)`)).toEqual([day - 1, day, day, day + 1])
})
