// The pages of "npm start" that are open: follow.mjs listens in each. They load themselves anew when something has changed,
// and show what is wrong, as the terminal does.
import { stripVTControlCharacters } from 'node:util'
import { WebSocketServer } from 'ws'

/** bytes: they have nothing to say */
const LONGEST_WORD = 1 << 10

/** see follow.mjs */
type News = { readonly fault: string } | { readonly isOld: true }

export class Pages {
  readonly sockets = new WebSocketServer({ noServer: true, maxPayload: LONGEST_WORD })
  private fault = ''
  /** of the drawings, which are made while pages ask for them */
  private drawings = ''

  constructor() {
    this.sockets.on('connection', (page) => {
      // one that says too much, or is reset, goes
      page.on('error', () => {})
      page.send(JSON.stringify(this.faults))
    })
  }

  private get faults(): News {
    return { fault: stripVTControlCharacters([this.fault, this.drawings].filter(Boolean).join('\n\n')) }
  }

  /** Tells what is wrong with the sources after each save: a developer who has clicked it away sees it again. */
  tell(fault = ''): void {
    fault && console.error(fault)
    this.fault = fault
    this.send(this.faults)
  }

  /** Tells what is wrong with drawings: many pictures may fail for the same reason. */
  tellOfDrawings(fault: string): void {
    if (fault !== this.drawings) {
      fault && console.error(fault)
      this.drawings = fault
      this.send(this.faults)
    }
  }

  /** Nothing is wrong any more, and all pages are of the sources before. */
  renew(): void {
    this.fault = ''
    this.send({ isOld: true })
  }

  private send(news: News): void {
    this.sockets.clients.forEach((page) => void page.send(JSON.stringify(news)))
  }
}
