/*
 * Checks how `HttpSource` bears bad answers. Each test queues the answers in `answers`; the
 * stubbed `fetch` takes one per request and notes its cache mode in `asked`. Timers are faked, so
 * waits and pauses between tries take no real time.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { HttpSource } from './files'

let answers: (Response | Error | 'silence')[]
/** the cache mode of each request */
let asked: (RequestCache | undefined)[]

beforeEach(() => {
  vi.useFakeTimers()
  asked = []
  vi.stubGlobal('fetch', (_: string, { cache, signal }: RequestInit) => {
    asked.push(cache)
    const answer = answers.shift()
    if (answer === 'silence') {
      // Settles only when the request is aborted, so the test ends only if `HttpSource` gives up
      // by itself.
      return new Promise((_, give) => signal?.addEventListener('abort', () => give(new Error('silent'))))
    }
    return answer instanceof Response ? Promise.resolve(answer) : Promise.reject(answer)
  })
})

afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

const load = async (): Promise<unknown> => {
  const loaded = new HttpSource('/').fetch('/file').then(
    (bytes) => [...bytes],
    (error: Error) => error.message,
  )
  await vi.runAllTimersAsync()
  return loaded
}

/**
 * A function, because the body of a response can be read only once.
 */
const SEVEN = () => new Response(Uint8Array.of(7))
/**
 * Answers with status 200 and fails while its body is read.
 */
const cutOff = () => new Response(new ReadableStream({ start: (stream) => stream.error(new Error('cut')) }))

test.each([
  ['moments without a network', () => [new Error('offline'), new Error('offline')]],
  ['a server in trouble, and a line that goes while it arrives', () => [new Response('', { status: 503 }), cutOff()]],
  [
    'a server that lacks it for a moment, and one that never answers',
    () => [new Response('', { status: 404 }), 'silence'],
  ],
] satisfies [string, () => typeof answers][])(
  'a file survives %s: it is asked for past the cache',
  async (_, troubles) => {
    answers = [...troubles(), SEVEN()]
    expect([await load(), asked]).toEqual([[7], ['default', 'reload', 'reload']])
  },
)

test('a slow file is waited for as long as parts of it arrive', async () => {
  const trickle = new ReadableStream({
    async pull(stream) {
      await new Promise((goOn) => setTimeout(goOn, 10_000))
      // The request itself has made the length 1, so the count runs 1, 2, 3, 4 for four parts and
      // closes at 5. With 10 seconds before each step, that is 50 seconds in all.
      asked.length++ < 5 ? stream.enqueue(Uint8Array.of(1)) : stream.close()
    },
  })
  answers = [new Response(trickle)]
  expect(await load()).toEqual([1, 1, 1, 1])
})

test('a file that the server refuses for good, or does not answer for, is reported', async () => {
  answers = Array.from({ length: 3 }, () => new Response('', { status: 404 }))
  expect([await load(), asked.length]).toEqual(['404 for /file', 3])
  answers = Array(3).fill(new Error('offline'))
  // `asked` still holds the three tries from before: 3 + 3 = 6.
  expect([await load(), asked.length]).toEqual(['offline', 6])
})

test("a file that has come before is taken as the browser keeps it, unless it can't be used", async () => {
  // One source for all three rounds, since it has to remember that the file has come before.
  const source = new HttpSource('/')
  for (const isAnew of [false, false, true]) {
    answers = [SEVEN()]
    await source.read('spine', 'wolf.json', isAnew)
  }
  expect(asked).toEqual(['default', 'force-cache', 'reload'])
})

test('a web page that comes in place of a list is requested once more, past the cache', async () => {
  answers = [new Response('<p>back soon</p>'), new Response('{"assets":{}}')]
  expect([await new HttpSource('/').list('resources'), asked]).toEqual([{ assets: {} }, ['default', 'reload']])
})

test('a release is asked for its own lists', async () => {
  const urls = vi.fn()
  vi.stubGlobal('fetch', async (url: string) => {
    urls(url)
    return new Response('{"assets":{}}')
  })
  // One name begins with the other, so a search for `font` that looks only at the beginning could
  // find the wrong list. `own` is not named here and keeps its plain name.
  const source = new HttpSource('/', 'font.1a font2.2b')
  for (const bundle of ['font2', 'font', 'own']) {
    await source.list(bundle)
  }
  expect(urls.mock.calls.flat()).toEqual(['/font2.2b.json', '/font.1a.json', '/own.json'])
})

test('a mistake in a list is reported with the name of the list', async () => {
  // The comma makes it invalid JSON. Two answers are needed, because a list that can't be read is
  // requested once more.
  answers = [1, 2].map(() => new Response('{"assets":{},}'))
  await expect(new HttpSource('/').list('spine')).rejects.toThrow('spine.json')
})
