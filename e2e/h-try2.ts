/*
 * Plays a new game up to the explore page, changes the player's state and takes a picture after
 * each change. The player's values are set on the object in this process, while the power and the
 * figure are changed by code that runs inside the browser page. Console messages collect in one
 * list, and a failed step still leads to the printing at the end.
 */
import { GamePage } from './GamePage'
const game = await GamePage.open()
const say: string[] = []
// Must be attached before the first step, because messages sent earlier would not be kept.
game.page.on('console', (m) => { if (!m.text().includes('GL Driver')) say.push(`${m.type()}: ${m.text().slice(0, 300)}`) })
const wait = (ms: number) => game.page.waitForTimeout(ms)
try {
  await game.see('PrivacyAlertWin/btnSure', 30); await wait(600); await game.tap('PrivacyAlertWin/btnSure', 30)
  await game.gone('PrivacyAlertWin')
  await game.tap('LoginPage/btnStart')
  await game.tap('CreateRolePage/btnSure')
  await game.see('ExplorePage', 30)
  await wait(1500)
  // The world holds its players in this process, so they can be changed without the page.
  const [player] = [...game.world.players.values()]
  if (!player) throw new Error('no player')
  // the stage rises: pages open
  player.attempt(() => player.set(1, { 1: 12 }))
  player.attempt(() => player.set(13, { 101: 7 }))
  await wait(2500)
  await game.shot('h2-stage')
  await game.tap('btnBag')
  await wait(700)
  await game.shot('h2-bag')
  await game.tap('BagWin/btnClose')
  await wait(500)
  await game.shot('h2-back')
  // power rises
  await game.page.evaluate(async () => {
    // The browser resolves this path, not Node. Keeping it in a variable stops TypeScript from
    // looking for the module.
    const r = '/src/app/registry.ts'; const { models } = await import(r)
    const z = '/src/app/zq.ts'; const { zq } = await import(z)
    zq.proxy.role.reqRoleUp()
  })
  await wait(450)
  await game.shot('h2-power')
  await wait(1500)
  await game.page.evaluate(async () => {
    const e = '/src/engine/index.ts'; const { Node, game } = await import(e)
    const z = '/src/app/zq.ts'; const { zq } = await import(z)
    const r = '/src/role/widgets/RoleImage.ts'; const { RoleImage } = await import(r)
    const m = '/src/app/registry.ts'; const { models } = await import(m)
    // The node joins the effect layer before it gets its picture component.
    const n = new Node('fig'); zq.layerMgr.getLayer('LayerEffect').addChild(n); n.setPosition(0, -120)
    n.addComponent(RoleImage).setViewData({ role_id: models.RoleModel.role_id, code_list: [60410002, 60710002, 60310002] })
  })
  await wait(2500)
  await game.shot('h2-figure')
} catch (error) { console.log(String(error)) }
// At most 40 messages of up to 300 characters each, so the latest ones stay readable.
console.log(say.slice(-40).join('\n'))
console.log('PROBLEMS', game.problems)
await game.close()
process.exit()
