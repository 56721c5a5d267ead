import { GmsMgr } from '../../app/GmsMgr'

// biome-ignore lint/suspicious/noExplicitAny: each request has an argument of its own
type Confirmed = (argument: any) => void

/** Runs a handler when the server confirms a request. The answers come in the order of the requests. */
export class Confirmations {
  private readonly handlers = new Map<number, Confirmed>()
  private readonly waiting = new Map<number, unknown[]>()

  constructor() {
    // the answers to earlier requests were lost with the connection
    GmsMgr.on('GameReconnectSuc', () => this.waiting.clear(), this)
  }

  on(request: number, handler: Confirmed): void {
    this.handlers.set(request, handler)
    GmsMgr.on(`ResUserActionSuc_${request}`, () => this.settle(request, true), this)
    GmsMgr.on(`ResUserActionFail_${request}`, () => this.settle(request, false), this)
  }

  arm(request: number, argument: unknown): void {
    this.waiting.set(request, [...(this.waiting.get(request) ?? []), argument])
  }

  private settle(request: number, isDone: boolean): void {
    const [argument, ...others] = this.waiting.get(request) ?? []
    const isKnown = this.waiting.get(request)?.length
    this.waiting.set(request, others)
    if (isDone && isKnown) {
      this.handlers.get(request)?.(argument)
    }
  }
}
