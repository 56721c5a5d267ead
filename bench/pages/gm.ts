/*
 * Adds five thousand items and times searches among them in the window `GmWin`. Each round types a
 * text, taps the button and advances one frame.
 */
import { EditBox } from '../../src/engine'
import { advance, named, tap } from '../../src/engine/testing'
import { table } from '../../world/table'
import type { Plenty } from '.'

const FIRST = 20140001
const ROUNDS = 10
const FRAME = 1 / 60

const things = Array.from({ length: 5000 }, (_, at) => ({ id: FIRST + at, name: `异宝${at}`, quality: 1 + (at % 6) }))

/** Measures the time from the tap on the button until the results are visible. */
function timeToSearch(): number {
  const box = named('edbSearch')?.getComponent(EditBox)
  const start = performance.now()
  for (let round = 0; round < ROUNDS; round++) {
    box?.focus()
    // The text differs in each round: 宝3 occurs in 1111 of the new names, 宝7 in 111, 宝0 in just
    // one.
    box?.typed(`宝${round}`)
    box?.close()
    tap('btnSearch')
    advance(FRAME)
  }
  return (performance.now() - start) / ROUNDS
}

export const plenty: Plenty = {
  tables: [table('Prop', 'Prop', things)],
  pages: [{ name: 'gm.open', view: 'GmWin', also: { 'gm.search': timeToSearch } }],
}
