// Opens every view of the release as its operators serve it. No file may be missing.
import { chromium } from 'playwright-core'
import { ensureChromium } from '../tools/setup.mjs'
import { ViewShots } from '../tools/shot/views'
import { veteran } from '../world/testing'

/** the number of browsers, because one browser draws all its pages in turn */
const BROWSERS = 4

/**
 * Opens a share of the views. The release's pictures were found with another player, so this one has everything at its highest
 * level.
 */
async function openViews(first: number): Promise<string[]> {
  const browser = await chromium.launch({ executablePath: ensureChromium() })
  try {
    const views = await ViewShots.open(browser, 180, 320, {
      isReleased: true,
      visit: () => veteran({ hasAllEvents: true }),
    })
    const faults = await views.openAll({ thoroughly: true, first, of: BROWSERS })
    await views.close()
    return [...faults, ...views.missing.map((what) => `missing: ${what}`)]
  } catch (error) {
    return [(error as Error).message]
  } finally {
    await browser.close()
  }
}

const problems = new Set((await Promise.all(Array.from({ length: BROWSERS }, (_, first) => openViews(first)))).flat())
console.log([...problems, `${problems.size > 0 ? 0 : 1} passed, ${problems.size > 0 ? 1 : 0} failed`].join('\n'))
process.exit(problems.size > 0 ? 1 : 0)
