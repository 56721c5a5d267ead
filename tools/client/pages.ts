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

  constructor() {
    this.sockets.on('connection', (page) => {
      // one that says too much, or is reset, goes
      page.on('error', () => {})
      page.send(JSON.stringify({ fault: this.fault }))
    })
  }

  /** What several have found is told once; nothing is wrong any more when it is empty. */
  tell(fault: string): void {
    const plain = stripVTControlCharacters(fault)
    if (plain !== this.fault) {
      fault && console.error(fault)
      this.fault = plain
      this.send({ fault: plain })
    }
  }

  renew(): void {
    this.fault = ''
    this.send({ isOld: true })
  }

  private send(news: News): void {
    this.sockets.clients.forEach((page) => void page.send(JSON.stringify(news)))
  }
}
