// A finger on the glass. The browser makes of its touches what it makes of real ones: pointer events, then a mouse that
// presses and takes the focus along.
import type { CDPSession, Page } from 'playwright-core'

/** how long a tap touches the glass, in ms */
const HELD = 60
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

  private async touch(type: 'touchStart' | 'touchMove', x: number, y: number): Promise<void> {
    await (await this.glass()).send('Input.dispatchTouchEvent', { type, touchPoints: [{ x, y }] })
  }

  private async lift(): Promise<void> {
    await (await this.glass()).send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  }

  private glass(): Promise<CDPSession> {
    this.devtools ??= this.page.context().newCDPSession(this.page)
    return this.devtools
  }
}
