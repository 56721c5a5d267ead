import { expect, test } from 'vitest'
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
