// Plays the first steps of a player: a puzzle before the first login, the login, a lost connection, and the way back.
import { JADE } from '../src/app/items/things'
import { isOfCast } from '../world/cast/people'
import { newest } from '../world/servers'
import { VALOUR } from '../world/tables/commerce/shops'
import { GamePage } from './GamePage'

const RECONNECTED = 30
/** goods of a shop without a limit */
const GOODS = 9002006
/** milliseconds in which a page gets its pictures */
const ARRIVED = 1500
/** the share of the screen that a game at rest may still owe the player */
const UNSEEN = 0.1
/** steps of the tutorial that point at a control */
const POINTED = [
  [3, 'partners'],
  [4, 'level'],
  [5, 'way-home'],
  [6, 'quest'],
] as const

/** the moves that solve the first puzzle: the cart's name and its direction; one cart moves in two steps */
const PUSHES = [
  ['23', [60, 0]],
  ['27', [0, -60]],
  ['26', [-60, 0]],
  ['24', [0, 60]],
  ['25', [60, 0]],
  ['27', [0, -60]],
] as const

const game = await GamePage.open({ isGuided: true, miniGames: [1000], sharpness: 0.5, pictures: 10 })
const results: boolean[] = []

async function step(name: string, play: () => Promise<void>): Promise<void> {
  if (results.includes(false)) {
    console.log(`FAILED  ${name}: the road ended before`)
    results.push(false)
    return
  }
  const started = Date.now()
  try {
    await play()
    if (game.problems.length > 0) {
      throw new Error('the page reports problems')
    }
    console.log(`passed  ${name} (${Date.now() - started} ms)`)
    results.push(true)
  } catch (error) {
    console.log(`FAILED  ${name}: ${error instanceof Error ? error.message : error}`, ...game.problems)
    results.push(false)
  }
}

const player = () => {
  const [only, ...others] = [...game.world.players.values()].filter((one) => !isOfCast(one))
  if (!only || others.length > 0) {
    throw new Error(`there are ${others.length + 1} players in place of one`)
  }
  return only
}

await step(
  'where the host wants it, a puzzle comes first: its first yard is emptied, and clouds lead to the login',
  async () => {
    await game.see('Guider', 60)
    await game.shot('road-yard')
    for (const [cart, way] of PUSHES) {
      await game.swipe(cart, way)
    }
    // the next puzzle has more carts in other places
    await game.gone('27')
    await game.tap('btnClose', 30)
    await game.see('LoginPage')
  },
)

await step('a new player accepts the terms, creates a role and gets to the home page', async () => {
  await game.enter()
  await game.shot('road-home')
})

/** Waits for the tutorial's finger, and closes windows with awards and new partners that open first. */
async function seeFinger(): Promise<void> {
  const come = async () => {
    for (const way of ['GainPartnerWin/btnSure', 'CommonGainWin/btnBlank']) {
      if (await game.isSeen(way)) {
        await game.tap(way)
      }
    }
    return game.isSeen('nodeFinger/frame')
  }
  await game.until(come, 30, 'the finger')
}

/** Taps the finger; a window with an award may open between the check and the tap. */
async function tapFinger(step: number): Promise<void> {
  for (let tries = 1; ; tries++) {
    await seeFinger()
    try {
      await game.tap('nodeFinger/ring', 8)
      return
    } catch (error) {
      // the tap had an effect after all
      if (player().state.guide.last !== step) {
        return
      }
      if (tries === 5) {
        throw error
      }
    }
  }
}

await step('the tutorial leads a new player through the first minutes, to the first award', async () => {
  const jade = player().count(JADE)
  while (!(await game.isSeen('nodeChat2/box'))) {
    await game.tap('nodeChat/area', 20)
  }
  // on a busy machine the monster may die just before the tap
  await game.tapUntil('nodeFinger/finger', () => player().state.guide.last === POINTED[0][0])
  for (const [step, place] of POINTED) {
    await game.until(() => player().state.guide.last === step, 30, `step ${step}`)
    await seeFinger()
    await game.shot(`road-${place}`)
    await tapFinger(step)
  }
  await game.until(() => player().count(JADE) > jade, 10, 'the award')
  const { hero } = player().state
  if (player().count(JADE) <= jade || (hero.level ?? 1) < 2) {
    throw new Error('the hero has no level or no award')
  }
})

await step('the client reconnects by itself, and nothing is lost or doubled', async () => {
  const logins = player().state.login_count
  // after some seconds, because a loss right after the login is only noticed by the ping, which takes longer
  await game.page.waitForTimeout(4000)
  game.cut()
  player().attempt(() => player().give([[20001002, 7]]))
  await game.until(() => player().state.login_count === logins + 1, RECONNECTED)
  await game.until(async () => (await game.count(20001002)) === player().count(20001002), 5)
})

await step('a returning player is on the home page after one tap', async () => {
  await game.start()
  await game.tap('LoginPage/btnStart', 60)
  await game.see('MainTabBar', 30)
  await game.gone('LoginPage')
  if (player().state.nid !== newest.id) {
    throw new Error('the player has landed on another server')
  }
})

await step('a shop sells as many goods as the player has typed', async () => {
  player().attempt(() => player().give([[JADE, 10_000]]))
  await game.page.evaluate(async (shopItem) => {
    const [facade, registry] = ['/src/app/zq.ts', '/src/app/registry.ts']
    const { zq } = (await import(facade)) as typeof import('../src/app/zq')
    const { UIID } = (await import(registry)) as typeof import('../src/app/registry')
    zq.module.open(UIID.ShopBuyWin, { shopItem })
  }, GOODS)
  const held = player().count(VALOUR)
  await game.write('ShopBuyWin/edbCount', '7')
  // a phone's keyboard covers half of the window
  const whole = game.page.viewportSize() ?? { width: 720, height: 1280 }
  await game.page.setViewportSize({ ...whole, height: whole.height / 2 })
  await game.tap('ShopBuyWin/btnBuy')
  await game.page.setViewportSize(whole)
  await game.gone('ShopBuyWin')
  await game.until(() => player().count(VALOUR) > held, 10, 'what was bought')
  if (player().count(VALOUR) !== held + 7) {
    throw new Error(`${player().count(VALOUR) - held} came in place of 7`)
  }
})

await step('a page that closes without a tap leaves nothing of itself on the screen', async () => {
  const turn = (isOpening: boolean, view: string) =>
    game.page.evaluate(
      async ([opens, name]) => {
        const [facade, registry] = ['/src/app/zq.ts', '/src/app/registry.ts']
        const { zq } = (await import(facade)) as typeof import('../src/app/zq')
        const { UIID } = (await import(registry)) as typeof import('../src/app/registry')
        const uiid = UIID[name as 'ShopWin']
        opens ? zq.module.open(uiid, undefined) : zq.module.remove(uiid)
      },
      [isOpening, view] as const,
    )
  for (const view of ['ShopWin', 'PartnerFormatPage']) {
    await turn(true, view)
    await game.see(view)
    await game.page.waitForTimeout(ARRIVED)
  }
  await turn(false, 'PartnerFormatPage')
  await game.gone('PartnerFormatPage')
  await game.page.waitForTimeout(ARRIVED)
  const stale = await game.staleness()
  if (stale > UNSEEN) {
    throw new Error(`${Math.round(100 * stale)} % of the screen still show what was there before`)
  }
})

await game.close()
console.log(`${results.filter(Boolean).length} passed, ${results.filter((passed) => !passed).length} failed`)
process.exitCode = results.includes(false) ? 1 : 0
