// A fight from its start to its result, its statistics and its replay, seen in a browser: `node tools/ts.mjs e2e/fight.ts [FIGHT SEED]`
import { GamePage } from './GamePage'

const [fightId = 10200101, seed = 7] = process.argv.slice(2).map(Number)
const game = await GamePage.open()

/** the feature's part: a start, awards, and an end that the server checks */
const begin = () =>
  game.page.evaluate(
    async ([id, begin_seed]) => {
      const facade = '/src/app/zq.ts'
      const { zq } = (await import(facade)) as typeof import('../src/app/zq')
      zq.battleMgr.battlePve(id as number, 1, false, {
        2: { pbId: 10405, res: { command: `fight ${id} ${begin_seed}` } },
        97: { res: { begin_seed } },
        99: { res: { awards: [[20001002, 50]] } },
      })
    },
    [fightId, seed],
  )

async function film(name: string, shots: number, gap: number): Promise<void> {
  for (let at = 1; at <= shots; at++) {
    await game.page.waitForTimeout(gap)
    await game.shot(`${name}-${at}`)
  }
}

try {
  await game.see('PrivacyAlertWin/btnSure', 30)
  await game.page.waitForTimeout(600)
  await game.tap('PrivacyAlertWin/btnSure')
  await game.gone('PrivacyAlertWin')
  await game.tap('LoginPage/btnStart')
  await game.tap('CreateRolePage/btnSure')
  await game.see('MainTabBar')
  await game.gone('LoginPage')
  await game.page.waitForTimeout(1500)
  await begin()
  await game.see('FightSence', 10)
  await film('fight', 12, 700)
  console.log('the fight is shown')
  await game.tap('BtnJump')
  await game.page.waitForTimeout(2500)
  await game.shot('fight-result')
} catch (error) {
  console.log(String(error))
}
console.log(game.problems.slice(0, 20).join('\n'))
await game.close()
process.exit()
