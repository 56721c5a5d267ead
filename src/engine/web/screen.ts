// The canvas on the page: the whole window on a phone, a centred column in wide windows, sharp on fine screens.
import { game } from '../director'
import type { SafeArea as SafeInsets } from '../layout'
import { fitCanvas } from './early'

/** logical width of every screen */
const WIDTH = 720
/** milliseconds that a phone's keyboard may take to slide away; a window that is small after that stays so */
const SLIDING = 3000

/** the notch and the bar for gestures, as the browser tells them */
function safeInset(): SafeInsets {
  const probe = document.createElement('div')
  probe.style.cssText =
    'position:fixed;visibility:hidden;padding-top:env(safe-area-inset-top);padding-bottom:env(safe-area-inset-bottom)'
  document.body.append(probe)
  const { paddingTop, paddingBottom } = getComputedStyle(probe)
  probe.remove()
  return { top: Number.parseFloat(paddingTop) || 0, bottom: Number.parseFloat(paddingBottom) || 0 }
}

export class Screen {
  /** CSS pixels for each logical one; 0 until the game has been told its first size */
  scale = 0
  /** a phone's keyboard takes half of the window; the game stays as it is below it, also while that slides away */
  private keyboard: 'away' | 'open' | 'leaving' = 'away'
  private gone: ReturnType<typeof setTimeout> | undefined
  /** a player with a mouse has a keyboard, so none is shown on the screen */
  hasMouse = false
  /** of the window when the game was fitted to it: no keyboard changes that */
  private width = 0

  constructor(readonly canvas: HTMLCanvasElement) {
    window.addEventListener('resize', this.fit)
    this.fit()
  }

  /** logical pixels from the lower left of the screen */
  locate(clientX: number, clientY: number): { x: number; y: number } {
    const box = this.canvas.getBoundingClientRect()
    return { x: (clientX - box.left) / this.scale, y: (box.bottom - clientY) / this.scale }
  }

  cover(): void {
    if (this.hasMouse) {
      return
    }
    clearTimeout(this.gone)
    this.keyboard = 'open'
  }

  uncover(): void {
    if (this.keyboard === 'away') {
      return
    }
    this.keyboard = 'leaving'
    this.fit()
    this.gone = setTimeout(() => {
      this.keyboard = 'away'
      this.fit()
    }, SLIDING)
  }

  readonly fit = (): void => {
    const { canvas, keyboard } = this
    const isCovered = keyboard === 'open' || (keyboard === 'leaving' && window.innerHeight < canvas.clientHeight)
    if (isCovered && window.innerWidth === this.width) {
      return
    }
    this.width = window.innerWidth
    const before = `${canvas.width} ${canvas.height}`
    fitCanvas(canvas)
    const width = canvas.clientWidth
    if (width <= 0 || (before === `${canvas.width} ${canvas.height}` && this.scale === width / WIDTH)) {
      return
    }
    this.scale = width / WIDTH
    const { top, bottom } = safeInset()
    // a notch may lie beyond it
    const beyond = (window.innerHeight - canvas.clientHeight) / 2
    const inside = (inset: number) => Math.max(0, inset - beyond) / this.scale
    game.resize(WIDTH, (WIDTH * canvas.height) / canvas.width, {
      ratio: canvas.width / WIDTH,
      safe: { top: inside(top), bottom: inside(bottom) },
    })
  }
}
