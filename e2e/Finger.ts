// A finger on the glass. The browser makes of its touches what it makes of real ones: pointer events, then a mouse that
// presses and takes the focus along.
import { setTimeout as pause } from 'node:timers/promises'
import type { CDPSession, Page } from 'playwright-core'

/** how long a tap touches the glass, in ms */
const HELD = 60
/** milliseconds in which a page feels it; one that goes meanwhile never says so */
const FELT = 10_000
/** pictures in which a swipe goes its way */
const STEPS = 3

export class Finger {
  private devtools: Promise<CDPSession> | undefined

  /** the page's context has to know touch */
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
