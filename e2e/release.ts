// Plays the release as its operators serve it: the first minutes on an old phone, a maintenance, and a purchase. No file may
// be missing.

import { JADE } from '../src/app/items/things'
import { isOfCast } from '../world/cast/people'
import { GamePage } from './GamePage'
import { loseLineInFight, outliveRelease } from './missing'
import { waitForServer } from './waiting'

type Shown = { zq: typeof import('../src/app/zq').zq }

const SENTENCE = '当前浏览器无法显示游戏画面'
/** seconds; fights are slow on a busy machine */
const FIRST_STAGE = 120
const PAGE_MS = 1500
const RECHARGE = '2300#6#1'
/** The first login of the host fails. */
const REFUSED_ONCE = `
  const { login } = veVedo
  veVedo.login = (answer) => {
    veVedo.login = login
    answer({ code: 1 })
  }`
const game = await GamePage.open({ released: true, host: REFUSED_ONCE, sharpness: 0.5, pictures: 10 })

async function logInAgain(): Promise<void> {
  await game.tap('LoginPage/btnStart', 60)
}

async function play(): Promise<void> {
  await game.enter()
  await game.tap('ExplorePage/baoImg')
  await game.page.waitForTimeout(PAGE_MS)
  await game.shot('release-chest')
  // the first stage is won without the player's help, and gives a partner
  await game.tap('GainPartnerWin/btnSure', FIRST_STAGE)
  await game.gone('GainPartnerWin')
  await game.leaveWindows()
  // other partners join during the idle battle
  await game.tapUntil('MainTabBar/btnPartner', () => game.isSeen('PartnerPage'))
  await game.page.waitForTimeout(PAGE_MS)
  await game.shot('release-partners')
}

const jadeOf = () => [...game.world.players.values()].find((one) => !isOfCast(one))?.count(JADE) ?? 0

/** Buys a charge: the price goes to the payment service, and the goods come from the game server. */
async function buy(): Promise<void> {
  await game.tap('LoginPage/btnStart', 60)
  await game.see('MainTabBar', 30)
  await game.gone('LoginPage')
  await game.leaveWindows()
  await game.page.evaluate((place) => (globalThis as unknown as Shown).zq.module.openModule(place), RECHARGE)
  const jade = jadeOf()
  await game.tapUntil('RechargeView/btnBuy', () => jadeOf() > jade, 10)
}

/** browsers without WebGL 2 can't draw the game, and old browsers can't even parse it, but both must show a message */
async function sayWhatIsLacking(): Promise<void> {
  const page = await game.another()
  await page.addInitScript('HTMLCanvasElement.prototype.getContext = () => null')
  await page.goto(game.page.url())
  await page.getByText(SENTENCE).waitFor({ state: 'visible' })
  await page.close()
  const old = await game.another()
  await old.route(game.page.url(), async (route) => {
    const response = await route.fetch()
    const body = (await response.text()).replaceAll('?.', '?of a later year?')
    await route.fulfill({ response, body, headers: { 'content-type': 'text/html' } })
  })
  await old.goto(game.page.url())
  await old.getByText(SENTENCE).waitFor({ state: 'visible' })
  await old.close()
}

/** Breaks the connection while the first script is loading: the page must try again by itself. */
async function bearLostStart(): Promise<void> {
  const page = await game.another()
  let isLost = false
  await page.route(/\/code\/index-[^/]*\.js/, (route) => {
    const wasLost = isLost
    isLost = true
    return wasLost ? route.continue() : route.abort()
  })
  await page.goto(game.page.url())
  await page.waitForFunction(() => 'zq' in globalThis && !document.querySelector('#loading'))
  await page.close()
}

for (const step of [
  logInAgain,
  play,
  loseLineInFight,
  outliveRelease,
  waitForServer,
  buy,
  sayWhatIsLacking,
  bearLostStart,
]) {
  await step(game).catch((error: Error) => game.problems.push(error.message))
}
const problems = [...new Set(game.problems)]
await game.close()
console.log([...problems, `${problems.length > 0 ? 0 : 1} passed, ${problems.length > 0 ? 1 : 0} failed`].join('\n'))
process.exit(problems.length > 0 ? 1 : 0)
