import { log } from '../../framework/log'

const TIMEOUT = 10_000

export type Params = { readonly [name: string]: string | number | boolean | undefined }
export interface HttpError {
  /** the status of an answer, a time-out, or the error that kept the request from its service */
  event: unknown
  /** the body of a refusal, if it was JSON */
  body?: unknown
}
// biome-ignore lint/suspicious/noExplicitAny: each caller knows the answer of its path
type OnComplete = (answer: any) => void
type OnError = (error: HttpError) => void
export type Fetch = (url: string, init: RequestInit) => Promise<Response>

const ignore = (): void => {}

/** One web service: requests below its base address, answers in JSON. */
export class HttpRequest {
  /** base address, ending in "/" */
  server = ''

  constructor(private readonly fetch: Fetch) {}

  /** Parameters that are undefined stay out of the query. */
  getWithParams(path: string, params: Params, onComplete: OnComplete = ignore, onError: OnError = ignore): void {
    const given = Object.entries(params).filter(([, value]) => value !== undefined)
    const query = new URLSearchParams(given.map(([name, value]) => [name, String(value)]))
    this.send(`${path}?${query}`, { method: 'GET' }, onComplete, onError)
  }

  post(path: string, body: object, onComplete: OnComplete = ignore, onError: OnError = ignore): void {
    const headers = { 'content-type': 'application/json' }
    this.send(path, { method: 'POST', headers, body: JSON.stringify(body) }, onComplete, onError)
  }

  private async send(path: string, init: RequestInit, onComplete: OnComplete, onError: OnError): Promise<void> {
    const stop = new AbortController()
    const timeout = setTimeout(() => stop.abort(), TIMEOUT)
    let answer: unknown
    let problem: HttpError | null = null
    try {
      const response = await this.fetch(this.server + path, { ...init, signal: stop.signal })
      const text = await response.text()
      if (response.ok) {
        answer = text ? JSON.parse(text) : null
      } else {
        problem = { event: response.status, body: jsonOf(text) }
      }
    } catch (event) {
      problem = { event }
    } finally {
      clearTimeout(timeout)
    }
    if (problem) {
      // the query names the account, so only the path may stand in the log
      log.net.warn(`no answer to ${path.split('?')[0]}`, problem.event)
      onError(problem)
    } else {
      onComplete(answer)
    }
  }
}

function jsonOf(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return undefined
  }
}

declare module '../../app/services' {
  interface HttpService extends HttpManager {}
}

/** The web services of the game. */
export class HttpManager {
  /** accounts and servers */
  readonly service: HttpRequest
  /** analytics */
  readonly dotService: HttpRequest
  /** notices, players, switches, statistics of ads */
  readonly service2: HttpRequest

  constructor(fetch: Fetch = (url, init) => globalThis.fetch(url, init)) {
    this.service = new HttpRequest(fetch)
    this.dotService = new HttpRequest(fetch)
    this.service2 = new HttpRequest(fetch)
  }
}
