/*
 * Walks a new player through the terms, the login and the making of a role, then takes pictures of
 * the home page, three tabs and the bag. A step that fails skips the rest of the walk, but the
 * console's last messages and the page's problems are still printed.
 */
import { GamePage } from './GamePage'
const game = await GamePage.open()
const say: string[] = []
game.page.on('console', (m) => { if (!m.text().includes('GL Driver')) say.push(`${m.type()}: ${m.text().slice(0, 300)}`) })
try {
  await game.see('PrivacyAlertWin/btnSure', 30); await game.page.waitForTimeout(600); await game.tap('PrivacyAlertWin/btnSure', 30)
  await game.gone('PrivacyAlertWin')
  await game.tap('LoginPage/btnStart')
  await game.tap('CreateRolePage/btnSure')
  await game.see('MainTabBar')
  await game.gone('LoginPage')
  await game.see('ExplorePage')
  await game.page.waitForTimeout(4000)
  await game.shot('h-home')
  // btnExplore comes last, so btnBag is then looked for with that tab open.
  for (const tab of ['btnPartner', 'btnGuild', 'btnExplore']) {
    await game.tap(`MainTabBar/${tab}`)
    await game.page.waitForTimeout(300)
    await game.shot(`h-${tab}`)
  }
  await game.tap('btnBag')
  await game.page.waitForTimeout(1000)
  await game.shot('h-bag')
} catch (error) { console.log(String(error)) }
console.log(say.slice(-60).join('\n'))
console.log('PROBLEMS', game.problems)
await game.close()
process.exit()
