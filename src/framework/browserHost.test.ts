import { expect, test, vi } from 'vitest'
import { advance, testGame } from '../engine/testing'
import { browserHost } from './browserHost'

test('the stand-in for the host logs in at once, plays an ad for a while and reads texts', () => {
  testGame()
  const host = browserHost({ sensitiveWords: ['外挂'] })
  const heard: unknown[] = []
  host.login?.(({ code }) => heard.push(code))
  host.watchVideoAd?.(() => heard.push('seen'))
  host.watchVideoAd?.(() => heard.push('seen beside it'))
  host.checkSensitive?.({ content: '卖外挂', callback: ({ risky }) => heard.push(risky) })
  host.checkSensitive?.({ content: '你好', callback: ({ risky }) => heard.push(risky) })
  advance(2)
  expect(heard).toEqual([0, true, false])
  advance(2)
  expect(heard).toEqual([0, true, false, 'seen'])
  host.watchVideoAd?.(() => heard.push('seen again'))
  advance(4)
  expect(heard.at(-1)).toBe('seen again')
})

test('an order goes out when the player has agreed to it', () => {
  const fetch = vi.spyOn(globalThis, 'fetch').mockResolvedValue(new Response())
  const asked: (() => void)[] = []
  const host = browserHost({ payServiceUrl: './pay/', askToPay: (_, yes) => asked.push(yes) })
  host.pay?.({ product: { price: 600 } })
  expect([asked.length, fetch.mock.calls.length]).toEqual([1, 0])
  asked[0]?.()
  expect(fetch).toHaveBeenCalledTimes(1)
  fetch.mockRestore()
})

test.each([
  [404, 'Error'],
  [504, 'NetworkError'],
])(
  'an order that is answered with %i fails with an %s: only a refusal means that nothing is paid',
  async (status, name) => {
    const fetch = vi.spyOn(globalThis, 'fetch').mockResolvedValue(new Response(null, { status }))
    await expect(browserHost({ payServiceUrl: './pay/' }).pay?.({})).rejects.toMatchObject({ name })
    fetch.mockRestore()
  },
)

test('an invitation is copied, with an address that tells whose friend comes by it; where nothing can be copied it fails', async () => {
  testGame()
  const seen: string[] = []
  const writeText = async (text: string) => void seen.push(text)
  const share = () =>
    browserHost({ onInvitation: () => seen.push('told') }).wxShare?.(1, { title: '一起修行', share_query: 'a+b/c=' })
  vi.stubGlobal('location', { origin: 'https://game.test', pathname: '/play/', search: '' })
  // a page without encryption has no clipboard
  vi.stubGlobal('navigator', {})
  await expect(share()).rejects.toThrow()
  vi.stubGlobal('navigator', { clipboard: { writeText } })
  await share()
  const [text = '', ...more] = seen
  expect(more).toEqual(['told'])
  const [, address = ''] = text.split(' ')
  expect(address).toMatch(/^https:\/\/game\.test\/play\/\?/)
  vi.stubGlobal('location', new URL(address))
  expect(browserHost().share_query?.query).toBe('a+b/c=')
  vi.unstubAllGlobals()
})
