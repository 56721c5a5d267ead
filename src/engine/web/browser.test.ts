// Tests that need a real browser: for the colours that are seen, and text that an input method puts together.
import { fileURLToPath } from 'node:url'
import { build } from 'esbuild'
import { type Browser, chromium, type Page } from 'playwright-core'
import { afterAll, beforeAll, describe, expect, it, vi } from 'vitest'
import { findChromium } from '../../../tools/setup.mjs'

const executablePath = findChromium()

/** the first colours that the pages of these tests paint */
const COLOURS = ['255,0,0', '0,255,0', '0,0,255', '255,255,0', '255,0,255', '0,255,255', '255,255,255', '128,128,128']

/** compiled scripts: many pages run the same one */
const scripts = new Map<string, Promise<string>>()

/**
 * Compiles a page script once for all pages that run it. The map keeps the promise and not the
 * finished text, so a second caller that comes while the first build still runs waits for that
 * same build.
 */
function compiled(script: string): Promise<string> {
  const entry = fileURLToPath(new URL(script, import.meta.url))
  // Without writing, esbuild hands the result over in `outputFiles`. The `iife` format with a
  // global name puts the exports of the script where the strings given to `evaluate` look for
  // them, as in `tests.masks()`.
  const options = { bundle: true, write: false, format: 'iife', globalName: 'tests' } as const
  const text =
    scripts.get(script) ??
    build({ ...options, entryPoints: [entry] }).then(({ outputFiles }) => outputFiles[0]?.text as string)
  scripts.set(script, text)
  return text
}

// Where no browser is found, these tests count as skipped and don't fail.
describe.skipIf(executablePath === undefined)('in the browser', () => {
  let browser: Browser
  let page: Page

  /** a fresh page; the exports of the script are its global `tests` */
  async function openPage(
    script: string,
    viewport: { width: number; height: number } | null = { width: 1280, height: 720 },
    within = browser,
  ): Promise<Page> {
    // Touch has to be switched on here, since `touchscreen.tap` throws in a page without it. A
    // `null` viewport lets the page follow the real window. Each page opened this way gets a
    // context of its own, so pages share no storage.
    const opened = await within.newPage({ viewport, hasTouch: true })
    await opened.addScriptTag({ content: await compiled(script) })
    return opened
  }

  // The tests of the renderer that say `page` without opening one use this page, one after the
  // other. Tests that change the window, type or play sounds open their own.
  beforeAll(async () => {
    browser = await chromium.launch({ executablePath, args: ['--no-sandbox'] })
    page = await openPage('renderer.page.ts')
  })

  // Closing the browser also closes the pages that single tests have opened and left. If the
  // launch failed, there is nothing to close.
  afterAll(() => browser?.close())

  it('uses more texture pages than one draw call has room for', async () => {
    const { seen, calls } = await page.evaluate<{ seen: string[]; calls: number }>('tests.manyPages()')
    expect(seen.slice(0, 7)).toEqual(COLOURS.slice(0, 7))
    // Twelve different colours: no picture was drawn with the texture page of another.
    expect(new Set(seen).size).toBe(12)
    expect(calls).toBe(2)
  })

  it('moves the last pictures of a texture page to a smaller one', async () => {
    const { pages, seen } = await page.evaluate<{ pages: number[]; seen: string[] }>('tests.leftovers()')
    // 320 / 2048 is 0.15625, which binary numbers hold exactly, so no tolerance is needed.
    expect(pages).toEqual([2.5, 320 / 2048])
    expect(seen).toEqual(['255,0,0', '255,0,0', '0,255,0'])
  })

  it('makes a new texture page smaller once no more pictures come for it', async () => {
    expect(await page.evaluate('tests.lastComer()')).toEqual({ soon: true, later: false })
  })

  it('draws pictures smoothly at an eighth of their size', async () => {
    expect(await page.evaluate('tests.smallStripes()')).toEqual(['grey', 'grey'])
  })

  it('keeps drawing when its buffer fills in the middle of a mesh', async () => {
    expect(await page.evaluate('tests.manyCorners()')).toEqual(['255,0,0', '0,0,255', '0,0,255', '255,0,0'])
  })

  it('cuts with masks of all kinds, and stops cutting after each', async () => {
    expect(await page.evaluate('tests.masks()')).toEqual({
      upright: ['clear', 'red', 'red', 'clear', 'free again'],
      turned: ['clear', 'red', 'red', 'clear', 'free again'],
      inverted: ['red', 'clear', 'clear', 'red', 'free again'],
      'inverted in another': ['clear', 'red', 'clear', 'clear', 'free again'],
    })
  })

  it('draws parts of figures in all their ways, and later pictures as before', async () => {
    // The rows follow from the blend factors, over a ground of 128,128,128. Multiplying takes red
    // times the ground: 255 · 128 / 255 gives 128,0,0, and black gives black. Screening adds to
    // the colour what it leaves of the ground: red keeps 255 and lets 128 through in green and
    // blue, and black changes nothing. Adding comes to the same here, because 255 + 128 stops at
    // 255. The last sample is the same in each row, so no way of drawing leaks into what follows.
    expect(await page.evaluate('tests.figureParts()')).toEqual({
      plain: ['255,0,0', '0,0,0', '128,128,128'],
      'with blue for black': ['255,0,255', '0,0,255', '128,128,128'],
      multiplied: ['128,0,0', '0,0,0', '128,128,128'],
      screened: ['255,128,128', '128,128,128', '128,128,128'],
      added: ['255,128,128', '128,128,128', '128,128,128'],
      cut: ['255,0,0', '128,128,128', '128,128,128'],
    })
  })

  it('takes colours as a file has them, and makes too large pictures smaller', async () => {
    expect(await page.evaluate('tests.decoded()')).toEqual({
      usual: 'clean 32',
      multiplied: 'clean 32',
      mistaken: 'dark 32',
      large: 'clean 32',
    })
  })

  it('shows more text than its usual pages hold', async () => {
    expect(await page.evaluate('tests.floodOfText()')).toEqual({ first: true, last: true })
  })

  it('shows all rows of a picture that comes to the graphics chip in strips', async () => {
    const { seen, painted } = await page.evaluate<{ seen: string[]; painted: string[] }>('tests.tallPicture()')
    // The order counts as well: a strip that is lost, doubled or swapped puts a wrong colour into
    // one of the eight places.
    expect(seen).toEqual(COLOURS)
    expect(painted).toEqual(COLOURS)
  })

  it('draws the same after the graphics chip forgot everything', async () => {
    expect(await page.evaluate('tests.lostContext()')).toEqual({
      before: '255,0,0',
      after: '255,0,0',
      meanwhile: '0,255,0',
    })
  })

  it.each([
    [720, 1560],
    [360, 780],
  ])(
    'tells the game how tall a window of %i x %i is, though the page has fitted its canvas before',
    async (width, height) => {
      const fitted = await openPage('screen.page.ts', { width, height })
      // Both windows have the same shape, and `fitCanvas` fills either one wholly. The smaller is
      // therefore told as twice its size: 360 · 2 = 720 and 780 · 2 = 1560.
      expect(await fitted.evaluate('tests.logicalSize()')).toEqual([720, 1560])
    },
  )

  it('gives the canvas as many pixels as it takes of a screen with finer ones', async () => {
    // only the whole browser's own ratio counts as that of a screen
    const finer = await chromium.launch({ executablePath, args: ['--no-sandbox', '--force-device-scale-factor=1.25'] })
    // The viewport is `null` because an emulated one would bring its own pixel ratio and hide that
    // of the browser.
    const page = await openPage('screen.page.ts', null, finer)
    const devtools = await page.context().newCDPSession(page)
    const { windowId } = await devtools.send('Browser.getWindowForTarget')
    // With the height unchanged, two more pixels of window move the left edge of the column by
    // one, which is 1.25 pixels of the screen. So each width leaves another fraction for
    // `fitCanvas` to round, and the canvas may need one pixel more or less.
    for (const width of [1000, 1002, 1004]) {
      await devtools.send('Browser.setWindowBounds', { windowId, bounds: { width, height: 700 } })
      // The page can learn its new size later than the command is answered.
      await page.waitForFunction((least) => innerWidth >= least, width)
      const { has, takes } = await page.evaluate<{ has: string; takes: string }>('tests.fitted()')
      expect(has).toBe(takes)
    }
    // `afterAll` knows only the shared browser.
    await finer.close()
  })

  it('stands in the middle of a strip that is taller than its pictures', async () => {
    const page = await openPage('screen.page.ts', { width: 400, height: 1400 })
    // The pictures reach 2.5 times as high as wide: 400 · 2.5 = 1000 of the 1400 pixels. The other
    // 400 are halved into 200 above and 200 below. In the game's own measure 400 pixels are 720,
    // so the height is 1000 · 720 / 400 = 1800.
    expect(await page.evaluate('tests.fitted()')).toMatchObject({ top: 200, has: '400 1000' })
    expect(await page.evaluate('tests.logicalSize()')).toEqual([720, 1800])
  })

  it('draws though the graphics chip was lost before the game came', async () => {
    expect(await (await openPage('screen.page.ts')).evaluate('tests.lostEarly()')).toBe('255,255,255,255')
  })

  it('takes no tap while the screen is dark, and says so after some seconds', async () => {
    const page = await openPage('screen.page.ts')
    const tap = () => page.touchscreen.tap(200, 300)
    // Compares the whole list, so a tap too many fails as well as one that is missing.
    // `watchDarkness` waits 5 seconds before it tells of the dark, and the limit has to leave room
    // for that.
    const becomes = (heard: string[]) =>
      vi.waitFor(async () => expect(await page.evaluate('player.heard')).toEqual(heard), 50_000)
    // Assigned without a declaration, `player` becomes a global that the later calls of `evaluate`
    // find.
    await page.evaluate('{ player = tests.darken() }')
    await page.waitForTimeout(1000)
    await tap()
    await page.evaluate('player.lose()')
    await page.waitForTimeout(100)
    // This tap falls into the dark and must not appear: the next list goes from the first tap
    // straight to `dark`.
    await tap()
    await becomes(['tap', 'dark'])
    await page.evaluate('player.giveBack()')
    await becomes(['tap', 'dark', 'light'])
    await page.waitForTimeout(1000)
    await tap()
    await becomes(['tap', 'dark', 'light', 'tap'])
  })

  it('tells the page when the graphics chip refuses to draw', async () => {
    expect(await (await openPage('screen.page.ts')).evaluate('tests.refused()')).toBe(true)
  })

  it('takes text from an input method only when it is put together', async () => {
    const typing = await openPage('typing.page.ts')
    // Playwright's keyboard has no unfinished input, so the text of an input method goes through
    // the devtools protocol. The selection at 8 puts the cursor behind the eight letters.
    const devtools = await typing.context().newCDPSession(typing)
    await typing.evaluate('tests.open()')
    await devtools.send('Input.imeSetComposition', { text: 'lingshou', selectionStart: 8, selectionEnd: 8 })
    expect(await typing.evaluate('tests.heard()')).toEqual([])
    await devtools.send('Input.insertText', { text: '灵兽仙途录' })
    await typing.keyboard.press('Enter')
    // Five characters were put together and four arrive, so the text is cut to its limit even when
    // it comes in one piece. Only then come the return and the end.
    expect(await typing.evaluate('tests.heard()')).toEqual(['灵兽仙途', '(return)', '(end)'])
    expect(await typing.evaluate('document.querySelector("input")')).toBeNull()
  })

  it('writes a number anew with the first digit', async () => {
    const typing = await openPage('typing.page.ts')
    await typing.evaluate('tests.openNumber(60)')
    await typing.keyboard.press('5')
    // The result is 5, and not 605 or 560: the first key replaces the old number as a whole.
    expect(await typing.evaluate('tests.heard()')).toEqual(['5'])
  })

  it('presses no mouse in a box that a finger has opened: some browsers unmark its number by that', async () => {
    const typing = await openPage('typing.page.ts')
    // Listens in the capturing phase, so that a press is counted even if an element further down
    // stops the event.
    await typing.evaluate("{ pressed = 0; document.addEventListener('mousedown', () => pressed++, true) }")
    await typing.touchscreen.tap(200, 300)
    // The browser makes mouse events out of a tap only after the finger is lifted, so a count
    // taken at once could miss them.
    await typing.waitForTimeout(100)
    expect(await typing.evaluate('[document.activeElement.tagName, pressed]')).toEqual(['INPUT', 0])
  })

  it('takes the written text before it hears of the next tap, and leaves the box open that this tap has opened', async () => {
    const typing = await openPage('typing.page.ts')
    const devtools = await typing.context().newCDPSession(typing)
    await typing.evaluate('tests.open()')
    // The text is still being put together when the tap comes. The game must hear it and the end
    // of the first box before the touch, or it would handle the tap without what was written.
    await devtools.send('Input.imeSetComposition', { text: '灵兽', selectionStart: 2, selectionEnd: 2 })
    await typing.touchscreen.tap(200, 300)
    expect(await typing.evaluate('tests.heard()')).toEqual(['灵兽', '(end)', '(touch)'])
    await devtools.send('Input.insertText', { text: '仙途' })
    // The new text stands behind the old one, which shows that it went into a box that the tap had
    // opened with 灵兽 already in it.
    expect(await typing.evaluate('tests.heard()')).toContain('灵兽仙途')
  })

  it('keeps its size while a phone shows its keyboard and takes it away, and the written text in sight', async () => {
    const whole = { width: 720, height: 1280 }
    const half = { width: 720, height: 500 }
    const typing = await openPage('typing.page.ts', whole)
    await typing.evaluate('tests.open()')
    await typing.setViewportSize(half)
    await typing.waitForFunction('document.querySelector("input").getBoundingClientRect().bottom <= innerHeight')
    await typing.keyboard.press('Enter')
    await typing.setViewportSize(whole)
    // Neither change of height may show up here, as both happened around the writing.
    expect(await typing.evaluate('tests.heard()')).toEqual(['(return)', '(end)'])
    // The same change once nothing is written any more does count. This proves that the game has
    // not simply stopped listening to its window.
    await typing.setViewportSize(half)
    await vi.waitFor(async () => expect(await typing.evaluate('tests.heard()')).toContain('(resize)'), 10_000)
  })

  it('follows a window that gets another width while the player writes: that is no keyboard', async () => {
    const typing = await openPage('typing.page.ts', { width: 720, height: 1280 })
    await typing.evaluate('tests.open()')
    for (const size of [
      { width: 1200, height: 800 },
      { width: 720, height: 1280 },
    ]) {
      // The list keeps what was heard earlier, so a second resize shows only in the number of
      // entries.
      const resized = () => typing.evaluate<number>("tests.heard().filter((one) => one === '(resize)').length")
      const before = await resized()
      await typing.setViewportSize(size)
      await vi.waitFor(async () => expect(await resized()).toBeGreaterThan(before), 3000)
    }
  })

  it('follows a window that gets lower while a player with a mouse writes: there is no keyboard on the screen', async () => {
    const typing = await openPage('typing.page.ts', { width: 720, height: 1280 })
    // A mouse opens the box here. After a finger, the same loss of height would pass for a
    // keyboard.
    await typing.mouse.click(200, 300)
    await typing.setViewportSize({ width: 720, height: 800 })
    await vi.waitFor(async () => expect(await typing.evaluate('tests.heard()')).toContain('(resize)'), 1000)
  })

  it('plays music that began in silence from the next tap on, each time that something has silenced it', async () => {
    const sounding = await openPage('audio.page.ts')
    const position = () => sounding.evaluate<number>('tests.position()')
    // The second round shows that a tap wakes the sound again, and not just the first time.
    for (let time = 1; time <= 2; time++) {
      await sounding.evaluate('tests.playInSilence()')
      const before = await position()
      await sounding.waitForTimeout(300)
      // Exactly equal: while there is silence, the music must not move on unheard.
      expect(await position()).toBe(before)
      await sounding.touchscreen.tap(200, 300)
      await vi.waitFor(async () => expect(await position()).toBeGreaterThan(before), 5000)
    }
  })

  it('never breaks, however many sounds begin at once, and leaves a single one as it is', async () => {
    const sounding = await openPage('audio.page.ts')
    const loudest = (count: number) => sounding.evaluate<number>(`tests.crowd(${count})`)
    // Samples beyond 1 are cut off on their way out, which is heard as breaking. Twelve sounds at
    // once have to stay below that, while a single one must not get quieter for it.
    expect(await loudest(12)).toBeLessThan(0.9)
    expect(await loudest(1)).toBeGreaterThan(0.35)
    expect(await sounding.evaluate('tests.stretches()')).toEqual([
      ['0.026', '0.566', '0.026'],
      { from: 0.1, length: 1.6 },
      { from: 0, length: 2 },
    ])
  })

  // a busy machine drops samples now and then, which is heard as a tick, too
  it('lets music come and go without a tick', { retry: 4 }, async () => {
    const sounding = await openPage('audio.page.ts')
    // Browsers let a page sound only after the player has touched it.
    await sounding.touchscreen.tap(200, 300)
    for (const end of ['pause', 'stop']) {
      expect(await sounding.evaluate(`tests.tick('${end}')`)).toBeLessThan(0.02)
    }
  })

  it('asks again for a font file that came damaged, past all that keeps files', async () => {
    const writing = await openPage('renderer.page.ts')
    const path = fileURLToPath(new URL('../../../assets/fonts/brush-0.woff2', import.meta.url))
    const asked: string[] = []
    await writing.route('**/lost.woff2', (route) => {
      // `push` returns the new length, so the first request alone gets words in place of a font,
      // and the later ones get the real file.
      const file = asked.push(route.request().resourceType()) === 1 ? { body: 'back soon' } : { path }
      // Fonts are fetched under the rules for foreign origins, so the browser would refuse the
      // file without this header.
      return route.fulfill({ ...file, headers: { 'access-control-allow-origin': '*' } })
    })
    const face = (range: string) =>
      `@font-face{font-family:'Lost';src:url('http://fonts.test/lost.woff2') format('woff2');unicode-range:${range}}`
    // Two faces share one file, but the written letters a to c lie only in the range of the
    // second. The first has to stay unloaded: renewing one face must not load the others.
    await writing.addStyleTag({ content: face('U+41-5a') + face('U+61-7a,U+4e00') })
    await writing.evaluate("tests.write('abc', 'Lost')")
    const states = () => writing.evaluate('[...document.fonts].map(({ status }) => status).sort()')
    await vi.waitFor(async () => expect(await states()).toEqual(['loaded', 'unloaded']), 15_000)
    // The face asks first and gets the damaged file, then a `fetch` renews it, and then the face
    // asks again.
    expect(asked).toEqual(['font', 'fetch', 'font'])
  }, 30_000)
})
