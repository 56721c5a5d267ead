import { afterEach, beforeEach, expect, test } from 'vitest'
import { MemorySource } from '../engine'
import { testGame } from '../engine/testing'
import { LaunchQuery, language, log, resources } from './index'

const { sink } = log
const lines: unknown[] = []
beforeEach(() => {
  lines.length = 0
  log.sink = (_, __, parts) => lines.push(parts[0])
})
afterEach(() => {
  log.sink = sink
})

test('a tag of the launch query may stand in a path, but never lead out of it', () => {
  const tags = ['dev-1.2_b', '../secret', 'a/b', 'a..b', '%2e%2e', ''].map(
    (tag) => new LaunchQuery(`?pkgType=3&cfgTag=${tag}`).cfgTag,
  )
  expect(tags).toEqual(['dev-1.2_b', '', '', '', '', ''])
  expect([new LaunchQuery('?pkgType=3').pkgType, new LaunchQuery('').pkgType]).toEqual([3, 0])
})

test('texts are found by key and take their values; a key without words shows itself and is told once', async () => {
  const list = { assets: { 'language/zh': { kind: 'json', file: 'zh.json' } } } as const
  testGame(new MemorySource({ resources: list }, { 'resources/zh.json': '{"bag.need":"还需{1}个{0}"}' }))
  await resources.load('language/zh')
  language.init()
  expect([language.t('bag.need', '灵石', 3), language.t('bag.need')]).toEqual(['还需3个灵石', '还需{1}个{0}'])
  expect([language.t('toString'), language.t('toString'), lines.length]).toEqual(['toString', 'toString', 1])
})
