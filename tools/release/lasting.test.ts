/*
 * Publishes small made-up releases one after the other into a temporary site and reads them back
 * as an open page would. Each release is named by nameByContent in a folder of its own and then
 * copied over the site, where the files of earlier releases stay. The helpers that read the site
 * therefore work only after a release was published, and a name that leads to no file makes the
 * test fail with an error.
 */
import { cpSync, mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import path from 'node:path'
import { afterEach, beforeEach, expect, test } from 'vitest'
import type { AssetList } from '../../src/engine'
import { filesIn } from '../files.mjs'
import { nameByContent } from './lasting.mjs'

let folder: string

beforeEach(() => {
  folder = mkdtempSync(path.join(tmpdir(), 'lasting-'))
})

afterEach(() => rmSync(folder, { recursive: true }))

/**
 * Covers the forms a file can take: two assets in one file, which must be renamed only once, a "*"
 * for the asset's path, and a path that leaves the bundle's folder.
 */
const LIST = {
  assets: {
    'gui/BagWin': { kind: 'prefab', file: 'prefabs/bag.json#*' },
    'gui/BagCell': { kind: 'prefab', file: 'prefabs/bag.json#*' },
    'gui/icons': { kind: 'atlas', file: '*.webp' },
    'music/day': { kind: 'sound', file: 'music/day.mp3', duration: 9 },
    'config/version': { kind: 'json', file: 'config/version.json' },
    'language/zh': { kind: 'json', file: '../words.json' },
  },
} as const satisfies AssetList

const ASKED = ['resources.json', 'words.json', 'resources/prefabs/bag.json']
/**
 * The quote right after each file is needed, because names are replaced in the page only together
 * with it.
 */
const PAGE = `${ASKED.map((file) => `<link href="./assets/${file}">`).join('')}<canvas id="game"></canvas>`

/** Copies a release over the previous one, as operators do; gives its page. */
function publish(layouts: string, icons: string): string {
  const built = path.join(folder, 'built')
  const files = {
    'prefabs/bag.json': layouts,
    'gui/icons.webp': icons,
    'music/day.mp3': `${layouts} sound`,
    'config/version.json': `version of ${layouts}`,
  }
  for (const [file, text] of Object.entries(files)) {
    mkdirSync(path.dirname(path.join(built, 'resources', file)), { recursive: true })
    writeFileSync(path.join(built, 'resources', file), text)
  }
  // The list lies beside the folder of the same name, which is what makes "resources" a bundle;
  // words.json has no such folder and is renamed only through its entry in the list.
  writeFileSync(path.join(built, 'resources.json'), JSON.stringify(LIST))
  writeFileSync(path.join(built, 'words.json'), `words of ${layouts}`)
  const page = nameByContent(built, PAGE)
  cpSync(built, path.join(folder, 'site'), { recursive: true })
  // The next release starts from files without marks.
  rmSync(built, { recursive: true })
  return page
}

const served = (file: string): string => readFileSync(path.join(folder, 'site', file), 'utf8')

/** the files that a game loads which was opened by this page */
function gotten(page: string): string[] {
  const [, list = ''] = /data-release="(resources\.\w+)"/.exec(page) ?? []
  const { assets } = JSON.parse(served(`${list}.json`)) as AssetList
  // For "gui/icons" the entry "*.webp" has become "*.", the mark and ".webp", which gives
  // gui/icons with its mark; for layouts the part from "#" on is cut off first.
  return Object.entries(assets).map(([asset, { file }]) =>
    served(`resources/${(file.split('#')[0] as string).replace('*', asset)}`),
  )
}

test('a page that was opened before the next release gets all files of its own release', () => {
  const pages = [publish('old layouts', 'icons'), publish('new layouts', 'icons')]
  expect(pages.map(gotten)).toEqual(
    ['old layouts', 'new layouts'].map((of) => [of, of, 'icons', `${of} sound`, `version of ${of}`, `words of ${of}`]),
  )
  for (const page of pages) {
    const asked = [...page.matchAll(/assets\/(.*?)"/g)].map(([, file = '']) => served(file))
    // The order is that of the page's links: the list, the words (sixth asset of the list) and the
    // layouts (first asset).
    expect(asked).toEqual([expect.stringMatching(/^\{"assets"/), gotten(page)[5], gotten(page)[0]])
  }
})

test("unchanged files keep their names, so that players needn't load them again", () => {
  const files = () => filesIn(path.join(folder, 'site', 'resources'))
  publish('layouts', 'icons')
  const before = files()
  publish('layouts', 'icons')
  // A changed name would leave the old file beside the new one, so the folder would hold more
  // files.
  expect(files()).toEqual(before)
})
