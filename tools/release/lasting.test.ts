import { cpSync, mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import path from 'node:path'
import { afterEach, beforeEach, expect, test } from 'vitest'
import type { AssetList } from '../../src/engine'
import { nameByContent } from './lasting.mjs'

let folder: string

beforeEach(() => {
  folder = mkdtempSync(path.join(tmpdir(), 'lasting-'))
})

afterEach(() => rmSync(folder, { recursive: true }))

const LIST = {
  assets: {
    'gui/BagWin': { kind: 'prefab', file: 'prefabs/bag.json#*' },
    'gui/BagCell': { kind: 'prefab', file: 'prefabs/bag.json#*' },
    'gui/icons': { kind: 'atlas', file: '*.webp' },
    'music/day': { kind: 'sound', file: 'music/day.mp3', duration: 9 },
    'config/version': { kind: 'json', file: 'config/version.json' },
  },
} as const satisfies AssetList

const PAGE = '<link href="./assets/resources/prefabs/bag.json"><canvas id="game"></canvas>'

/** Copied over the one before, as operators do; gives its list and its page. */
function publish(layouts: string, icons: string): { list: AssetList; page: string } {
  const built = path.join(folder, 'built')
  const files = {
    'prefabs/bag.json': layouts,
    'gui/icons.webp': icons,
    'music/day.mp3': `${layouts} sound`,
    'config/version.json': '{}',
  }
  for (const [file, text] of Object.entries(files)) {
    mkdirSync(path.dirname(path.join(built, 'resources', file)), { recursive: true })
    writeFileSync(path.join(built, 'resources', file), text)
  }
  writeFileSync(path.join(built, 'resources.json'), JSON.stringify(LIST))
  writeFileSync(path.join(built, 'words.json'), '{"common.sure":"确定"}')
  const page = nameByContent(built, PAGE)
  cpSync(built, path.join(folder, 'site'), { recursive: true })
  rmSync(built, { recursive: true })
  return { list: JSON.parse(readFileSync(path.join(folder, 'site', 'resources.json'), 'utf8')), page }
}

const served = (file: string): string => readFileSync(path.join(folder, 'site', 'resources', file), 'utf8')

/** what a game with this list gets */
const gotten = ({ assets }: AssetList): string[] =>
  Object.entries(assets).map(([asset, { file }]) => served((file.split('#')[0] as string).replace('*', asset)))

test('a game that is open while the next release comes still gets its own layouts, sheets and sounds', () => {
  const first = publish('old layouts', 'icons')
  const second = publish('new layouts', 'icons')
  expect(gotten(first.list)).toEqual(['old layouts', 'old layouts', 'icons', 'old layouts sound', '{}'])
  expect(gotten(second.list)).toEqual(['new layouts', 'new layouts', 'icons', 'new layouts sound', '{}'])
  expect(second.list.assets['gui/icons']).toEqual(first.list.assets['gui/icons'])
  expect(second.list.assets['gui/BagWin']?.file).toMatch(/^prefabs\/bag\.\w+\.json#\*$/)
  const [, asked = ''] = /assets\/resources\/(.*?)"/.exec(second.page) ?? []
  expect(served(asked)).toBe('new layouts')
  const releases = [first, second].map(({ page }) => /data-release="(\w+)"/.exec(page)?.[1])
  expect(new Set([undefined, ...releases]).size).toBe(3)
})
