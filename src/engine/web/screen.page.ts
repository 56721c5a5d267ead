// Runs in the browser for browser.test.ts: the page has readied its canvas before the game's code comes.
import { game } from '../director'
import { TouchEventName } from '../touch'
import { boot } from './boot'
import { CONTEXT, GROUND } from './context'
import { fitCanvas, openScreen } from './early'
import { SOURCES } from './program'
import { WebRenderer } from './renderer'
import { Screen } from './screen'

export function logicalSize(): number[] {
  const canvas = document.createElement('canvas')
  document.body.append(canvas)
  fitCanvas(canvas)
  new Screen(canvas)
  return [game.view.width, game.view.height]
}

/** Where the canvas stands on the game's page, the pixels that it has, and those of the screen that it takes. */
export async function fitted(): Promise<{ top: number; has: string; takes: string }> {
  document.body.style.cssText = 'margin:0;display:flex;justify-content:center'
  document.body.replaceChildren()
  const canvas = document.body.appendChild(document.createElement('canvas'))
  fitCanvas(canvas)
  const [seen] = await new Promise<readonly ResizeObserverEntry[]>((resolve) =>
    new ResizeObserver(resolve).observe(canvas, { box: 'device-pixel-content-box' }),
  )
  const [pixels] = seen?.devicePixelContentBoxSize ?? []
  return {
    top: canvas.getBoundingClientRect().top,
    has: `${canvas.width} ${canvas.height}`,
    takes: `${pixels?.inlineSize} ${pixels?.blockSize}`,
  }
}

/** The graphics chip is taken away before the game's code has come, and back only after that. */
export async function lostEarly(): Promise<string> {
  const canvas = document.body.appendChild(document.createElement('canvas'))
  canvas.id = 'game'
  openScreen('#game', CONTEXT, GROUND, SOURCES)
  const gl = canvas.getContext('webgl2') as WebGL2RenderingContext
  const chip = gl.getExtension('WEBGL_lose_context')
  const lost = new Promise((resolve) => canvas.addEventListener('webglcontextlost', resolve))
  chip?.loseContext()
  await lost
  // it can't be given back while that is still being told
  await new Promise((resolve) => setTimeout(resolve))
  const { renderer } = await new Promise<{ renderer: WebRenderer }>((resolve) => {
    const renderer = new WebRenderer(canvas, () => resolve({ renderer }))
    chip?.restoreContext()
  })
  const { batch, pages } = renderer
  const { page, left, top, right, bottom } = pages.white
  renderer.begin()
  batch.quad({ a: 1, b: 0, c: 0, d: 1, tx: 0, ty: 0, alpha: 1 }, page, 0, 0, 720, 1280, left, top, right, bottom, -1, 0)
  renderer.end()
  const seen = new Uint8Array(4)
  gl.readPixels(9, 9, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, seen)
  return seen.join()
}

/** The player's view while the browser has taken the graphics chip, and when it is back. */
export function darken(): { lose(): void; giveBack(): void; heard: string[] } {
  const canvas = document.body.appendChild(document.createElement('canvas'))
  const heard: string[] = []
  boot(canvas, { assets: 'http://localhost/', onDark: (isDark) => heard.push(isDark ? 'dark' : 'light') })
  game.root.on(TouchEventName.End, () => heard.push('tap'))
  const chip = (canvas.getContext('webgl2') as WebGL2RenderingContext).getExtension('WEBGL_lose_context')
  return { lose: () => chip?.loseContext(), giveBack: () => chip?.restoreContext(), heard }
}

/** The page is told when an old graphics chip refuses the program. */
export function refused(): Promise<boolean> {
  WebGL2RenderingContext.prototype.getProgramParameter = () => false
  const canvas = document.body.appendChild(document.createElement('canvas'))
  return new Promise((told) => {
    boot(canvas, { assets: 'http://localhost/', onRefused: () => told(true) })
  })
}
