// Touches the page as a finger does. The browser turns these touches into the same events as real ones: pointer events, then
// mouse events that also move the focus.
import { setTimeout as pause } from 'node:timers/promises'
import type { CDPSession, Page } from 'playwright-core'

/** milliseconds of a tap */
const HELD = 60
/** milliseconds in which a page must take a touch; a page that is reloaded meanwhile never answers */
const FELT = 10_000
/** the number of steps of a swipe */
const STEPS = 3

export class Finger {
  private devtools: Promise<CDPSession> | undefined

  /** the page's context must have `hasTouch` */
  constructor(private readonly page: Page) {}

  async tap(x: number, y: number): Promise<void> {
    await this.touch('touchStart', x, y)
    await this.page.waitForTimeout(HELD)
    await this.lift()
  }

  async swipe(x: number, y: number, right: number, down: number): Promise<void> {
    await this.touch('touchStart', x, y)
    for (let step = 1; step <= STEPS; step++) {
      await this.touch('touchMove', x + (right * step) / STEPS, y + (down * step) / STEPS)
    }
    await this.lift()
  }

  private touch(type: 'touchStart' | 'touchMove', x: number, y: number): Promise<void> {
    return this.feel(type, [{ x, y }])
  }

  private lift(): Promise<void> {
    return this.feel('touchEnd', [])
  }

  private async feel(type: 'touchStart' | 'touchMove' | 'touchEnd', touchPoints: { x: number; y: number }[]) {
    const glass = await this.glass()
    const felt = glass.send('Input.dispatchTouchEvent', { type, touchPoints })
    await Promise.race([felt, pause(FELT, undefined, { ref: false })])
  }

  private glass(): Promise<CDPSession> {
    this.devtools ??= this.page.context().newCDPSession(this.page)
    return this.devtools
  }
}
