// Cuts the game's fonts: npm run fonts -- LXGWWenKai-Bold.ttf [folder]
// (Debian's package fonts-lxgw-wenkai has the file). A browser loads a whole file for a single letter, so the letters of the
// login page have small files of their own, and the game's most frequent letters come next. The fonts have all letters of the
// script, except for 篝 in titles. Each new cut adds 5 MB to the history for good, so don't cut for a single letter. 阙 in
// titles has a small file of its own until the next cut.
import { execFileSync } from 'node:child_process'
import { mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import path from 'node:path'
import { Blob, Face } from 'harfbuzzjs'
import subsetFont from 'subset-font'
import { thickened } from '../art/thickened'
import { someOf } from '../src/engine/gaps'
import { filesIn } from './files.mjs'
import { renamed } from './fonts/rename'

const ROOT = process.cwd()
const OUT = path.resolve(ROOT, process.argv[3] ?? 'assets/fonts')
const BRUSH = '@expo-google-fonts/ma-shan-zheng/400Regular/MaShanZheng_400Regular.ttf'
/** the web fonts of the same family have parts, the most frequent letters last; this order is used here */
const FREQUENCY = 'lxgw-wenkai-lite-webfont/lxgwwenkailite-bold.css'
const PLAIN = `${range(0x20, 0x7e)}·×÷±°…—–‘’“”•→←↑↓★☆●○◆◇■□△▽※％‰￥\u00a0`
const CHINESE = /[\u2e80-\u9fff\uff00-\uffef]/gu
/** the number of letters in the font for titles, which need no rare letters */
const BRUSH_LETTERS = 3600
/** letters in a file: of those in the game's own texts, and of the rest of the script */
const PART = { used: 350, rest: 900 }

const resolve = createRequire(import.meta.url).resolve

function range(from: number, to: number): string {
  return String.fromCodePoint(...Array.from({ length: to - from + 1 }, (_, i) => from + i))
}

const chineseIn = (text: string): string[] => text.match(CHINESE) ?? []

function textsIn(folder: string): string[] {
  return filesIn(path.join(ROOT, folder))
    .map((file) => path.join(ROOT, folder, file))
    .filter((file) => /\.(tsx?|json)$/.test(file) && !file.includes('.test.'))
    .map((file) => readFileSync(file, 'utf8'))
}

/** letters in the game's sources, texts and tables, the most frequent first */
function usedLetters(): string[] {
  const counts = new Map<string, number>()
  for (const letter of ['src', 'world', 'proto', 'art'].flatMap(textsIn).flatMap(chineseIn)) {
    counts.set(letter, (counts.get(letter) ?? 0) + 1)
  }
  return [...counts].sort(([, a], [, b]) => b - a).map(([letter]) => letter)
}

/** letters on the login page: its own texts, those of the loading bar, and the names of servers */
function loginLetters(): string[] {
  const files = [
    'src/net/words.ts',
    'src/net/login/LoadingBar.ts',
    'src/net/server/ServerInfo.ts',
    'src/app/LoginLoadMgr.ts',
    'world/servers.ts',
  ]
  return files.flatMap((file) => chineseIn(readFileSync(path.join(ROOT, file), 'utf8')))
}

function byFrequency(): string[] {
  const css = readFileSync(resolve(FREQUENCY), 'utf8')
  const parts = [...css.matchAll(/unicode-range: ([^\n}]+)/g)].map(([, ranges = '']) => ranges)
  return parts.reverse().flatMap((ranges) =>
    ranges.split(',').flatMap((one) => {
      const [from = 0, to = from] = one
        .trim()
        .slice(2)
        .split('-')
        .map((hex) => Number.parseInt(hex, 16))
      return [...range(from, Math.min(to, 0xffff))].filter((letter) => letter.match(CHINESE) !== null)
    }),
  )
}

function unicodeRange(letters: readonly string[]): string {
  const codes = letters.map((letter) => letter.codePointAt(0) as number).sort((a, b) => a - b)
  const spans: [number, number][] = []
  for (const code of codes) {
    const last = spans[spans.length - 1]
    if (last !== undefined && code <= last[1] + 1) {
      last[1] = code
    } else {
      spans.push([code, code])
    }
  }
  const hex = (code: number) => code.toString(16)
  return spans.map(([from, to]) => (from === to ? `U+${hex(from)}` : `U+${hex(from)}-${hex(to)}`)).join(',')
}

async function cut(font: Buffer, family: string, file: string, letters: readonly string[]): Promise<string> {
  const body = await subsetFont(font, letters.join(''), { targetFormat: 'woff2' })
  writeFileSync(path.join(OUT, file), body)
  console.log(`${file}: ${letters.length} letters, ${Math.round(body.length / 1024)} KB`)
  return `@font-face{font-family:'${family}';src:url('./${file}') format('woff2');unicode-range:${unicodeRange(letters)}}`
}

/** splits each step into files; a file has no letter of an earlier one */
function partsOf(steps: readonly Step[]): string[][] {
  const taken = new Set<string>()
  return steps.flatMap(({ letters, size }) => {
    const fresh = [...new Set(letters)].filter((letter) => !taken.has(letter))
    const parts: string[][] = []
    for (let at = 0; at < fresh.length; at += size) {
      parts.push(fresh.slice(at, at + size))
    }
    for (const letter of fresh) {
      taken.add(letter)
    }
    return parts
  })
}

interface Step {
  letters: readonly string[]
  /** the number of letters in a file */
  size: number
}

interface Saved {
  components: { Label?: { font?: string; word?: string } }
  children?: Saved[]
}

function brushWords({ components: { Label }, children = [] }: Saved): string[] {
  const own = Label?.font === 'Brush' && Label.word !== undefined ? [Label.word] : []
  return [...own, ...children.flatMap(brushWords)]
}

/** the letters of titles in prefabs, by pack; titles that code writes aren't included */
function titleLetters(isWanted: (pack: string) => boolean): string[] {
  const folder = path.join(ROOT, 'built/resources/prefabs')
  const words = JSON.parse(readFileSync(path.join(ROOT, 'built/words.json'), 'utf8')) as Record<string, string>
  const prefabs = readdirSync(folder)
    .filter(isWanted)
    .flatMap((file) =>
      Object.values(JSON.parse(readFileSync(path.join(folder, file), 'utf8')) as Record<string, Saved>),
    )
  return prefabs.flatMap(brushWords).flatMap((key) => [...(words[key] ?? '')])
}

interface Family {
  name: string
  font: Buffer
  steps: readonly Step[]
}

const source = process.argv[2]
if (source === undefined) {
  throw new Error('usage: npm run fonts -- LXGWWenKai-Bold.ttf [folder]')
}
execFileSync(process.execPath, ['tools/prefabs.mjs'])
const ALL = Number.POSITIVE_INFINITY
const used = usedLetters()
const common = byFrequency()
const families: Family[] = [
  {
    name: 'WenKai',
    font: renamed(readFileSync(source), 'WenKai'),
    steps: [
      { letters: [...PLAIN, ...loginLetters()], size: ALL },
      { letters: used, size: PART.used },
      { letters: common, size: PART.rest },
    ],
  },
  {
    name: 'Brush',
    font: renamed(thickened(readFileSync(resolve(BRUSH))), 'Brush'),
    steps: [
      // with the space, because browsers take the font's measures from it
      { letters: [' ', ...range(0x30, 0x39), ...titleLetters((pack) => pack === 'net.json')], size: ALL },
      { letters: titleLetters(() => true), size: PART.used },
      { letters: [...PLAIN, ...used], size: PART.used },
      { letters: common.slice(0, BRUSH_LETTERS), size: PART.rest },
    ],
  },
]
mkdirSync(OUT, { recursive: true })
for (const old of readdirSync(OUT).filter((file) => file.endsWith('.woff2'))) {
  rmSync(path.join(OUT, old))
}
const faces: string[] = []
for (const { name, font, steps } of families) {
  const known = new Set(new Face(new Blob(font)).collectUnicodes())
  const has = (letter: string) => known.has(letter.codePointAt(0) as number)
  const lost = new Set(steps.flatMap(({ letters }) => letters).filter((letter) => !has(letter)))
  if (lost.size > 0) {
    console.warn(`${name} lacks ${lost.size} letters, which players see in another font: ${someOf(lost)}`)
  }
  const there = steps.map((step) => ({ ...step, letters: step.letters.filter(has) }))
  for (const [i, letters] of partsOf(there).entries()) {
    faces.push(await cut(font, name, `${name.toLowerCase()}-${i}.woff2`, letters))
  }
}
writeFileSync(path.join(OUT, 'fonts.css'), `${faces.join('\n')}\n`)
