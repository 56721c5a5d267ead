// Checks that a player on a release's login page gets on while its operators work on the server.
import type { GamePage } from './GamePage'

const SERVER = '**/sd/info?*'
const VERSIONS = '**/fv/get'
const OPEN = { 'access-control-allow-origin': '*', 'access-control-allow-headers': 'content-type' }
const MAINTAINED = { status: 5, notice: { start_at: '06:00', end_at: '08:00' } }
const FORCED = { version: 999, client_force: 2, config_force: 2 }

/** A maintenance ends while the player waits, and the server then forces a newer client: the page must load again. */
export async function waitForServer(game: GamePage): Promise<void> {
  const { page } = game
  await page.route(SERVER, async (route) => {
    const response = await route.fetch()
    await route.fulfill({ response, json: { ...(await response.json()), ...MAINTAINED } })
  })
  await game.tapUntil('LoginPage/btnStart', () => game.isSeen('WeiHuWin'))
  await game.shot('release-maintained')
  await game.leave('WeiHuWin')
  await page.unroute(SERVER)
  await page.route(VERSIONS, (route) => route.fulfill({ headers: OPEN, json: FORCED }))
  await game.tapUntil('LoginPage/btnStart', () => game.isSeen('ForceUpdateWin'))
  await page.unroute(VERSIONS)
  await Promise.all([page.waitForEvent('load'), game.tap('ForceUpdateWin/btnSure')])
  await game.see('LoginPage', 60)
}
