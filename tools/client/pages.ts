// Knows the open pages of `npm start` by the sockets of follow.mjs: reloads them after changes, and shows faults in them and
// in the terminal.
import { stripVTControlCharacters } from 'node:util'
import { WebSocketServer } from 'ws'

/** bytes; pages send no messages */
const LONGEST_WORD = 1 << 10

/** the messages to follow.mjs */
type News = { readonly fault: string } | { readonly isOld: true }

export class Pages {
  readonly sockets = new WebSocketServer({ noServer: true, maxPayload: LONGEST_WORD })
  private fault = ''
  /** the fault in drawings, which is found later because pictures are drawn on demand */
  private drawings = ''
  /** the faults of the running world since the last change */
  private readonly ofWorld = new Set<string>()

  constructor() {
    this.sockets.on('connection', (page) => {
      // a socket that is reset, or sends too much, is closed
      page.on('error', () => {})
      page.send(JSON.stringify(this.faults))
    })
  }

  /** Drawings and the world often fail because of a fault in sources, so that one is shown alone. */
  private get faults(): News {
    const others = [this.drawings, ...this.ofWorld].filter(Boolean)
    return { fault: stripVTControlCharacters(this.fault || others.join('\n\n')) }
  }

  /** Notes the fault in sources. Once that is mended, the terminal also names the fault in drawings that it has hidden. */
  private follow(fault: string): void {
    const news = fault || (this.fault && this.drawings)
    news && console.error(news)
    this.fault = fault
    this.ofWorld.clear()
  }

  /** Shows the faults in sources after each save, also if a developer has closed an earlier message. */
  tell(fault = ''): void {
    this.follow(fault)
    this.send(this.faults)
  }

  /** Shows a fault in drawings once, because many pictures may fail for the same reason. */
  tellOfDrawings(fault: string): void {
    if (fault !== this.drawings) {
      fault && !this.fault && console.error(fault)
      this.drawings = fault
      this.send(this.faults)
    }
  }

  /** Shows a fault of the running world once. The world has logged it. */
  tellOfWorld(fault: string): void {
    if (!this.ofWorld.has(fault)) {
      this.ofWorld.add(fault)
      this.send(this.faults)
    }
  }

  /** Takes back a fault that is over. */
  forget(fault: string): void {
    if (this.ofWorld.delete(fault)) {
      this.send(this.faults)
    }
  }

  /** Reloads all pages after a change without faults. */
  renew(): void {
    this.follow('')
    this.reload()
  }

  /** Reloads all pages. Faults stay. */
  reload(): void {
    this.send({ isOld: true })
  }

  private send(news: News): void {
    this.sockets.clients.forEach((page) => void page.send(JSON.stringify(news)))
  }
}
