// Runs parts of the game that aren't measured without drawing, as fast as possible.
import type { Page } from 'playwright-core'

/** milliseconds of a frame, as on a weak phone */
const FRAME = 50

/** Runs in the page: runs the game without drawing until a condition holds. */
async function passUnseen(isSo: () => boolean, step: number): Promise<void> {
  const engine = '/src/engine/index.ts'
  const { game } = (await import(engine as string)) as typeof import('../src/engine')
  const { renderer, clock } = game
  const { source } = clock
  game.renderer = undefined
  let time = source.now()
  clock.source = { now: () => time, wall: () => source.wall() }
  // a timer would take longer than the frames between
  const { port1, port2 } = new MessageChannel()
  while (!isSo()) {
    for (let frame = 0; frame < 20 && !isSo(); frame++) {
      time += step
      game.tick(step / 1000)
    }
    // gives answers of the server time to arrive
    await new Promise((done) => {
      port1.onmessage = done
      port2.postMessage(null)
    })
  }
  port1.close()
  clock.source = source
  game.renderer = renderer
}

/** a global function of pages after `teachUnseen` */
export type Unseen = { passUnseen(isSo: () => boolean): Promise<void> }

/** holds until the page is loaded again */
export async function teachUnseen(page: Page): Promise<void> {
  await page.evaluate(`globalThis.passUnseen = (isSo) => (${passUnseen})(isSo, ${FRAME})`)
}
