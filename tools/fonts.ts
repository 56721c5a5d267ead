// Cuts the game's fonts: node tools/ts.mjs tools/fonts.ts LXGWWenKai-Bold.ttf
// (Debian's package fonts-lxgw-wenkai has the file). What the game's own texts need is loaded at the start,
// the rest of the script in parts, when a name or a chat line needs it.
import { execFileSync } from 'node:child_process'
import { mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import path from 'node:path'
import subsetFont from 'subset-font'
import { renamed } from './fonts/rename'

const ROOT = process.cwd()
const OUT = path.join(ROOT, 'assets/fonts')
const BRUSH = '@expo-google-fonts/ma-shan-zheng/400Regular/MaShanZheng_400Regular.ttf'
/** the web fonts of the same family come in parts, the commonest letters last: that order is used here */
const FREQUENCY = 'lxgw-wenkai-lite-webfont/lxgwwenkailite-bold.css'
const PLAIN = `${range(0x20, 0x7e)}·×÷±°…—–‘’“”•→←↑↓★☆●○◆◇■□△▽※％‰￥\u00a0`
const CHINESE = /[\u2e80-\u9fff\uff00-\uffef]/gu
const WENKAI_AUTHORS =
  'Copyright 2021-2023 LXGW (https://github.com/lxgw/LxgwWenKai), Copyright 2020 The Klee Project Authors (https://github.com/fontworks-fonts/Klee)'
const BRUSH_AUTHORS = 'Copyright 2018 The Ma Shan Zheng Project Authors (https://github.com/googlefonts/mashanzheng)'
const FIRST_LETTERS = 1100
/** titles are no place for rare letters */
const BRUSH_LETTERS = 3600
const PART = 900

const resolve = createRequire(import.meta.url).resolve

function range(from: number, to: number): string {
  return String.fromCodePoint(...Array.from({ length: to - from + 1 }, (_, i) => from + i))
}

/** letters that stand in the game's sources, texts and tables */
function usedLetters(): string[] {
  const folders = ['src', 'world', 'proto', 'art']
  const files = folders.flatMap((folder) =>
    readdirSync(path.join(ROOT, folder), { recursive: true })
      .map((file) => path.join(ROOT, folder, String(file)))
      .filter((file) => /\.(tsx?|json)$/.test(file)),
  )
  return [...new Set(files.flatMap((file) => readFileSync(file, 'utf8').match(CHINESE) ?? []))]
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

/** what is loaded first, then the rest by how common it is */
function partsOf(first: readonly string[], all: readonly string[]): string[][] {
  const rest = all.filter((letter) => !first.includes(letter))
  const parts = [[...first]]
  for (let at = 0; at < rest.length; at += PART) {
    parts.push(rest.slice(at, at + PART))
  }
  return parts
}

interface Saved {
  components: { Label?: { font?: string; word?: string } }
  children?: Saved[]
}

function brushWords({ components: { Label }, children = [] }: Saved): string[] {
  const own = Label?.font === 'Brush' && Label.word !== undefined ? [Label.word] : []
  return [...own, ...children.flatMap(brushWords)]
}

/** the letters of the titles that stand in prefabs; others come when a view writes them */
function titleLetters(): string[] {
  const folder = path.join(ROOT, 'built/resources/prefabs')
  const words = JSON.parse(readFileSync(path.join(ROOT, 'built/words.json'), 'utf8')) as Record<string, string>
  const prefabs = readdirSync(folder).flatMap((file) =>
    Object.values(JSON.parse(readFileSync(path.join(folder, file), 'utf8')) as Record<string, Saved>),
  )
  return [...new Set(prefabs.flatMap(brushWords).flatMap((key) => [...(words[key] ?? '')]))]
}

interface Family {
  name: string
  font: Buffer
  /** loaded at the start */
  first: readonly string[]
}

const source = process.argv[2]
if (source === undefined) {
  throw new Error('usage: fonts.ts LXGWWenKai-Bold.ttf')
}
execFileSync(process.execPath, ['tools/prefabs.mjs'])
const used = usedLetters()
const common = [...new Set([...used, ...byFrequency()])]
const families: Family[] = [
  {
    name: 'WenKai',
    font: renamed(readFileSync(source), 'WenKai', WENKAI_AUTHORS),
    first: [...new Set([...PLAIN, ...common.slice(0, Math.max(used.length, FIRST_LETTERS))])],
  },
  {
    name: 'Brush',
    font: renamed(readFileSync(resolve(BRUSH)), 'Brush', BRUSH_AUTHORS),
    first: [...new Set([...range(0x30, 0x39), ...titleLetters()])],
  },
]
mkdirSync(OUT, { recursive: true })
for (const old of readdirSync(OUT).filter((file) => file.endsWith('.woff2'))) {
  rmSync(path.join(OUT, old))
}
const faces: string[] = []
for (const { name, font, first } of families) {
  const all = name === 'Brush' ? [...PLAIN, ...common.slice(0, BRUSH_LETTERS)] : common
  for (const [i, letters] of partsOf(first, all).entries()) {
    faces.push(await cut(font, name, `${name.toLowerCase()}-${i}.woff2`, letters))
  }
}
writeFileSync(path.join(OUT, 'fonts.css'), `${faces.join('\n')}\n`)
