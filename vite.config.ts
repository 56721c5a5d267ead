import { existsSync, mkdirSync, readdirSync, rmSync } from 'node:fs'
import path from 'node:path'
import { transformSync } from 'esbuild'
import type { Plugin } from 'vite'
import { defineConfig } from 'vitest/config'
import { CONTEXT, GROUND } from './src/engine/web/context.ts'
import { bearLostScripts, fitCanvas, openScreen, startProgram } from './src/engine/web/early.ts'
import { SOURCES } from './src/engine/web/program.ts'
import { moveFile } from './tools/files.mjs'
import { prefabs } from './tools/prefabs/plugin.ts'
import { core } from './tools/release/core.ts'
import { imports } from './tools/release/imports.ts'
import { messages } from './tools/release/messages.ts'
import { notices } from './tools/release/notices.ts'
import { LongestFirst } from './tools/tests/longestFirst.ts'
import { wholeGame } from './tools/tests/wholeGame.ts'

/** Class names stand in logs, prefabs and behaviour trees, so they must survive. */
const keepNames = { class: true, function: false }

/** Moves source maps out of the release. They help to read error reports of players, but aren't published. */
function mapsApart(): Plugin {
  const maps = path.resolve('built/maps')
  return {
    name: 'maps-apart',
    apply: 'build',
    writeBundle({ dir = 'dist', sourcemap }) {
      if (!sourcemap) {
        return
      }
      rmSync(maps, { recursive: true, force: true })
      mkdirSync(maps, { recursive: true })
      const folder = path.join(dir, 'code')
      const files = existsSync(folder) ? readdirSync(folder).filter((file) => file.endsWith('.map')) : []
      for (const file of files) {
        moveFile(path.join(folder, file), path.join(maps, file))
      }
    },
  }
}

/** data files of the first page, in the order in which the page reads them */
const FIRST_DATA = ['resources.json', 'resources/config/config.json', 'words.json', 'resources/prefabs/net.json']
/** pictures of the first page, in the order in which their sheets are baked */
const FIRST_PICTURES = [
  'resources/gui/login/img/login1_bg/login_bg.webp',
  'resources/gui/login/img/login1_bg/logo.webp',
  'resources/gui/skin/img/skin.webp',
  'resources/gui/icon/img/icon.webp',
]
/** the font file with the letters of the first page, and with most other letters */
const FIRST_LETTERS = /wenkai-0-.*\.woff2$/

/** Code that prepares the canvas and the shaders while the browser still loads the game. */
const EARLY = [
  startProgram,
  fitCanvas,
  openScreen,
  `openScreen('#game', ${JSON.stringify(CONTEXT)}, ${JSON.stringify(GROUND)}, ${JSON.stringify(SOURCES)})`,
].join('\n')

/**
 * Returns the code that loads lost scripts again. Browsers that are too old for the game have to understand this code,
 * too.
 */
const bearing = (): string =>
  transformSync(`${bearLostScripts}\nbearLostScripts(2, 1500, 15000)`, { target: 'es2015' }).code

const STYLES = /<link rel="stylesheet"[^>]*>/
const CANVAS = '<canvas id="game"></canvas>'
const END = '</body>'

/**
 * Names the files of the first page in index.html, so that the browser requests them all at once. Otherwise the browser
 * would find each file only in the one before.
 */
function firstFiles(): Plugin {
  return {
    name: 'first-files',
    apply: 'build',
    transformIndexHtml: {
      order: 'post',
      handler(html, { bundle = {} }) {
        const chunks = Object.values(bundle).filter((file) => file.type === 'chunk')
        const page = chunks.find(({ name }) => name === 'LoginPage')
        if (!page) {
          throw new Error('the first page has no file of its own')
        }
        const needed = new Set([page.fileName])
        for (const file of needed) {
          for (const one of chunks.find(({ fileName }) => fileName === file)?.imports ?? []) {
            needed.add(one)
          }
        }
        const first = chunks.filter(({ fileName, isEntry }) => isEntry || needed.has(fileName))
        if (first.some(({ moduleIds }) => moduleIds.some((id) => id.endsWith('/src/ui/index.ts')))) {
          throw new Error('the first page waits for all widgets: import those that it shows from their own files')
        }
        const files = [...needed].filter((file) => !html.includes(file))
        const scripts = files.map((file) => ({ rel: 'modulepreload', href: `./${file}` }))
        const fonts = Object.keys(bundle).filter((file) => FIRST_LETTERS.test(file))
        const letters = fonts.map((file) => ({ rel: 'preload', as: 'font', href: `./${file}` }))
        const data = [...FIRST_DATA, ...FIRST_PICTURES].map((file) => ({
          rel: 'preload',
          as: 'fetch',
          fetchpriority: 'low',
          href: `./assets/${file}`,
        }))
        const links = [...scripts, ...letters, ...data].map((link) => ({
          tag: 'link',
          attrs: { ...link, crossorigin: true },
          injectTo: 'head' as const,
        }))
        const [styles = ''] = STYLES.exec(html) ?? []
        return {
          // scripts and texts behind a style sheet wait for the sheet, which may never come
          html: html
            .replace(styles, '')
            .replace(CANVAS, (canvas) => `${canvas}\n<script>${EARLY}</script>`)
            .replace(END, (end) => `${styles}\n${end}`),
          tags: [{ tag: 'script', children: bearing(), injectTo: 'head-prepend' }, ...links],
        }
      },
    },
  }
}

export default defineConfig({
  test: {
    // tests don't run again after a change, because a run compiles the game only once
    watch: false,
    pool: 'threads',
    isolate: false,
    setupFiles: ['tools/tests/freshGame.ts'],
    sequence: { sequencer: LongestFirst },
    // these limits only end tests that hang: a busy machine may be slow
    testTimeout: 180_000,
    hookTimeout: 180_000,
    // a machine without free memory can stand still for minutes; a test that hangs by itself hangs again
    retry: { count: 1, delay: 5000, condition: /^Test timed out/ },
  },
  // relative paths, so that a release runs in any folder of a site
  base: './',
  plugins: [prefabs(), wholeGame(), core(), imports(), messages(), mapsApart(), firstFiles(), notices()],
  build: {
    // apps on old phones often have this browser inside
    target: 'chrome80',
    assetsDir: 'code',
    sourcemap: 'hidden',
    chunkSizeWarningLimit: 2000,
    // a site's content policy forbids fonts inside style sheets, so even the smallest font stays a file
    assetsInlineLimit: 0,
    rolldownOptions: {
      output: {
        keepNames: true,
        minify: { compress: { keepNames }, mangle: { keepNames }, codegen: true },
      },
    },
  },
})
