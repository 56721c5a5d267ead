import { expect, onTestFinished, test, vi } from 'vitest'
import { Pages } from './pages'

test('pages and the terminal name each mistake until it is mended', () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {})
  onTestFinished(() => error.mockRestore())
  const pages = new Pages()
  const sent: string[] = []
  pages.sockets.clients.add({ send: (text: string) => sent.push(text) } as never)
  const shown = () => JSON.parse(sent.at(-1) ?? '').fault
  const printed = () => error.mock.calls.splice(0).flat()

  pages.tell('a mistake in a handler')
  // drawings often fail for the same reason, so this one waits
  pages.tellOfDrawings('a mistake in a drawing')
  expect([shown(), printed()]).toEqual(['a mistake in a handler', ['a mistake in a handler']])
  pages.tell()
  expect([shown(), printed()]).toEqual(['a mistake in a drawing', ['a mistake in a drawing']])
  pages.tellOfDrawings('')
  expect([shown(), printed()]).toEqual(['', []])
})
