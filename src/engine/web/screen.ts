// The canvas on the page: the whole window on a phone, a centred column in wide windows, sharp on fine screens.
import { game } from '../director'
import type { SafeArea as SafeInsets } from '../layout'

/** logical width, whatever the screen */
const WIDTH = 720
/** wider windows than this keep the game in a column */
const COLUMN = 9 / 16
/** pixels across, at most: more can hardly be told apart, but cost battery */
const FINEST = 1080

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
  /** CSS pixels for each logical one */
  scale = 1
  /** a phone's keyboard takes half of the window; the game stays as it is below it */
  keyboardOpen = false

  constructor(readonly canvas: HTMLCanvasElement) {
    window.addEventListener('resize', this.fit)
    this.fit()
  }

  /** logical pixels from the lower left of the screen */
  locate(clientX: number, clientY: number): { x: number; y: number } {
    const box = this.canvas.getBoundingClientRect()
    return { x: (clientX - box.left) / this.scale, y: (box.bottom - clientY) / this.scale }
  }

  readonly fit = (): void => {
    if (this.keyboardOpen) {
      return
    }
    const { canvas } = this
    const height = window.innerHeight
    const width = Math.min(window.innerWidth, Math.round(height * COLUMN))
    const ratio = Math.min(window.devicePixelRatio || 1, FINEST / width)
    const isSame = canvas.width === Math.round(width * ratio) && canvas.height === Math.round(height * ratio)
    if (width <= 0 || height <= 0 || (isSame && this.scale === width / WIDTH)) {
      return
    }
    canvas.width = Math.round(width * ratio)
    canvas.height = Math.round(height * ratio)
    canvas.style.width = `${width}px`
    canvas.style.height = `${height}px`
    this.scale = width / WIDTH
    const { top, bottom } = safeInset()
    game.resize(WIDTH, (WIDTH * canvas.height) / canvas.width, {
      ratio: canvas.width / WIDTH,
      safe: { top: top / this.scale, bottom: bottom / this.scale },
    })
  }
}
