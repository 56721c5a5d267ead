// node tools/ts.mjs e2e/hy-film.ts from length every name [prep js]
import { GamePage } from './GamePage'
const [from, length, every] = process.argv.slice(2, 5).map(Number) as [number, number, number]
const name = process.argv[5] ?? 'film'
const prep = process.argv[6]
const game = await GamePage.open()
const t0 = Date.now()
// The handler uses the clock declared on the next line. That works because no message can arrive
// before this synchronous stretch has ended.
game.page.on('console', (m) => { const t = m.text(); if (/warn|error/.test(m.type()) && !/GL Driver|role report/.test(t)) console.log(clock.toFixed(1), m.type(), t.slice(0, 260)) })
let clock = 0
const said: string[] = []
game.page.on('console', (m) => void said.push(m.text()))
try {
  await game.page.clock.install()
  await game.start()
  await game.enter()
  // The sixth argument is the body of an async function that runs in Node, so it may use await,
  // player and game.
  if (prep) { const [player] = game.world.players.values(); await (new Function('player', 'game', 'return (async () => {' + prep + '})()'))(player, game) }
  // From here the page's time stands still and moves only through pass, so slow pictures don't
  // make the film jump.
  await game.page.clock.pauseAt(new Date(Date.now() + 1000))
  // Runs page time in steps of at most 0.1 s: pass(0.25) runs 100, 100 and 50 ms. The bound 1e-6
  // ignores rounding remainders, and the real 8 ms between steps leave room for work that doesn't
  // follow the page's clock.
  const pass = async (seconds: number) => { for (let left = seconds; left > 1e-6; left -= 0.1) { await game.page.clock.runFor(Math.round(Math.min(left, 0.1) * 1000)); clock += Math.min(left, 0.1); await new Promise((r) => setTimeout(r, 8)) } }
  // Waits for a matching console message for at most 600 × 0.2 = 120 s of page time. A message
  // from before the wait counts too.
  if (process.env.UNTIL) { const re = new RegExp(process.env.UNTIL); for (let i = 0; i < 600 && !said.some((t) => re.test(t)); i++) await pass(0.2) }
  await pass(from)
  let at = 1
  // Length 2 and every 0.5 give four pictures, at 0, 0.5, 1 and 1.5 s. The interval must be above
  // zero, or t never reaches the length.
  for (let t = 0; t < length; t += every) { await game.shot(`${name}-${at++}`); await pass(every) }
  console.log('pictures', at - 1, 'in', ((Date.now() - t0) / 1000).toFixed(0), 's')
} catch (e) { console.log(String(e)) }
console.log(game.problems.slice(0, 10).join('\n').slice(0, 2000))
await game.close()
process.exit()
