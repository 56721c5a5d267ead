// Pages of the web lie in a frame over the canvas, shut off from the game's own page.
import type { WebPages, WebView } from '../WebView'
import type { Screen } from './screen'

export class FramedPages implements WebPages {
  private readonly frames = new Map<WebView, HTMLIFrameElement>()

  constructor(private readonly screen: Screen) {}

  open(view: WebView): void {
    this.close(view)
    const frame = document.createElement('iframe')
    frame.setAttribute('sandbox', '')
    frame.referrerPolicy = 'no-referrer'
    frame.style.cssText = 'position:absolute;border:0;background:#fff;z-index:1'
    frame.src = view.url
    this.frames.set(view, frame)
    document.body.append(frame)
    this.place()
  }

  close(view: WebView): void {
    this.frames.get(view)?.remove()
    this.frames.delete(view)
  }

  /** lays the frames over their places again, after the window changed */
  place(): void {
    const { canvas, scale } = this.screen
    const page = canvas.getBoundingClientRect()
    for (const [view, { style }] of this.frames) {
      const box = view.worldBox()
      style.left = `${page.left + box.x * scale}px`
      style.top = `${page.bottom - (box.y + box.height) * scale}px`
      style.width = `${box.width * scale}px`
      style.height = `${box.height * scale}px`
    }
  }
}
