// What nobody watches passes as fast as it can be computed.
import type { Page } from 'playwright-core'

/** as long as frames that a weak phone shows */
const FRAME = 50

/** Runs in the page: turns the game until something is so; nothing is drawn. */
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
    // what the server answers
    await new Promise((done) => {
      port1.onmessage = done
      port2.postMessage(null)
    })
  }
  port1.close()
  clock.source = source
  game.renderer = renderer
}

/** a global function of pages that know it */
export type Unseen = { passUnseen(isSo: () => boolean): Promise<void> }

/** until the page is loaded anew */
export async function teachUnseen(page: Page): Promise<void> {
  await page.evaluate(`globalThis.passUnseen = (isSo) => (${passUnseen})(isSo, ${FRAME})`)
}
