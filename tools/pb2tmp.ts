/*
 * Drives the running game through the steps given as arguments and takes a picture after each one.
 * Then it prints some state of the game and the nodes below one page, read inside the browser.
 */
import { GamePage } from '../e2e/GamePage'
const game = await GamePage.open()
const page = game.page
page.setDefaultTimeout(60000)
const wait = (s: number) => page.waitForTimeout(s * 1000)
try {
  await game.enter()
  const names = process.argv.slice(2)
  await wait(2)
  // The function runs in the browser and sees no variables from here, so the command is handed
  // over as an argument.
  const ask = (command: string) => page.evaluate(async (text) => {
    const at = '/src/app/zq.ts'; const m = (await import(at)) as any
    m.zq.proxy.module.sendMsg(10405, { command: text })
  }, command)
  // Nothing awaits an answer to a command; the fixed waits give the game time to react.
  await ask('stage 30'); await wait(1)
  await ask('partner_show'); await wait(3)
  await game.shot('pb2-0')
  for (const [i, name] of names.entries()) {
    // "!stage 30" sends a command, other words are tapped. A failed tap is only logged, so the
    // later steps still run.
    if (name.startsWith('!')) { await ask(name.slice(1)) } else { await game.tap(name, 8).catch((e) => console.log(String(e).slice(0, 200))) }
    await wait(2)
    await game.shot(`pb2-${i + 1}`)
  }
  console.log(...(await page.evaluate(async () => {
    const at = '/src/app/registry.ts'; const m = (await import(at)) as any
    const zqAt = '/src/app/zq.ts'; const z = (await import(zqAt)) as any
    return [String([...(m.models.RankModel.rows?.keys() ?? [])]), z.zq.module.has(306), z.zq.module.has(301), await (async () => {
      const eAt = '/src/engine/index.ts'; const e = (await import(eAt)) as any
      const out: string[] = []
      // `on` is passed down by value, so it holds for PartnerRankPage and what lies below it, not
      // for its siblings.
      const walk = (n: any, d: number, on: boolean) => { if (n.name === 'PartnerRankPage') on = true; if (on && d < 40) out.push(' '.repeat(d) + n.name + ' ' + n.active + ' ' + [n.x, n.y, n.width, n.height].map(Math.round)); n.children.forEach((c: any) => walk(c, d + 1, on)) }
      walk(e.game.root, 0, false)
      return '\n' + out.slice(0, 70).join('\n')
    })()]
  })))
} catch (e) { console.log(e) }
// This stands after the catch, so problems are printed and the game is closed even when a step has
// failed.
console.log(game.problems.slice(0, 20))
await game.close()
