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
  await game.enter()
  await game.page.waitForTimeout(1500)
  await begin()
  await game.see('FightSence', 10)
  await film('fight', 4, 1500)
  await game.tap('BtnJump')
  await game.see('aName', 20)
  await film('fight-result', 2, 900)
  await game.tap('spitBtn')
  await film('fight-rivals', 1, 400)
  await game.tap('btnVideo')
  await game.gone('aName')
  await game.see('BtnJump', 20)
  await film('fight-replay', 2, 1500)
  await game.tap('BtnJump')
  await game.see('aName', 20)
  await film('fight-again', 1, 900)
  // towers offer another try after a loss, and a way back beside it
  await game.tap('btnBlank', 2).catch(() => game.tap('backBtn'))
  await game.gone('FightSence')
  await film('fight-home', 1, 1500)
  console.log('from the fight to its result, its replay, and home again')
} catch (error) {
  console.log(String(error))
}
console.log(game.problems.slice(0, 20).join('\n'))
await game.close()
process.exit()
