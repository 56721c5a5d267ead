/*
 * Runs the real artist.mjs with processes that exist only as objects, so a test decides when a
 * studio is ready, fails or ends. A picture is the number of the studio that drew it. The second
 * test goes on with the studio that the first one leaves behind, so their order matters.
 */
import { EventEmitter } from 'node:events'
import { expect, test, vi } from 'vitest'
import { drawn, hearFaults, renewStudio } from './artist.mjs'

/** The processes that were started, in their order. Each answers with its number. */
const studios = vi.hoisted(() => [] as Studio[])
// The mock is moved above the imports, but the class is used only when fork is called, after it
// has been defined.
vi.mock('node:child_process', () => ({ fork: () => new Studio() }))

class Studio extends EventEmitter {
  readonly channel = { unref: () => {} }
  connected = true
  /**
   * `push` returns the new length, so the numbers begin with 1.
   */
  private readonly number = studios.push(this)

  unref(): void {}
  kill(): void {}
  send({ id }: { readonly id: number }): void {
    // Answers within `send` itself, which works because the asking side stores its request before
    // sending.
    this.emit('message', { id, found: this.number })
  }
  disconnect(): void {
    this.connected = false
    this.emit('disconnect')
    this.emit('exit', 0, null)
  }
  fail(fault: string): void {
    this.emit('message', { fault })
    this.disconnect()
  }
}

test('the last sound drawings are used until mistakes in newer ones are mended', async () => {
  const told: string[] = []
  hearFaults((fault) => told.push(fault))
  /** Saves a source, and requests a picture. */
  const save = (happen: (studio: Studio) => void) => {
    renewStudio()
    const picture = drawn('picture/title/a.webp')
    happen(studios.at(-1) as Studio)
    return picture
  }
  expect(await save((studio) => studio.emit('message', 'ready'))).toBe(1)
  expect(await save((studio) => studio.fail('a mistake'))).toBe(1)
  expect(await save((studio) => studio.fail('another mistake'))).toBe(1)
  // mended before the loop without an end was noticed
  const late = save((studio) => studio.emit('message', 'runs'))
  // Studio 4 only runs and is dismissed by this save; the request that waits for it then asks
  // again and gets 5.
  expect(await save((studio) => studio.emit('message', 'ready'))).toBe(5)
  expect(await late).toBe(5)
  expect(told).toEqual(['a mistake', 'another mistake'])
})

test('a mistake that is mended while the former drawings are asked is not told', async () => {
  const sound = studios.at(-1) as Studio
  const asked = new Promise<number>((resolve) => {
    // Holds back the answer, so that the former studio still owes a picture while the sources
    // change again.
    sound.send = ({ id }) => resolve(id)
  })
  renewStudio()
  const early = drawn('picture/title/a.webp')
  studios.at(-1)?.fail('a mistake')
  const id = await asked
  renewStudio()
  const late = drawn('picture/title/a.webp')
  studios.at(-1)?.emit('message', 'ready')
  expect(await late).toBe(studios.length)
  sound.emit('message', { id, fault: 'an old mistake in this picture' })
  expect(await early).toBe(studios.length)
})
