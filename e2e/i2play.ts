/*
 * Opens the game, logs in, creates a role, asks for a set of items and stops with the bag open.
 * All this happens while the module loads, so a script that imports it goes on only when the
 * opening is over. It then shares the same game and the helpers for taps, pictures and reports. A
 * failure in the opening is printed and not thrown, so the importing script runs even then.
 */
import { GamePage } from '/work/main/e2e/GamePage'

const game = await GamePage.open()
/**
 * Takes the problems out of the list while printing them, so each report shows just those since
 * the last one.
 */
const say = (what: string) => {
  console.log(
    what,
    game.problems.splice(0).map((one) => one.slice(0, 160)),
  )
}
/**
 * Sends a message as the client itself would. The function runs in the page and can't see
 * variables from here, so the id and the body travel as one argument.
 */
const ask = (id: number, body: unknown) =>
  game.page.evaluate(
    async ([a, b]) => {
      const file = '/src/app/zq.ts'
      const { zq } = (await import(file)) as any
      zq.net.sendMsg(a, b)
    },
    [id, body] as const,
  )
const wait = (ms: number) => game.page.waitForTimeout(ms)
try {
  await game.see('PrivacyAlertWin/btnSure', 30); await wait(1000)
  await game.tap('PrivacyAlertWin/btnSure', 30); await game.gone('PrivacyAlertWin')
  await game.tap('LoginPage/btnStart')
  await game.tap('CreateRolePage/btnSure')
  await game.see('MainTabBar')
  await game.gone('LoginPage')
  await wait(1500)
  await game.shot('i2-home')
  say('home')
  await ask(10405, { command: 'partner_show' })
  const codes = [
    20601001, 20501001, 20601201, 20401001, 20110002, 20301001, 20701003, 20121001, 20122001, 20702001, 22000300,
    22100100, 22200100, 20110021,
  ]
  // Asks for 30 of each of the 14 codes.
  await ask(10401, { items: codes.map((key) => ({ key, value: 30 })) })
  await wait(2500)
  await game.shot('i2-award')
  say('award')
  await game.tap('CommonGainWin/btnBlank')
  await game.gone('CommonGainWin')
  await game.tap('btnBag')
  await game.see('BagWin')
  await wait(800)
  await game.shot('i2-bag')
  say('bag')
} catch (error) {
  console.log(String(error))
  await game.shot('i2-fail')
  say('fail')
}

export { ask, game, say, wait }
/**
 * Clicks the middle of a label with exactly these words, moved up by the given pixels. It returns
 * false instead of throwing when there is none, so a caller that ignores the result goes on.
 */
export async function tapText(text: string, up = 0): Promise<boolean> {
  const spot = await game.page.evaluate(async (words) => {
    const file = '/src/engine/index.ts'
    const { game, Label } = (await import(file)) as any
    let found: any = null
    const search = (node: any) => {
      // An inactive node hides its whole branch, so its children aren't searched.
      if (!node.active) return
      const label = node.getComponent(Label)
      // A later match replaces an earlier one, so the last in tree order wins. A culled label is
      // passed over, but its children are still searched.
      if (label && label.text === words && !node.culled) found = node
      node.children.forEach(search)
    }
    search(game.root)
    if (!found) return null
    const { x, y, width, height } = found.worldBox()
    // The engine counts y from the bottom and the mouse from the top. With a view 1280 high, a box
    // at y 200 with height 40 gives 1280 - 200 - 20 = 1060, and an up of 60 then clicks at 1000.
    return { x: x + width / 2, y: game.view.height - y - height / 2 }
  }, text)
  if (!spot) { console.log('no words', text); return false }
  await game.page.mouse.click(spot.x, spot.y - up)
  await wait(900)
  return true
}
export const step = async (name: string) => { await wait(700); await game.shot(`i2-${name}`); say(name) }
export const closeAward = async () => { await wait(1500); await game.tap('CommonGainWin/btnBlank'); await wait(800) }
