// Checks that a player can go on when files of a running release can't be loaded.
import { Ask } from '../proto'
import { JADE } from '../src/app/items/things'
import type { GamePage } from './GamePage'

type Shown = { zq: typeof import('../src/app/zq').zq }

const CODE = '**/code/*.js'
/** milliseconds until the client knows the player's new strength */
const HEARD = 1500
const FIGHT = 10200100

/** Replaces the release on the server, without any of the old files: the next page must load the new release. */
export async function outliveRelease(game: GamePage): Promise<void> {
  const { page, problems } = game
  const known = problems.length
  const address = page.url()
  // new partners join during the idle battle, and their windows open
  await game.leaveWindows()
  await page.route(CODE, (route) => route.fulfill({ status: 404 }))
  await page.route(address, async (route) => {
    const response = await route.fetch()
    const body = (await response.text()).replace(/index-[\w-]+\.js/g, 'index-newer.js')
    await route.fulfill({ response, body })
  })
  await game.tapUntil('MainTabBar/btnEquip', () => game.isSeen('ForceUpdateWin'))
  await game.shot('release-update')
  await page.unroute(CODE)
  await page.unroute(address)
  await Promise.all([page.waitForEvent('load'), game.tap('ForceUpdateWin/btnSure')])
  // errors about the old page's files may arrive late
  problems.splice(known)
  await game.see('LoginPage', 60)
}

/** Cuts the connection and all files during a fight: the player must see his award, and then the home page. */
export async function loseLineInFight(game: GamePage): Promise<void> {
  const { page, problems } = game
  const known = problems.length
  await game.tapUntil('MainTabBar/btnExplore', () => game.isSeen('ExplorePage'))
  await page.evaluate(
    (say) => (globalThis as unknown as Shown).zq.net.sendMsg(say, { command: 'userlead level 60' }),
    Ask.gmCommand,
  )
  await page.waitForTimeout(HEARD)
  await page.evaluate(
    ([fight, jade, say]) => {
      const { zq } = globalThis as unknown as Shown
      const end = { pbId: say as number, res: { command: `fight ${fight} 7` } }
      const awards = [[jade, 50]]
      zq.battleMgr.battlePve(fight as number, 1, false, {
        2: end,
        97: { res: { begin_seed: 7 } },
        99: { res: { awards } },
      })
    },
    [FIGHT, JADE, Ask.gmCommand],
  )
  const hasBegun = () =>
    page.evaluate(() => Number((globalThis as unknown as Shown).zq.fightCache.getFightCache('102')?.currentBout) > 0)
  await game.until(hasBegun, 20, 'the first blow')
  await page.context().setOffline(true)
  game.cut()
  await game.tap('BtnJump', 20)
  await game.see('ComSucWin/aName', 20)
  await game.shot('release-won')
  await page.context().setOffline(false)
  await game.leave('ComSucWin')
  await game.gone('FightSence')
  await game.see('ExplorePage')
  problems.splice(known)
}
