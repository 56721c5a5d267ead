import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { HttpSource } from './files'

let answers: (Response | Error)[]
let asked: number

beforeEach(() => {
  vi.useFakeTimers()
  asked = 0
  vi.stubGlobal('fetch', async () => {
    asked++
    const answer = answers.shift()
    if (answer instanceof Response) {
      return answer
    }
    throw answer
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

test('a file survives moments without a network', async () => {
  answers = [new Error('offline'), new Error('offline'), new Response(Uint8Array.of(7))]
  expect([await load(), asked]).toEqual([[7], 3])
})

test('a file survives a server in trouble, and a network that goes while it arrives', async () => {
  const broken = new Response(new ReadableStream({ start: (stream) => stream.error(new Error('cut')) }))
  answers = [new Response('', { status: 503 }), broken, new Response(Uint8Array.of(7))]
  expect([await load(), asked]).toEqual([[7], 3])
})

test('what the server refuses, or nobody answers, is told', async () => {
  answers = [new Response('', { status: 404 })]
  expect([await load(), asked]).toEqual(['404 for /file', 1])
  answers = Array(3).fill(new Error('offline'))
  expect([await load(), asked]).toEqual(['offline', 4])
})
